/*
 * Controls wrapping by putting characters into the text that forbid a break, rather than by
 * measuring lines. withGoodBreaks() first replaces spaces near the end with no-break spaces, then,
 * for Japanese and Korean, puts word joiners wherever mayBreak() refuses a break. plainText()
 * takes both kinds of characters out again.
 */
#include "Engine/LineBreaks.h"

#include <QRegularExpression>

#include <algorithm>

namespace Engine {

namespace {

constexpr QChar WordJoiner(0x2060);
constexpr int ShortestLastPhrase = 4; // may be alone on the last line
constexpr int ShortestBroken = 5;     // shorter texts, such as units of time, never wrap

bool isHiragana(QChar c)
{
    return c >= QChar(0x3041) && c <= QChar(0x309F);
}

bool isKanji(QChar c)
{
    return c >= QChar(0x4E00) && c <= QChar(0x9FFF);
}

bool isHangul(QChar c)
{
    return c >= QChar(0xAC00) && c <= QChar(0xD7A3);
}

// Japanese phrases start with the word that carries the meaning, mostly in kanji or katakana, and end in particles and
// endings in hiragana.
bool beginsJapanesePhrase(QStringView text, qsizetype at)
{
    const QChar before = text[at - 1], first = text[at];
    if (before == u'」' || before == u'）')
        return false;
    if (QStringView(u"、。！？：・").contains(before))
        return !QStringView(u"、。！？：」）").contains(first);
    if (before == u'を')
        return true;
    // After kanji or katakana the word is still going on, so a break can only follow hiragana.
    if (!isHiragana(before))
        return false;
    for (const QStringView noun : {u"ことば", u"ごほうび", u"すべて"}) { // nouns that the game writes in hiragana
        if (text.mid(at).startsWith(noun))
            return true;
    }
    const bool isSecondPart = QStringView(u"替取込継付直返出合方道手切終消月").contains(first); // as in 入れ替え
    // A polite prefix starts the phrase and stays with its noun: in 友達のお店, a break may come before
    // お, but wasPolite prevents one before 店.
    const bool isPolite = QStringView(u"おご").contains(first) && at + 1 < text.size() && isKanji(text[at + 1]);
    const bool wasPolite = QStringView(u"おご").contains(before);
    return isPolite ||
           (!isSecondPart && !wasPolite && !isHiragana(first) && (first.isLetterOrNumber() || first == u'「'));
}

bool mayBreak(QStringView text, qsizetype at, bool japanese)
{
    if (text[at].isSpace() || text[at - 1].isSpace())
        return true;
    // In Korean, a Hangul letter on either side is enough to forbid the break, so 3개 stays
    // together and only spaces separate words.
    return japanese ? beginsJapanesePhrase(text, at) : !isHangul(text[at]) && !isHangul(text[at - 1]);
}

// Returns the end of the placeholder that starts at `at`, or `at` if there is none.
qsizetype afterPlaceholder(const QString &text, qsizetype at)
{
    static const QRegularExpression placeholder(QStringLiteral("%\\w+(\\|[^%]*)?%"));
    if (text[at] != u'%')
        return at;
    // Anchoring matters: otherwise a lone percent sign, as in "50% off", could match a placeholder
    // further on.
    const auto found =
        placeholder.match(text, at, QRegularExpression::NormalMatch, QRegularExpression::AnchorAtOffsetMatchOption);
    return found.hasMatch() ? found.capturedEnd() : at;
}

QString keepEndTogether(QString text)
{
    constexpr int LongText = 30, ShortestLastLine = 9;
    if (text.size() > LongText) {
        // Covers the last 9 characters. In a text of 31, these are positions 22 to 30, so the last
        // space that can wrap is at 21 or before and at least 9 characters follow it.
        for (qsizetype at = text.size() - 1; at >= text.size() - ShortestLastLine; --at) {
            if (text[at] == u' ')
                text[at] = QChar::Nbsp;
        }
    }
    return text;
}

QString keepPhrasesWhole(const QString &text, const QString &languageId)
{
    const bool japanese = languageId == u"JA";
    if ((!japanese && languageId != u"KO") || text.size() < ShortestBroken)
        return text;
    QString glued;
    // Each step adds at most one joiner and at least one character, so twice the size is always
    // enough.
    glued.reserve(text.size() * 2);
    for (qsizetype at = 0; at < text.size();) {
        // In a Japanese text of 10 characters, this holds from position 7 on: a phrase of 3 is
        // joined to the one before, while one of 4 may stand alone.
        const bool isLastPhrase = japanese && text.size() - at < ShortestLastPhrase;
        if (at > 0 && (isLastPhrase ? !text[at].isSpace() && !text[at - 1].isSpace() : !mayBreak(text, at, japanese)))
            glued += WordJoiner;
        // Copies a placeholder in one piece, so no joiner gets inside it. The maximum ensures
        // progress where there is none.
        const qsizetype end = std::max(at + 1, afterPlaceholder(text, at));
        glued += QStringView(text).mid(at, end - at);
        at = end;
    }
    return glued;
}

} // namespace

QString withGoodBreaks(QString text, const QString &languageId)
{
    return keepPhrasesWhole(keepEndTogether(std::move(text)), languageId);
}

QString inOneLine(QString text)
{
    // Splitting at an empty separator gives single characters plus an empty part at both ends,
    // which is skipped. Joining then fills every gap, so "5 m" gets two joiners.
    return text.replace(u' ', QChar::Nbsp).split(QString(), Qt::SkipEmptyParts).join(WordJoiner);
}

QString plainText(QString text)
{
    // No-break spaces that were in the text from the start become ordinary spaces too.
    return text.remove(WordJoiner).replace(QChar::Nbsp, u' ');
}

} // namespace Engine
