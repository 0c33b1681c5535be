#include "Profile/ProfanityFilter.h"

#include "Core/Core.h"
#include "Engine/Json.h"
#include "Engine/Log.h"
#include "Engine/Texts.h"

#include <QSet>

#include <algorithm>

namespace Pelmora::ProfanityFilter {

namespace {

struct BadWords
{
    QStringList words;    // bad as whole words, harmless inside others
    QStringList anywhere; // bad inside other words, too
    FIELDS(words, anywhere)
};

const BadWords &badWords()
{
    static const BadWords list = [] {
        BadWords read;
        if (const JsonResult result = readJson(readAsset(QStringLiteral("Data/BadWords.json")), read); !result)
            logError(QStringLiteral("Data/BadWords.json: %1").arg(result.error));
        return read;
    }();
    return list;
}

// Returns the words of a text in lower case. A word ends at a character that isn't a letter, or before a capital:
// "BigBadWolf" gives "big", "bad" and "wolf", and also "bigbadwolf".
QSet<QString> wordsIn(const QString &text)
{
    QSet<QString> words;
    QString word;
    QString run; // the letters since the last other character, not split at capitals
    const auto end = [&words](QString &part) {
        if (!part.isEmpty())
            words.insert(part.toLower());
        part.clear();
    };
    for (const QChar letter : text) {
        if (!letter.isLetter() || letter.isUpper())
            end(word);
        if (!letter.isLetter())
            end(run);
        else {
            word += letter;
            run += letter;
        }
    }
    end(word);
    end(run);
    return words;
}

} // namespace

bool ContainsBadWord(const QString &text)
{
    const BadWords &bad = badWords();
    const QString plain = text.normalized(QString::NormalizationForm_KC);
    const QSet<QString> words = wordsIn(plain);
    const QString lower = plain.toLower();
    return std::any_of(bad.words.begin(), bad.words.end(), [&](const QString &word) { return words.contains(word); }) ||
           std::any_of(bad.anywhere.begin(), bad.anywhere.end(),
                       [&](const QString &word) { return lower.contains(word); });
}

} // namespace Pelmora::ProfanityFilter
