#include "Engine/JsonReading.h"

#include "Engine/JsonScan.h"

#include <charconv>
#include <cmath>

namespace Engine {

namespace {

constexpr int DeepestNesting = 100; // far more than any record has; keeps hostile texts off the end of the stack

bool isDigit(char c)
{
    return c >= '0' && c <= '9';
}

bool sameText(std::string_view name, QByteArrayView key)
{
    return name == std::string_view(key.data(), size_t(key.size()));
}

bool sameTextIgnoringCase(std::string_view name, QByteArrayView key)
{
    return qsizetype(name.size()) == key.size() && qstrnicmp(name.data(), key.data(), key.size()) == 0;
}

// Also takes 5.0 and 5e3, which other writers use for whole numbers.
template<typename Integer>
bool toInteger(QByteArrayView text, Integer &value)
{
    const auto [end, error] = std::from_chars(text.begin(), text.end(), value);
    if (error == std::errc() && end == text.end())
        return true;
    if (error == std::errc::result_out_of_range)
        return false;
    bool good = false;
    const double real = text.toDouble(&good);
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
    // Out of range in single precision, a leading plus, or a standard library that cannot convert reals.
    bool good = false;
    const double real = text.toDouble(&good);
    value = static_cast<Real>(real);
    return good && std::isfinite(value);
}

bool toDate(QByteArrayView text, DateTime &value)
{
    char16_t wide[40];
    if (text.size() > qsizetype(std::size(wide)))
        return false;
    std::copy(text.begin(), text.end(), wide);
    const std::optional<DateTime> date = DateTime::fromIso(QStringView(wide, text.size()));
    if (date)
        value = *date;
    return date.has_value();
}

void appendUtf8(QByteArray &text, char32_t code)
{
    if (code < 0x80) {
        text += char(code);
    } else if (code < 0x800) {
        text += char(0xc0 | code >> 6);
        text += char(0x80 | (code & 0x3f));
    } else if (code < 0x10000) {
        text += char(0xe0 | code >> 12);
        text += char(0x80 | (code >> 6 & 0x3f));
        text += char(0x80 | (code & 0x3f));
    } else {
        text += char(0xf0 | code >> 18);
        text += char(0x80 | (code >> 12 & 0x3f));
        text += char(0x80 | (code >> 6 & 0x3f));
        text += char(0x80 | (code & 0x3f));
    }
}

std::optional<char32_t> hexUnit(const char *at, const char *end)
{
    quint32 unit = 0;
    if (end - at < 4 || std::from_chars(at, at + 4, unit, 16).ptr != at + 4)
        return {};
    return unit;
}

} // namespace

JsonReader::JsonReader(QByteArrayView text, JsonOptions options)
    : m_begin(text.begin()), m_at(text.begin()), m_token(text.begin()), m_end(text.end()), m_options(options)
{
    if (text.startsWith("\xef\xbb\xbf"))
        m_at += 3;
    if (!text.isValidUtf8())
        fail("text in UTF-8");
}

void JsonReader::fail(const char *expected)
{
    if (!m_expected) {
        m_expected = expected;
        m_errorAt = m_token;
    }
    m_at = m_end;
}

JsonResult JsonReader::finish()
{
    if (!m_expected && peek() != 0)
        fail("nothing more");
    if (!m_expected && m_at != m_end)
        fail("nothing more"); // a stray zero byte
    if (!m_expected)
        return {};

    const QByteArrayView before(m_begin, m_errorAt);
    const qsizetype line = std::count(before.begin(), before.end(), '\n') + 1;
    const qsizetype column = before.size() - before.lastIndexOf('\n');
    QString error = QStringLiteral("expected %1 at line %2, column %3")
                        .arg(QString::fromUtf8(m_expected), QString::number(line), QString::number(column));
    if (!m_errorPath.isEmpty())
        error += QStringLiteral(" (%1)").arg(QString::fromUtf8(m_errorPath));
    return {error};
}

bool JsonReader::takeWord(std::string_view word)
{
    if (!std::string_view(m_at, size_t(m_end - m_at)).starts_with(word))
        return false;
    m_at += word.size();
    return true;
}

bool JsonReader::takeNull()
{
    return peek() == 'n' && takeWord("null");
}

bool JsonReader::enter(char open, char close)
{
    if (takeNull())
        return false;
    if (peek() != open) {
        fail(open == '[' ? "a list" : "an object");
        return false;
    }
    if (m_depth == DeepestNesting) {
        fail("less deep nesting");
        return false;
    }
    ++m_at;
    if (peek() == close) {
        ++m_at;
        return false;
    }
    ++m_depth;
    return true;
}

bool JsonReader::enterList()
{
    return enter('[', ']');
}

bool JsonReader::enterObject()
{
    return enter('{', '}') && takeKey();
}

bool JsonReader::nextItem()
{
    const char next = peek();
    if (next == ',') {
        ++m_at;
        return true;
    }
    if (next == ']') {
        ++m_at;
        --m_depth;
    } else {
        fail("\",\" or \"]\"");
    }
    return false;
}

bool JsonReader::nextMember()
{
    const char next = peek();
    if (next == ',') {
        ++m_at;
        return takeKey();
    }
    if (next == '}') {
        ++m_at;
        --m_depth;
    } else {
        fail("\",\" or \"}\"");
    }
    return false;
}

bool JsonReader::takeKey()
{
    if (peek() != '"') {
        fail("a member name");
        return false;
    }
    m_key = takeText();
    if (peek() != ':') {
        fail("\":\"");
        return false;
    }
    ++m_at;
    return true;
}

QByteArrayView JsonReader::takeText()
{
    const char *start = m_at + 1;
    m_at = findEscaped(start, m_end);
    if (m_at != m_end && *m_at == '\\')
        return takeEscapedText(start);
    if (m_at == m_end || *m_at != '"') {
        fail("the end of a text");
        return {};
    }
    return QByteArrayView(start, m_at++);
}

QByteArrayView JsonReader::takeEscapedText(const char *start)
{
    m_unescaped.clear();
    while (true) {
        m_unescaped.append(start, m_at - start);
        if (m_at == m_end || quint8(*m_at) < 0x20) {
            fail("the end of a text");
            return {};
        }
        if (*m_at == '"') {
            ++m_at;
            return m_unescaped;
        }
        static constexpr std::string_view letters = "\"\\/bfnrt", meanings = "\"\\/\b\f\n\r\t";
        const char letter = m_end - m_at > 1 ? m_at[1] : '\0';
        if (const size_t place = letters.find(letter); place != letters.npos) {
            m_unescaped += meanings[place];
            m_at += 2;
        } else {
            std::optional<char32_t> code = letter == 'u' ? hexUnit(m_at + 2, m_end) : std::nullopt;
            if (!code) {
                fail("a known escape");
                return {};
            }
            m_at += 6;
            if (QChar::isHighSurrogate(*code) && m_end - m_at >= 6 && m_at[0] == '\\' && m_at[1] == 'u') {
                const std::optional<char32_t> low = hexUnit(m_at + 2, m_end);
                if (low && QChar::isLowSurrogate(*low)) {
                    code = QChar::surrogateToUcs4(char16_t(*code), char16_t(*low));
                    m_at += 6;
                }
            }
            appendUtf8(m_unescaped, QChar::isSurrogate(*code) ? U'\ufffd' : *code);
        }
        start = m_at;
        m_at = findEscaped(start, m_end);
    }
}

QByteArrayView JsonReader::takeNumber()
{
    const char *start = m_at;
    const auto digits = [this] {
        const char *first = m_at;
        while (m_at != m_end && isDigit(*m_at))
            ++m_at;
        return m_at != first;
    };
    if (m_at != m_end && *m_at == '-')
        ++m_at;
    const bool leadingZero = m_at != m_end && *m_at == '0';
    const char *whole = m_at;
    bool good = digits() && !(leadingZero && m_at - whole > 1);
    if (good && m_at != m_end && *m_at == '.') {
        ++m_at;
        good = digits();
    }
    if (good && m_at != m_end && (*m_at == 'e' || *m_at == 'E')) {
        ++m_at;
        if (m_at != m_end && (*m_at == '+' || *m_at == '-'))
            ++m_at;
        good = digits();
    }
    if (good)
        return QByteArrayView(start, m_at);
    m_at = start;
    fail("a value");
    return {};
}

// Empty for null, for an empty text and after an error: the number then stays as it is.
QByteArrayView JsonReader::takeNumberOrText()
{
    const char next = peek();
    if (next != '"')
        return takeNull() ? QByteArrayView() : takeNumber();
    const QByteArrayView text = takeText().trimmed();
    // Keeps "inf", "nan" and hexadecimal forms from the conversions.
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
    if (toInteger(text, number) && number >= lowest && number <= highest)
        value = number;
    else
        fail("a whole number in range");
}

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
        value = QString();
    } else if (next == '-' || isDigit(next)) {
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
    peek(); // past the blanks
    const char *start = m_at;
    skipValue();
    if (!m_expected)
        value.text = QByteArray(start, m_at - start);
}

void JsonReader::readEnum(qint64 &value, const QMetaEnum *names, qint64 lowest, qint64 highest)
{
    if (!names || peek() != '"')
        return readInteger(value, lowest, highest);
    const QByteArray text = takeText().trimmed().toByteArray();
    bool good = text.isEmpty();
    if (const int number = names->keyToValue(text.constData(), &good); good)
        value = number;
    else if (qint64 decimal = 0; toInteger(text, decimal) && decimal >= lowest && decimal <= highest)
        value = decimal;
    else if (!text.isEmpty())
        fail("the name or number of a choice");
}

void JsonReader::readRecord(std::span<const JsonField> fields)
{
    // Files list the members in the order of the fields, so the next field is tried first.
    size_t expected = 0;
    const auto find = [&](auto same) {
        for (size_t i = 0; i < fields.size(); ++i) {
            const size_t place = (expected + i) % fields.size();
            if (same(fields[place].name, m_key))
                return place;
        }
        return fields.size();
    };

    for (bool more = enterObject(); more; more = nextMember()) {
        size_t place = find(sameText);
        if (place == fields.size() && m_options.ignoreCase)
            place = find(sameTextIgnoringCase);
        if (place == fields.size()) {
            skipValue();
            continue;
        }
        fields[place].read(*this, fields[place].target);
        expected = place + 1;
        if (m_expected) {
            const QByteArray name(fields[place].name.data(), qsizetype(fields[place].name.size()));
            m_errorPath = m_errorPath.isEmpty() ? name : name + '.' + m_errorPath;
        }
    }
}

bool JsonReader::keyToInteger(qint64 &value, qint64 lowest, qint64 highest)
{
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
    value = names.keyToValue(m_key.toByteArray().constData(), &good);
    return good || keyToInteger(value, std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
}

void JsonReader::skipValue()
{
    switch (peek()) {
    case '"':
        takeText();
        break;
    case '{':
        for (bool more = enterObject(); more; more = nextMember())
            skipValue();
        break;
    case '[':
        for (bool more = enterList(); more; more = nextItem())
            skipValue();
        break;
    default:
        if (!takeWord("true") && !takeWord("false") && !takeWord("null"))
            takeNumber();
    }
}

} // namespace Engine
