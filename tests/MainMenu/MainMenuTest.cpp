/*
 * Checks how a saved day, or none, becomes the state, rows and letter marks of a daily word card.
 */
#include "Daily/DailyWordCards.h"
#include "SaveData/DailyData.h"

#include <gtest/gtest.h>

using namespace Pelmora;

namespace {

DailyLevelData played(const QStringList &guesses, int rows, bool won = false)
{
    DailyLevelData day;
    day.correctWord = QStringLiteral("CRANE");
    day.attempts = guesses;
    day.maxAttempts = rows;
    day.didWin = won;
    return day;
}

} // namespace

TEST(DailyWordCards, TellHowTheDayStands)
{
    using State = DailyWordCard::State;
    const QStringList six(6, QStringLiteral("TRAIN"));
    const struct
    {
        const char *what;
        std::optional<DailyLevelData> day;
        State state;
        int rows;
        // One mark for each letter of the guesses: two words of five letters give 10. A guess of
        // six letters does not fit a card of five and gives none.
        qsizetype marks;
    } cases[] = {
        {"not played", {}, State::New, 6, 0},
        {"opened without a guess", played({}, 0), State::New, 6, 0},
        {"begun", played({"TRAIN", "crate"}, 6), State::Begun, 6, 10},
        {"won", played({"CRANE"}, 6, true), State::Won, 6, 5},
        {"lost", played(six, 6), State::Lost, 6, 30},
        {"further tries were bought", played(six, 7), State::Begun, 7, 30},
        {"saved before the word list changed", played({"TRAINS"}, 6), State::Begun, 6, 0},
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        // A null pointer stands for a day that has no saved data.
        const DailyWordCard card = dailyWordCard(5, each.day ? &*each.day : nullptr);
        EXPECT_EQ(card.state, each.state);
        EXPECT_EQ(card.rows, each.rows);
        EXPECT_EQ(card.marks.size(), each.marks);
    }
}
