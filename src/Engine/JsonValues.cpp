/*
 * Turns the tokens that JsonReader takes from the input into numbers, truth values, texts, dates,
 * enum values and records. A read method typically peeks at the next character to choose the kind
 * of token, takes it, and converts it with a helper from the anonymous namespace; input that
 * doesn't fit goes to fail(). Null or an empty string leaves a number or date as it was, so what
 * the caller stored beforehand acts as the default. readRecord() ties this together: it matches
 * m_key to a field and calls that field's reader, which may lead to a nested record.
 */
#include "Engine/JsonReading.h"
#include "Engine/JsonScan.h"

#include <algorithm>
#include <charconv>
#include <cmath>

// Converts JSON tokens to values.
namespace Engine {

namespace {

bool sameText(std::string_view name, QByteArrayView key)
{
    return name == std::string_view(key.data(), size_t(key.size()));
}

bool sameTextIgnoringCase(std::string_view name, QByteArrayView key)
{
    // The sizes must match first, because the comparison covers only key.size() characters: "tr"
    // would otherwise equal "true".
    return qsizetype(name.size()) == key.size() && qstrnicmp(name.data(), key.data(), key.size()) == 0;
}

// Also accepts 5.0 and 5e3, which other writers use for integers.
template<typename Integer>
bool toInteger(QByteArrayView text, Integer &value)
{
    const auto [end, error] = std::from_chars(text.begin(), text.end(), value);
    if (error == std::errc() && end == text.end())
        return true;
    // Without this, -9223372036854775809 would go on to the conversion below, round to exactly
    // -2^63 and be accepted as a different number.
    if (error == std::errc::result_out_of_range)
        return false;
    bool good = false;
    const double real = text.toDouble(&good);
    // The largest integers, 2^63-1 and 2^64-1, have no exact double, so the limit is the power of
    // two itself and is excluded. For "5e3", from_chars stops at the e with 5; the double then
    // gives 5000. "5.5" fails here but has already put 5 into value, which is why callers pass a
    // local variable.
    constexpr double limit = std::is_signed_v<Integer> ? 0x1p63 : 0x1p64;
    if (!good || real != std::floor(real) || real >= limit || real < (std::is_signed_v<Integer> ? -limit : 0))
        return false;
    value = static_cast<Integer>(real);
    return true;
}

template<typename Real>
bool toReal(QByteArrayView text, Real &value)
{
#ifdef __cpp_lib_to_chars
    const auto [end, error] = std::from_chars(text.begin(), text.end(), value);
    if (error == std::errc())
        return end == text.end();
#endif
    // Handles numbers out of range for single precision, a leading plus, and standard libraries that can't convert
    // floats.
    bool good = false;
    const double real = text.toDouble(&good);
    value = static_cast<Real>(real);
    // The check comes after narrowing: 1e39 is a finite double but infinite as a float, so it
    // fails, while 1e-50 becomes 0 and passes.
    return good && std::isfinite(value);
}

bool toDate(QByteArrayView text, DateTime &value)
{
    char16_t wide[40];
    // The text is widened in a fixed buffer on the stack, so anything longer than 40 characters is
    // refused before the copy. The value changes only if parsing succeeds.
    if (text.size() > qsizetype(std::size(wide)))
        return false;
    std::copy(text.begin(), text.end(), wide);
    const std::optional<DateTime> date = DateTime::fromIso(QStringView(wide, text.size()));
    if (date)
        value = *date;
    return date.has_value();
}

} // namespace

// Returns an empty view for null, for an empty string and after an error: the number then stays unchanged.
QByteArrayView JsonReader::takeNumberOrText()
{
    const char next = peek();
    if (next != '"')
        return takeNull() ? QByteArrayView() : takeNumber();
    const QByteArrayView text = takeText().trimmed();
    // Rejects "inf", "nan" and hexadecimal numbers.
    if (std::all_of(text.begin(), text.end(), [](char c) { return isDigit(c) || std::strchr("+-.eE", c); }))
        return text;
    fail("a number");
    return {};
}

void JsonReader::readInteger(qint64 &value, qint64 lowest, qint64 highest)
{
    const QByteArrayView text = takeNumberOrText();
    qint64 number = 0;
    if (text.isEmpty())
        return;
    // The bounds let one method serve narrower integer types. Since number is a local, a failure
    // leaves the caller's value untouched.
    if (toInteger(text, number) && number >= lowest && number <= highest)
        value = number;
    else
        fail("a whole number in range");
}

// Separate from readInteger(), because numbers from 2^63 up don't fit into qint64.
void JsonReader::readUnsigned(quint64 &value)
{
    const QByteArrayView text = takeNumberOrText();
    quint64 number = 0;
    if (text.isEmpty())
        return;
    if (toInteger(text, number))
        value = number;
    else
        fail("a whole number in range");
}

template<typename Real>
void JsonReader::readReal(Real &value)
{
    const QByteArrayView text = takeNumberOrText();
    Real number = 0;
    if (text.isEmpty())
        return;
    if (toReal(text, number))
        value = number;
    else
        fail("a number in range");
}

void JsonReader::read(float &value)
{
    readReal(value);
}

void JsonReader::read(double &value)
{
    readReal(value);
}

void JsonReader::read(bool &value)
{
    const char next = peek();
    if (next == '"') {
        const QByteArrayView text = takeText().trimmed();
        if (text.isEmpty())
            return;
        const bool yes = sameTextIgnoringCase("true", text) || text == "1";
        if (yes || sameTextIgnoringCase("false", text) || text == "0")
            value = yes;
        else
            fail("true or false");
    } else if (next == '-' || isDigit(next)) {
        double number = 0;
        read(number);
        // Any number except zero counts as true, even 0.5; within quotes only 1 and 0 are
        // accepted.
        value = number != 0;
    } else if (takeWord("true")) {
        value = true;
    } else if (takeWord("false")) {
        value = false;
    } else if (!takeNull()) {
        fail("true or false");
    }
}

void JsonReader::read(QString &value)
{
    const char next = peek();
    if (next == '"') {
        value = QString::fromUtf8(takeText());
    } else if (takeNull()) {
        // Null gives a null string rather than an empty one, and JsonWriter writes a null string
        // as null again.
        value = QString();
    } else if (next == '-' || isDigit(next)) {
        // Keeps the number as it was written, so 1.50 stays "1.50" instead of passing through a
        // double.
        value = QString::fromLatin1(takeNumber());
    } else if (takeWord("true")) {
        value = QStringLiteral("true");
    } else if (takeWord("false")) {
        value = QStringLiteral("false");
    } else {
        fail("a text");
    }
}

void JsonReader::read(DateTime &value)
{
    if (takeNull())
        return;
    if (peek() != '"')
        return fail("a date");
    const QByteArrayView text = takeText().trimmed();
    if (!text.isEmpty() && !toDate(text, value))
        fail("a date");
}

void JsonReader::read(RawJson &value)
{
    peek(); // skips whitespace
    const char *start = m_at;
    skipValue();
    // Copies the bytes, so the result doesn't depend on the input buffer staying alive. After an
    // error, m_at doesn't mark the end of a complete value, so nothing is stored.
    if (!m_expected)
        value.text = QByteArray(start, m_at - start);
}

void JsonReader::readEnum(qint64 &value, const QMetaEnum *names, qint64 lowest, qint64 highest)
{
    // Without names, or for a token that isn't a string, only a number or null can follow, and
    // readInteger() handles both.
    if (!names || peek() != '"')
        return readInteger(value, lowest, highest);
    const QByteArray text = takeText().trimmed().toByteArray();
    if (text.isEmpty())
        return;
    for (int i = 0; i < names->keyCount(); ++i) { // ignores case, because the publisher writes realMoney for RealMoney
        if (sameTextIgnoringCase(names->key(i), text)) {
            value = names->value(i);
            return;
        }
    }
    // No name matched, so the text may still be a quoted number such as "3".
    if (qint64 decimal = 0; toInteger(text, decimal) && decimal >= lowest && decimal <= highest)
        value = decimal;
    else
        fail("the name or number of a choice");
}

void JsonReader::readRecord(void *record, std::span<const JsonField> fields)
{
    // Members are usually in the order of the fields, so try the next field first.
    size_t expected = 0;
    const auto find = [&](auto same) {
        for (size_t i = 0; i < fields.size(); ++i) {
            // Starts at the expected field and wraps around. With three fields, after the second
            // was read, expected is 2 and the third is compared first; after that, expected is 3
            // and 3 % 3 leads back to the first. Without fields the loop never runs, so there is
            // no division by zero.
            const size_t place = (expected + i) % fields.size();
            if (same(fields[place].name, m_key))
                return place;
        }
        return fields.size();
    };

    for (bool more = enterObject(); more; more = nextMember()) {
        // An exact match is sought among all fields before case is ignored, so a field whose name
        // differs only in case can't take the member. If a name occurs twice, the later value is
        // read into the same field again.
        size_t place = find(sameText);
        if (place == fields.size() && m_options.ignoreCase)
            place = find(sameTextIgnoringCase);
        if (place == fields.size()) {
            skipValue();
            continue;
        }
        // The offset counts bytes from the start of the record, so the fields must describe the
        // very type that record points to.
        fields[place].read(*this, static_cast<char *>(record) + fields[place].offset);
        expected = place + 1;
        if (m_expected) {
            const QByteArray name(fields[place].name.data(), qsizetype(fields[place].name.size()));
            // The path grows from the inside out as nested calls return: an inner record stores
            // "price", then the outer one makes it "offer.price".
            m_errorPath = m_errorPath.isEmpty() ? name : name + '.' + m_errorPath;
        }
    }
}

bool JsonReader::keyToInteger(qint64 &value, qint64 lowest, qint64 highest)
{
    // Writes straight into value, which may therefore have changed even when the result is false.
    // Unlike toInteger(), this refuses "5.0".
    const auto [end, error] = std::from_chars(m_key.begin(), m_key.end(), value);
    if (error == std::errc() && end == m_key.end() && value >= lowest && value <= highest)
        return true;
    fail("a whole number as member name");
    return false;
}

bool JsonReader::keyToDate(DateTime &value)
{
    if (toDate(m_key, value))
        return true;
    fail("a date as member name");
    return false;
}

bool JsonReader::keyToEnum(qint64 &value, const QMetaEnum &names)
{
    bool good = false;
    // Names must match in case here, unlike in readEnum(). If none does, keyToInteger() overwrites
    // value and accepts any number within the range of int.
    value = names.keyToValue(m_key.toByteArray().constData(), &good);
    return good || keyToInteger(value, std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
}

} // namespace Engine
