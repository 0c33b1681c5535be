/*
 * Checks the event, difficulty and tutorial settings among the game's assets, using the solver and
 * the tracing rules on the real word lists. One test solves the boards and looks at the number and
 * spread of their words, one checks that events are complete and join up in time, and one replays
 * the tutorial words. The settings are read anew in each test through the same helper.
 */
#include "Core/Words/Languages.h"
#include "Engine/Json.h"
#include "Engine/Texts.h"
#include "Seltrane/Gameplay/TraceRules.h"
#include "Seltrane/Levels/LevelWords.h"
#include "Seltrane/Levels/MatrixUtils.h"
#include "Seltrane/Levels/TutorialConfig.h"
#include "Seltrane/SeltraneConfig.h"

#include <gtest/gtest.h>

using namespace Pelmora;
using namespace Pelmora::Seltrane;

namespace {

template<typename T>
T published(const char *key)
{
    // A failed read is reported as a test failure, but value is still returned, so callers go on
    // with whatever it holds then.
    T value;
    const QByteArray json = readAsset(QStringLiteral("Settings/RemoteConfig/%1.json").arg(QLatin1String(key)));
    const JsonResult result = readJson(json, value);
    EXPECT_TRUE(result) << key << ": " << result.error.toStdString();
    return value;
}

const QStringList LanguagesWithBoards = {"EN", "FR", "ES", "DE", "IT", "PT"};

} // namespace

// If this fails after a change to the word lists, generate new boards: see tools/seltrane/Events.cpp.
TEST(PublishedEvents, HaveWordsToFindOnEveryTileInEveryLanguage)
{
    const auto difficulties = published<QList<Difficulty>>("seltrane_difficulty_config");
    const auto events = published<QList<SeltraneConfig>>("seltrane_config");
    ASSERT_GE(events.size(), 13);
    for (const LanguageInfo &language : loadLanguages()) {
        if (!LanguagesWithBoards.contains(language.languageId))
            continue;
        const LanguageWords words = loadLanguageWords(language.languageName);
        QSet<QString> solved; // boards are reused in the second year
        for (const SeltraneConfig &event : events) {
            for (const Level &level : event.levels) {
                const QString letters = level.GetBoardByLanguageId(language.languageId);
                const auto board = MatrixUtils::ConvertListToMatrix(letters);
                // Has to stop the test, since *board is used below.
                ASSERT_TRUE(board) << event.eventConfig.id << language.languageId.toStdString();
                if (solved.contains(letters))
                    continue;
                solved.insert(letters);
                BoardSolver solver;
                solver.Solve(words.guesses, *board);
                // Difficulty ids count from 1 and the list must be in their order: id 1 is at
                // index 0.
                const QStringList scorable =
                    splitWords(solver, words.endless, difficulties[level.difficultyId - 1]).scorable;
                EXPECT_GE(scorable.size(), 3) << letters.toStdString();
                EXPECT_LE(scorable.size(), 16) << letters.toStdString();
                // A tile is idle if no scorable word runs over it; one such tile per board is
                // tolerated. The starting words are left empty, as only the total matters.
                const auto idle = std::count_if(solver.WordsUsedPerTile.begin(), solver.WordsUsedPerTile.end(),
                                                [&](const QSet<QString> &used) {
                                                    return Gameplay::GetTileRemainings(scorable, {}, used).total == 0;
                                                });
                EXPECT_LE(idle, 1) << letters.toStdString() << language.languageId.toStdString();
            }
        }
    }
}

TEST(PublishedEvents, AreCompleteFollowEachOtherAndHaveTheirPictures)
{
    const auto difficulties = published<QList<Difficulty>>("seltrane_difficulty_config");
    // 0 stands for no event before. From the second event on, each must start exactly when the one
    // before ends, with neither a gap nor an overlap.
    qint64 end = 0;
    for (const SeltraneConfig &event : published<QList<SeltraneConfig>>("seltrane_config")) {
        EXPECT_TRUE(event.isComplete(difficulties)) << event.eventConfig.id;
        EXPECT_FALSE(assetUrl("Art/Seltrane/" + event.backgroundImage).isEmpty()) << event.eventConfig.id;
        EXPECT_TRUE(end == 0 || event.eventConfig.startTimestamp == end) << event.eventConfig.id;
        end = event.eventConfig.endTimestamp;
        int size = 0;
        for (const Level &level : event.levels) {
            // Boards may keep their size or grow from level to level, say from 16 letters to 25,
            // but not shrink.
            const int next = int(level.boards.first().boardSetup.size());
            EXPECT_GE(next, size);
            size = next;
        }
    }
}

TEST(PublishedEvents, HaveTutorialsThatCanBeTraced)
{
    const QByteArray json = readAsset(QStringLiteral("Settings/RemoteConfig/seltrane_tutorial_config.json"));
    EXPECT_TRUE(TutorialConfig::IsTutorialsConfigValid(QString::fromUtf8(json)));
    for (const TutorialConfig &tutorial : published<QList<TutorialConfig>>("seltrane_tutorial_config")) {
        EXPECT_EQ(tutorial.words.size(), 3);
        for (const TutorialWord &word : tutorial.words) {
            EXPECT_EQ(word.positions.size(), word.word.size());
            // Replays the word tile by tile: first(i) is the path so far, empty for the first
            // tile. Each tile must be one that traceStep adds, so neither a jump nor a step back
            // passes.
            for (qsizetype i = 0; i < word.positions.size(); ++i)
                EXPECT_EQ(Gameplay::traceStep(word.positions.first(i), word.positions[i]), Gameplay::TraceStep::Add)
                    << word.word.toStdString();
        }
    }
}
