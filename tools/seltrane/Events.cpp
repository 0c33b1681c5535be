// Writes the published calendar of letter-board events and their tutorials. Run it again after changing the word lists
// or event.json; tests fail if the boards no longer match the words. It takes some minutes:
//
//     tools/build.sh bench SeltraneEvents && build/bench/bin/SeltraneEvents
//
// The game's own solver checks each board: all its words can be found, no tile is unused, and no offensive word can be
// traced.
#include "BoardMaker.h"

#include "Core/Words/Languages.h"
#include "Engine/Files.h"
#include "Engine/Json.h"
#include "Seltrane/Levels/TutorialConfig.h"
#include "Seltrane/SeltraneConfig.h"

#include <QCoreApplication>
#include <QResource>

#include <future>
#include <iostream>

using namespace Pelmora;
using namespace Pelmora::Seltrane;

namespace {

const QString Settings = QStringLiteral(SOURCE_FOLDER "/assets/Settings/RemoteConfig/");

// The events of a year, each with its own boards. They are repeated in the second year.
const char *const Pictures[] = {"December 1", "November 1",  "April 1",   "September 1", "April 1",
                                "August 1",   "September 1", "August 1",  "September 1", "October 1",
                                "November 1", "October 1",   "December 1"};
constexpr int EventCount = 26;
constexpr qint64 EventSeconds = 28 * 86'400;
const DateTime FirstStart(2026, 1, 5, 0, 0, 0, DateTime::Kind::Utc);

struct PlannedLevel
{
    int cost;
    int difficultyId;
    int size;         // tiles on each side
    int fewest, most; // words to find
    int longest;      // length of the longest word
};

// From the first to the last level of an event
constexpr PlannedLevel Levels[] = {
    {5, 1, 3, 3, 5, 5},   {5, 1, 3, 4, 6, 5},   {5, 1, 3, 5, 7, 5},    {10, 1, 3, 5, 7, 5},
    {10, 2, 4, 6, 9, 6},  {10, 2, 4, 7, 10, 6}, {10, 2, 4, 7, 10, 6},  {15, 2, 4, 8, 11, 6},
    {15, 2, 4, 8, 12, 7}, {15, 3, 5, 9, 13, 7}, {20, 3, 5, 10, 14, 7}, {20, 3, 5, 10, 15, 7},
};

struct TutorialWords
{
    const char *languageId;
    QStringList words; // of 4, 5 and up to 8 letters
};
const TutorialWords Tutorials[] = {
    {"EN", {"WORD", "TRACE", "PICTURE"}}, {"FR", {"MOTS", "LIGNE", "LETTRES"}}, {"ES", {"HOLA", "LETRA", "PALABRA"}},
    {"DE", {"WORT", "LINIE", "RÄTSEL"}},  {"IT", {"CIAO", "LINEA", "PAROLA"}},  {"PT", {"JOGO", "LETRA", "PALAVRA"}},
};
// A path across the board for each word
const QList<TilePosition> Ways[] = {
    {{0, 1}, {1, 1}, {2, 1}, {3, 1}},
    {{0, 2}, {1, 1}, {2, 2}, {2, 1}, {3, 0}},
    {{0, 0}, {0, 1}, {1, 2}, {1, 1}, {2, 0}, {3, 1}, {3, 2}, {2, 3}},
};

// Words that must not appear on a board: the sections of the exclusion list up to religion and politics. Words in later
// sections are merely too rare to be answers.
QStringList offensiveWords(const QString &languageName)
{
    const auto text = readFile(QStringLiteral(SOURCE_FOLDER "/tools/words/exclude/%1.txt").arg(languageName));
    QStringList words;
    bool isLastPart = false;
    for (const QString &line : QString::fromUtf8(text.value_or(QByteArray())).split(u'\n')) {
        if (line.startsWith(u'#')) {
            if (isLastPart)
                return words;
            isLastPart = line.startsWith(QStringLiteral("# religion"));
        }
        words += line.section(u'#', 0, 0).remove(u'!').simplified().toUpper().split(u' ', Qt::SkipEmptyParts);
    }
    qFatal("The exclusion list of %s has other parts than expected.", qPrintable(languageName));
}

LanguageInfo languageOf(const QString &languageId)
{
    for (const LanguageInfo &language : loadLanguages()) {
        if (language.languageId == languageId)
            return language;
    }
    return {};
}

// The boards for all events of the year, level by level.
QStringList makeBoards(const QString &languageName, const QList<Difficulty> &difficulties)
{
    const QStringList common = loadLanguageWords(languageName).endless;
    const QStringList offensive = offensiveWords(languageName);
    QStringList boards;
    for (unsigned event = 0; event < std::size(Pictures); ++event) {
        BoardMaker maker(common, offensive, event + 1);
        for (const PlannedLevel &level : Levels)
            boards.append(maker.make(
                {level.size, level.fewest, level.most, level.longest, difficulties[level.difficultyId - 1]}));
    }
    std::cout << languageName.toStdString() << " has its boards\n";
    return boards;
}

QList<SeltraneConfig> makeEvents(const SeltraneConfig &plan, const QList<Difficulty> &difficulties)
{
    std::vector<std::pair<QString, std::future<QStringList>>> boards;
    for (const TutorialWords &each : Tutorials) { // other languages play these boards in English
        const QString languageId = QString::fromLatin1(each.languageId);
        boards.emplace_back(
            languageId, std::async(std::launch::async, makeBoards, languageOf(languageId).languageName, difficulties));
    }
    QList<SeltraneConfig> year(std::size(Pictures), plan);
    for (int i = 0; i < year.size(); ++i) {
        year[i].backgroundImage = QString::fromLatin1(Pictures[i]);
        for (const PlannedLevel &level : Levels)
            year[i].levels.append({level.cost, level.difficultyId, {}});
    }
    for (auto &[languageId, made] : boards) {
        QStringList letters = made.get();
        for (SeltraneConfig &event : year) {
            for (Level &level : event.levels)
                level.boards.append({letters.takeFirst(), languageId});
        }
    }

    QList<SeltraneConfig> events;
    for (int i = 0; i < EventCount; ++i) {
        const qint64 start = FirstStart.toUnixSeconds() + i * EventSeconds;
        events.append(year[i % year.size()]);
        events.last().eventConfig.id = i + 1;
        events.last().eventConfig.setSchedule({start, start, start + EventSeconds});
    }
    return events;
}

QList<TutorialConfig> makeTutorials()
{
    QList<TutorialConfig> tutorials;
    for (const TutorialWords &each : Tutorials) {
        TutorialConfig tutorial{languageOf(QString::fromLatin1(each.languageId)).languageName, GridSize{4, 4}, {}};
        for (int i = 0; i < each.words.size(); ++i)
            tutorial.words.append({each.words[i], Ways[i].first(each.words[i].size())});
        tutorials.append(tutorial);
    }
    return tutorials;
}

template<typename T>
T read(const QString &path)
{
    T value;
    if (const JsonResult result = readJson(readFile(path).value_or(QByteArray()), value); !result)
        qFatal("%s: %s", qPrintable(path), qPrintable(result.error));
    return value;
}

// Writes one item per line, to keep diffs readable.
template<typename T>
bool write(const QString &name, const QList<T> &items)
{
    QByteArrayList lines;
    for (const T &item : items)
        lines.append(toJson(item));
    return writeFile(Settings + name, "[\n" + lines.join(",\n") + "\n]\n");
}

} // namespace

int main(int argc, char *argv[])
{
    QCoreApplication application(argc, argv);
    QResource::registerResource(QCoreApplication::applicationDirPath() + QStringLiteral("/assets.rcc"));
    const auto plan = read<SeltraneConfig>(QStringLiteral(SOURCE_FOLDER "/tools/seltrane/event.json"));
    const auto difficulties = read<QList<Difficulty>>(Settings + QStringLiteral("seltrane_difficulty_config.json"));
    const bool written = write(QStringLiteral("seltrane_tutorial_config.json"), makeTutorials()) &&
                         write(QStringLiteral("seltrane_config.json"), makeEvents(plan, difficulties));
    return written ? 0 : 1;
}
