// Writes the published calendar of crossword events and their tutorials. Run it again after changing the word lists or
// event.json:
//
//     tools/build.sh check TrelluneEvents && build/check/bin/TrelluneEvents
//
// The levels of an event result from its id and the word lists. An id is used only if its levels are good in every
// language: all their words have a place, each level can be solved with its swaps, and every floor is harder than the
// one below. Published events that have begun, or begin soon, stay as they are, because players' progress depends on
// them. Later ones keep their dates, but get a new id if their levels are no longer good.
#include "Support/CrosswordSolver.h"

#include "Core/Words/Languages.h"
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Json.h"

#include <QCoreApplication>
#include <QFile>
#include <QResource>
#include <QTextStream>

using namespace Pelmora;
using namespace Pelmora::Trellune;

namespace {

constexpr int EventCount = 26;
constexpr qint64 EventSeconds = 28 * 86'400;
constexpr qint64 SecondsToPublish = 28 * 86'400; // events that begin earlier may have players by then
const DateTime FirstStart(2026, 1, 5, 0, 0, 0, DateTime::Kind::Utc);

QTextStream out(stdout);

std::optional<int> difficultyOf(const CrosswordPuzzle &puzzle, int wantedWords)
{
    const auto moves = solve(puzzle).size();
    const bool isGood =
        puzzle.words().size() >= std::max(4, wantedWords - 2) && moves > 0 && moves <= puzzle.TotalSwaps;
    return isGood ? std::optional(int(moves)) : std::nullopt;
}

bool isGoodEvent(int id, const TrelluneConfig &config, const QStringList &words)
{
    int floorBefore = 0;
    for (int floor = 0; floor < config.floorCount; ++floor) {
        int moves = 0;
        for (int i = 0; i < config.levelsPerFloor; ++i) {
            const int level = floor * config.levelsPerFloor + i;
            const LevelConfig levelConfig = config.levelConfig(level);
            const CrosswordPuzzle puzzle(levelSeed(id, level), words, levelConfig);
            const auto difficulty = difficultyOf(puzzle, levelConfig.wordsCount.min);
            if (!difficulty)
                return false;
            moves += *difficulty;
        }
        if (moves <= floorBefore)
            return false;
        floorBefore = moves;
    }
    return true;
}

QList<TrelluneConfig> chooseEvents(TrelluneConfig config, const QList<TrelluneConfig> &published,
                                   const QList<QStringList> &lists)
{
    int lastId = 0; // ids of published events are never given to others
    for (const TrelluneConfig &each : published)
        lastId = std::max(lastId, each.eventConfig.id);
    const auto choose = [&](int id, const Schedule &schedule) {
        while (!std::all_of(lists.begin(), lists.end(),
                            [&](const QStringList &words) { return isGoodEvent(id, config, words); }))
            id = ++lastId;
        config.eventConfig.id = id;
        config.eventConfig.setSchedule(schedule);
        return config;
    };
    QList<TrelluneConfig> events;
    for (const TrelluneConfig &each : published) {
        const bool hasPlayers = each.eventConfig.startTimestamp < utcNow().toUnixSeconds() + SecondsToPublish;
        events.append(hasPlayers ? each : choose(each.eventConfig.id, each.eventConfig.schedule()));
    }
    while (events.size() < EventCount) {
        const qint64 start = events.isEmpty() ? FirstStart.toUnixSeconds() : events.last().eventConfig.endTimestamp;
        events.append(choose(++lastId, {start, start, start + EventSeconds}));
    }
    return events;
}

// --- Tutorials ---

struct TutorialWords
{
    const char *language;
    QStringList words;
};
const TutorialWords Tutorials[] = {
    {"English", {"TOWER", "WORD", "SMILE", "LETTER"}},    {"French", {"TOUR", "LETTRE", "MOTS", "JOUER"}},
    {"Spanish", {"TORRE", "LETRA", "PALABRA", "JUEGO"}},  {"German", {"TURM", "WORT", "SPIEL", "RUNDE"}},
    {"Italian", {"TORRE", "PAROLA", "GIOCO", "LETTERA"}}, {"Portuguese", {"TORRE", "LETRA", "PALAVRA", "JOGO"}},
};

// Chooses two letters of one word that are shown as misplaced, and two of other words that are shown as wrong. None of
// them is at a crossing, so the first correct swap completes its word.
bool chooseSwaps(TutorialConfig &tutorial)
{
    const CrosswordPuzzle solved(tutorial.crossWords, {}, tutorial.totalSwaps);
    const auto shows = [&](const QList<Swap> &jumble, const Swap &swap, NodeType type) {
        const CrosswordPuzzle puzzle(tutorial.crossWords, jumble, tutorial.totalSwaps);
        return puzzle.type(swap.firstNodePos) == type && puzzle.type(swap.secondNodePos) == type;
    };
    QList<QList<Position>> ownCells; // cells of each word, without crossings
    for (const WordData &word : solved.words()) {
        QList<Position> cells;
        for (const Position cell : word.gridNodes) {
            const auto through = std::count_if(solved.words().begin(), solved.words().end(),
                                               [&](const WordData &each) { return each.gridNodes.contains(cell); });
            if (through == 1)
                cells.append(cell);
        }
        ownCells.append(cells);
    }
    const auto pairs = [](const QList<Position> &from, const QList<Position> &to) {
        QList<Swap> swaps;
        for (const Position a : from) {
            for (const Position b : to) {
                if (a != b)
                    swaps.append({a, b, SwapInfluence::NoEffect});
            }
        }
        return swaps;
    };
    for (int word = 0; word < ownCells.size(); ++word) {
        const int next = int((word + 1) % ownCells.size());
        const int last = int((word + 2) % ownCells.size());
        for (const Swap &yellow : pairs(ownCells[word], ownCells[word])) {
            for (const Swap &grey : pairs(ownCells[next], ownCells[last])) {
                if (shows({yellow, grey}, yellow, NodeType::Misplace) && shows({yellow, grey}, grey, NodeType::Wrong)) {
                    tutorial.firstSwap = {yellow.firstNodePos, yellow.secondNodePos};
                    tutorial.secondSwap = {grey.firstNodePos, grey.secondNodePos};
                    return true;
                }
            }
        }
    }
    return false;
}

TutorialConfig makeTutorial(const TutorialWords &from)
{
    TutorialConfig tutorial{.language = QLatin1String(from.language), .totalSwaps = 5};
    for (int seed = 0;; ++seed) {
        SeededRandom rng(seed);
        WordsManager words;
        words.CreateCrossWords(rng, int(from.words.size()), from.words);
        if (words.GetAllCrossWords().size() != from.words.size())
            continue;
        tutorial.crossWords.clear();
        for (const WordData &word : words.GetAllCrossWords())
            tutorial.crossWords.append(
                {word.gridNodes.first().x, word.gridNodes.first().y, word.orientation, word.word});
        if (chooseSwaps(tutorial))
            return tutorial;
    }
}

// Writes one item per line, to keep diffs readable.
template<typename T>
void write(const QString &path, const QList<T> &items)
{
    QFile file(path);
    if (!file.open(QIODevice::WriteOnly))
        qFatal("%s cannot be written", qPrintable(path));
    QByteArrayList lines;
    for (const T &item : items)
        lines.append(toJson(item).replace(",\"levelsOf\":null", "")); // only repeated events have it
    file.write("[\n" + lines.join(",\n") + "\n]\n");
    out << path << ": " << items.size() << "\n";
}

} // namespace

int main(int argc, char *argv[])
{
    QCoreApplication application(argc, argv);
    QResource::registerResource(QCoreApplication::applicationDirPath() + QStringLiteral("/assets.rcc"));

    QFile file(QStringLiteral(SOURCE_FOLDER "/tools/trellune/event.json"));
    TrelluneConfig config;
    const JsonResult read = file.open(QIODevice::ReadOnly) ? readJson(file.readAll(), config) : JsonResult{"no file"};
    if (!read || !config.isComplete())
        qFatal("event.json is not complete: %s", qPrintable(read.error));

    QList<QStringList> lists;
    QList<TutorialConfig> tutorials;
    for (const TutorialWords &each : Tutorials) { // other languages play these puzzles in English
        lists.append(loadLanguageWords(QLatin1String(each.language)).endless);
        tutorials.append(makeTutorial(each));
    }
    const QString folder = QStringLiteral(SOURCE_FOLDER "/assets/Settings/RemoteConfig/");
    const auto published = parseJson<QList<TrelluneConfig>>(readFile(folder + "trellune_config.json").value_or("[]"));
    if (!published)
        qFatal("trellune_config.json is not readable: its events would lose their ids");
    write(folder + "trellune_tutorial_config.json", tutorials);
    write(folder + "trellune_config.json", chooseEvents(config, *published, lists));
}
