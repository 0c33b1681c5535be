/*
 * Loads the languages and their words from JSON. Everything goes through read(), which fills a
 * struct with the fields it lists; if that fails, it logs the reason and returns an empty struct,
 * so callers go on with empty data. The index of languages and their descriptions are parsed on
 * first use and kept until the program ends, while loadLanguageWords() reads its files again on
 * every call.
 */
#include "Core/Words/Languages.h"

#include "Engine/Json.h"
#include "Engine/Log.h"
#include "Engine/Texts.h"

#include <algorithm>

namespace Pelmora {

namespace {

// `Words` is the form the words have in the file: a list for daily words, a single string for
// guesses.
template<typename Words>
struct DifficultyData
{
    int difficulty = 0;
    Words words;
    FIELDS(difficulty, words)
};

template<typename Words>
struct LanguageData
{
    QList<DifficultyData<Words>> difficulties;
    FIELDS(difficulties)
};

struct WordsData
{
    QStringList words;
    FIELDS(words)
};

struct LanguageOrder
{
    QString defaultLanguage;
    QStringList languages;

    // Lists the keys by hand, because "default" is a C++ keyword and can't be the name of a
    // member.
    template<typename Visitor>
    void visitFields(Visitor &&visit)
    {
        visit("default", defaultLanguage);
        visit("languages", languages);
    }
};

template<typename T>
T read(const QByteArray &json, const QString &what)
{
    T value;
    const JsonResult result = readJson(json, value);
    if (result)
        return value;
    logError(QStringLiteral("%1 is broken: %2").arg(what, result.error));
    // A new value, so that nothing read before the error gets through.
    return {};
}

template<typename T>
T readLanguageFile(const QString &path)
{
    // The path also names the file in the log if it is broken.
    return read<T>(readAsset(QStringLiteral("Languages/") + path), path);
}

const LanguageOrder &order()
{
    static const auto loaded = readLanguageFile<LanguageOrder>(QStringLiteral("Languages.json"));
    return loaded;
}

} // namespace

QList<LanguageInfo> loadLanguages()
{
    static const QList<LanguageInfo> languages = [] {
        QList<LanguageInfo> loaded;
        // A language whose file is broken still gets an entry, though an empty one, so the list is
        // as long as the index.
        for (const QString &name : order().languages)
            loaded.append(readLanguageFile<LanguageInfo>(name + QStringLiteral("/Language.json")));
        return loaded;
    }();
    return languages;
}

QString defaultLanguageName()
{
    return order().defaultLanguage;
}

LanguageInfo findLanguage(const QString &languageName)
{
    for (const LanguageInfo &language : loadLanguages()) {
        if (language.languageName == languageName)
            return language;
    }
    return {};
}

LanguageWords loadLanguageWords(const QString &languageName)
{
    const QString folder = QStringLiteral("Languages/%1/").arg(languageName);
    // Filled by position, in the order of the fields of LanguageWords. The first two files take
    // the same path as word files from elsewhere.
    return {readDailyWords(readAsset(folder + QStringLiteral("Daily.json"))),
            readGuesses(readAsset(folder + QStringLiteral("Guesses.json"))),
            readLanguageFile<WordsData>(languageName + QStringLiteral("/Endless.json")).words,
            readLanguageFile<WordsData>(languageName + QStringLiteral("/Tutorial.json")).words};
}

QHash<int, QStringList> readDailyWords(const QByteArray &json)
{
    QHash<int, QStringList> words;
    // If a difficulty occurs twice, the later entry replaces the earlier one. The loop keeps the
    // whole temporary alive because it refers directly to a member of it.
    for (const auto &entry :
         read<LanguageData<QStringList>>(json, QStringLiteral("The list of daily words")).difficulties)
        words.insert(entry.difficulty, entry.words);
    return words;
}

QHash<int, WordList> readGuesses(const QByteArray &json)
{
    QHash<int, WordList> words;
    // Each string must already have the format of WordList, sorted by bytes with single spaces,
    // because this constructor takes it without sorting.
    for (const auto &entry :
         read<LanguageData<QString>>(json, QStringLiteral("The list of valid guesses")).difficulties)
        words.insert(entry.difficulty, WordList(entry.words.toUtf8()));
    return words;
}

} // namespace Pelmora
