/*
 * Scans JSON directly in the caller's bytes, without building a tree. The enter and next methods
 * walk lists and objects and count the depth, while the take methods consume one token at the
 * current position. They rely on peek() having skipped the white space and marked the start of the
 * token. An error moves the position to the end of the text, which makes the loops of the callers
 * run out, and finish() turns the first error into a message.
 */
#include "Engine/JsonReading.h"
#include "Engine/JsonScan.h"

#include <algorithm>
#include <charconv>

namespace Engine {

namespace {

// Lists and objects count together, and skipValue() recurses once per level.
constexpr int DeepestNesting = 100; // far more than any record has; prevents a stack overflow by malicious input

// The first byte tells the length and each further byte carries six bits. U+20AC becomes e2 82 ac.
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
    // All four characters must be hex digits: for "12g4" the conversion stops at the third, so
    // there is no result.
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
    // Checked once for the whole text, so the scanning below can work on single bytes.
    if (!text.isValidUtf8())
        fail("text in UTF-8");
}

void JsonReader::fail(const char *expected)
{
    // Later errors are mostly results of the first, so only that one is kept. Its position is the
    // start of the token, not the place where scanning stopped.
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
    // Columns count bytes from 1. Without a line break lastIndexOf() gives -1, so an error at the
    // first byte is in column 1.
    const qsizetype column = before.size() - before.lastIndexOf('\n');
    QString error = QStringLiteral("expected %1 at line %2, column %3")
                        .arg(QString::fromUtf8(m_expected), QString::number(line), QString::number(column));
    if (!m_errorPath.isEmpty())
        error += QStringLiteral(" (%1)").arg(QString::fromUtf8(m_errorPath));
    return {error};
}

bool JsonReader::takeWord(std::string_view word)
{
    // Compares only the beginning: for "nullx" the word is taken, and the x then fails as a wrong
    // separator or as something after the value.
    if (!std::string_view(m_at, size_t(m_end - m_at)).starts_with(word))
        return false;
    m_at += word.size();
    return true;
}

bool JsonReader::takeNull()
{
    return peek() == 'n' && takeWord("null");
}

// Returns true only if there is a first item to read, and only then raises the depth, which
// nextItem() or nextMember() lowers at the closing bracket. Null, an empty pair and an error all
// return false; finish() tells the error apart.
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
    // The comma promises another value, so "[1,]" isn't accepted: whoever reads on finds the
    // bracket instead.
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
    // The view points into the text, or into m_unescaped if the name has escapes. In that case the
    // next text with escapes overwrites it.
    m_key = takeText();
    if (peek() != ':') {
        fail("\":\"");
        return false;
    }
    ++m_at;
    return true;
}

// Expects m_at on the opening quote. A text without a backslash is returned as a view, without a
// copy.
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
    // The view ends before the closing quote, and m_at moves past it.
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
        // Both strings have the same order: n is at place 5 in the first, and the line break at
        // place 5 in the second.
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
            // Half a pair has no valid form in UTF-8, so the replacement character takes its
            // place.
            appendUtf8(m_unescaped, QChar::isSurrogate(*code) ? U'\ufffd' : *code);
        }
        start = m_at;
        m_at = findEscaped(start, m_end);
    }
}

// Only checks the form and returns the characters, so no precision is lost before the target type
// is known. "0", "-0.5" and "1e3" pass; "01", "1." and "+1" don't.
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

// Skipped values must be well-formed too. Skipping an object overwrites key(), so a caller that
// needs the name must use it before.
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
