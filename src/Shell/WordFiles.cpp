/*
 * Chooses between the word lists built into the game and downloaded ones. refreshWords() compares
 * content hashes with the content service, downloads what differs and stores it only after
 * makesSense() has accepted the combined set. loadNewestWords() runs the same check on the stored
 * files and otherwise falls back to the built-in lists. The two meet in the cache, where
 * CCSData.Json maps file names to hashes and a file counts only while its content matches its
 * entry.
 */
#include "Shell/WordFiles.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Words/Writing.h"
#include "Engine/Files.h"
#include "Engine/Json.h"
#include "Engine/Texts.h"
#include "Platform/ContentDelivery.h"
#include "Platform/Services.h"

#include <QSet>

#include <algorithm>

namespace Pelmora {

namespace {

constexpr const char *Lists[] = {"Daily", "Guesses", "Endless", "Tutorial"};
constexpr qsizetype LargestFile = 32 * 1024 * 1024;

using Files = QHash<QString, QByteArray>;    // downloaded files by name, such as "English_Daily.json"
using Hashes = OrderedMap<QString, QString>; // the content of CCSData.Json

QString cachePath(const QString &file)
{
    return dataDirectory() + QStringLiteral("/CCS/") + file;
}

QString fileName(const QString &languageName, const char *list)
{
    return QStringLiteral("%1_%2.json").arg(languageName, QLatin1String(list));
}

QByteArray builtIn(const QString &languageName, const char *list)
{
    return readAsset(QStringLiteral("Languages/%1/%2.json").arg(languageName, QLatin1String(list)));
}

Hashes cachedHashes()
{
    const auto index = readFile(cachePath(QStringLiteral("CCSData.Json")));
    return index ? parseJson<Hashes>(*index).value_or(Hashes()) : Hashes();
}

Files cachedFiles(const QString &languageName)
{
    const Hashes hashes = cachedHashes();
    Files files;
    for (const char *list : Lists) {
        const QString name = fileName(languageName, list);
        const QString hash = hashes.value(name);
        // A name without an entry in the index gives an empty hash and isn't even read. A file
        // whose hash differs, such as one only partly written, is left out as if it had never been
        // downloaded.
        const auto content = hash.isEmpty() ? std::nullopt : readFile(cachePath(name));
        if (content && Platform::contentHash(*content) == hash)
            files.insert(name, *content);
    }
    return files;
}

struct PlainWords
{
    QStringList words;
    FIELDS(words)
};

// Uses the built-in lists where none were downloaded.
LanguageWords compose(const QString &languageName, const Files &files)
{
    // Chosen per list, so a downloaded Daily can be combined with built-in Guesses; makesSense()
    // decides whether such a mix is usable.
    const auto content = [&](const char *list) {
        const QString name = fileName(languageName, list);
        return files.contains(name) ? files.value(name) : builtIn(languageName, list);
    };
    const auto plainWords = [&](const char *list) {
        return parseJson<PlainWords>(content(list)).value_or(PlainWords()).words;
    };
    return {readDailyWords(content("Daily")), readGuesses(content("Guesses")), plainWords("Endless"),
            plainWords("Tutorial")};
}

bool canTypeAll(const QSet<QChar> &letters, const LanguageInfo &language)
{
    QSet<QString> typed;
    for (const QStringList &row : language.keyboardTemplate) {
        for (const QString &key : row) {
            for (const QString &letter : lettersOfKey(key, language))
                typed.insert(letter);
        }
    }
    // Each letter is passed to checkKeys() as a one-letter word to learn which keys it takes; all
    // of them must be among those that the keyboard template produces.
    return std::all_of(letters.begin(), letters.end(), [&](QChar letter) {
        const QString word(letter);
        const QList<KeyCheck> keys = checkKeys(word, word, language);
        return isComplete(word, 1, language) &&
               std::all_of(keys.begin(), keys.end(), [&](const KeyCheck &key) { return typed.contains(key.key); });
    });
}

// Checks that the player can type every answer and that the game accepts it: an outdated list is better than a day that
// can't be won.
bool makesSense(const LanguageWords &words, const LanguageInfo &language)
{
    QSet<QChar> letters;
    // Also collects the letters of the words it sees, for canTypeAll(). A five-letter word passes
    // only if 5 is one of the difficulties and the guesses of length 5 contain it.
    const auto isAnswer = [&](const QString &word) {
        for (const QChar letter : word)
            letters.insert(letter);
        return language.difficulties.contains(int(word.size())) && words.guesses.value(int(word.size())).contains(word);
    };
    const auto areAnswers = [&](const QStringList &list) {
        return !list.isEmpty() && std::all_of(list.begin(), list.end(), isAnswer);
    };
    const auto hasDays = [&](int length) {
        const QStringList days = words.daily.value(length);
        return areAnswers(days) &&
               std::all_of(days.begin(), days.end(), [=](const QString &word) { return word.size() == length; });
    };
    // canTypeAll() must come last: `letters` is complete only after the other checks have gone
    // through their lists.
    return std::all_of(language.difficulties.begin(), language.difficulties.end(), hasDays) &&
           areAnswers(words.endless) && areAnswers(words.tutorial) && canTypeAll(letters, language);
}

bool store(const Files &files)
{
    // Starts from the existing index, so that the entries of other languages and of unchanged
    // lists survive.
    Hashes hashes = cachedHashes();
    for (auto file = files.begin(); file != files.end(); ++file) {
        if (!writeFile(cachePath(file.key()), file.value()))
            return false;
        hashes.insert(file.key(), Platform::contentHash(file.value()));
    }
    // Written last: if storing stops earlier, the index still has the old hash, or none, for a
    // replaced file, and cachedFiles() skips it.
    return writeFile(cachePath(QStringLiteral("CCSData.Json")), toJson(hashes));
}

} // namespace

LanguageWords loadNewestWords(const QString &languageName)
{
    const Files files = cachedFiles(languageName);
    if (!files.isEmpty()) {
        const LanguageWords words = compose(languageName, files);
        if (makesSense(words, findLanguage(languageName)))
            return words;
        DebugUtils::LogError(QStringLiteral("The delivered word lists for %1 don't fit together").arg(languageName));
    }
    return loadLanguageWords(languageName);
}

// `language` is taken by value because the coroutine still needs it after its waits, when the
// caller's object may be gone.
Task<> refreshWords(LanguageInfo language)
{
    const QString name = language.languageName;
    Files files = cachedFiles(name);
    Files newer;
    for (const char *list : Lists) {
        const QString file = fileName(name, list);
        const auto hash = co_await Platform::services().content->hash(file);
        // Without a network the whole refresh ends; after any other failure only this list keeps
        // its current content.
        if (!hash && hash.failure.kind == Platform::Failure::Kind::Network)
            co_return;
        const QByteArray known = files.contains(file) ? files.value(file) : builtIn(name, list);
        if (!hash || hash.value == Platform::contentHash(known))
            continue;
        const auto content = co_await Platform::services().content->download(file);
        if (!content || content.value.size() > LargestFile || Platform::contentHash(content.value) != hash.value) {
            DebugUtils::LogError(QStringLiteral("%1 did not arrive whole").arg(file));
            // Nothing is stored until the loop is over, so giving up here also drops the lists
            // already in `newer`.
            co_return;
        }
        newer.insert(file, content.value);
    }
    if (newer.isEmpty())
        co_return;
    // Replaces entries of the same name, so that the check covers old and new lists together.
    files.insert(newer);
    if (!makesSense(compose(name, files), language))
        DebugUtils::LogError(QStringLiteral("The new word lists for %1 are refused: they are broken").arg(name));
    else if (store(newer))
        DebugUtils::Log(QStringLiteral("New word lists for %1 serve from the next start on").arg(name));
}

} // namespace Pelmora
