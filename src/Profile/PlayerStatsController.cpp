/*
 * Gathers the player's results from the saves of the daily puzzles, the word run and the endless
 * mode, and puts them into maps and lists for QML. enabled() fills all of them. After that,
 * UpdateOverallStatsData() and UpdateDailyPuzzleStatsData() each replace just their own part, for
 * another period or word length. All parts share the signal changed().
 */
#include "Profile/PlayerStatsController.h"

#include "Engine/WrittenNumbers.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"

#include <algorithm>

namespace Pelmora {

namespace {

// Numbers of guesses that never led to a word are added to `won` as 0.
QVariantList describeGuesses(OrderedMap<int, int> &won)
{
    constexpr double LowestBar = 0.25;
    int most = 0;
    for (const auto &entry : won)
        most = std::max(most, entry.second);
    QVariantList bars;
    // won[guesses] adds missing numbers during the loop, so the size has to be read anew each
    // time. With entries for 1 and 4 it is 2 at first and grows to 4 as 2 and 3 are added, so the
    // last bar is the one for 4.
    for (int guesses = 1; guesses <= std::min(int(won.size()), PlayerStatsController::MostGuesses); ++guesses) {
        const int count = won[guesses];
        // Shares are relative to the highest count: next to a count of 10, a count of 2 gives 0.2,
        // which is raised to 0.25 below.
        const double share = most == 0 ? 0 : double(count) / most;
        bars.append(QVariantMap{{"count", count}, {"share", std::max(LowestBar, share)}});
    }
    return bars;
}

} // namespace

void PlayerStatsController::enabled()
{
    // Each time the page is enabled it returns to the all-time results, whatever was chosen
    // before.
    UpdateOverallStatsData(false);
    const QList<int> all = lengths();
    // Starts with the second length, with the first if there is only one, and with 0 if there is
    // none.
    UpdateDailyPuzzleStatsData(all.value(1, all.value(0)));
    updateClassicModeStatsData();
    AnalyticsManager::Instance()->LogVantigoAnalyticsEvent(QStringLiteral("Statistics:Icon:Clicked"), {});
}

QList<int> PlayerStatsController::lengths()
{
    return GameManager::Instance()->difficulties();
}

void PlayerStatsController::UpdateOverallStatsData(bool thisWeek)
{
    m_thisWeek = thisWeek;
    const DataDuration duration = thisWeek ? DataDuration::Weekly : DataDuration::AllTime;
    const DailyDataHandler &daily = saved<DailyDataHandler>();
    const WordRunDataHandler &run = saved<WordRunDataHandler>();
    const EndlessDataHandler &endless = saved<EndlessDataHandler>();
    const WordTotals days = daily.GetTotals(selectedLanguage(), duration);
    const int played = days.words + run.GetAllPlayedWordsCountByDate(selectedLanguage(), duration) +
                       endless.GetCurrentLevelByDate(selectedLanguage(), duration);
    // The totals are added up before the average and the win rate are taken from them.
    const WordTotals totals =
        days + run.GetTotals(selectedLanguage(), duration) + endless.GetTotals(selectedLanguage(), duration);
    m_overall = {
        {"played", played}, {"average", writtenDecimal(totals.averageGuesses())}, {"winRate", totals.winRate()}};
    emit changed();
}

void PlayerStatsController::UpdateDailyPuzzleStatsData(int length)
{
    m_length = length;
    const DailyDataHandler &daily = saved<DailyDataHandler>();
    m_daily = {{"sameDay", daily.GamesWonOnSameDay(selectedLanguage(), length)},
               {"later", daily.GamesWonOnOldDays(selectedLanguage(), length)}};
    emit changed();
}

void PlayerStatsController::updateClassicModeStatsData()
{
    const WordRunDataHandler &run = saved<WordRunDataHandler>();
    const int played = run.GetTotalPlayedWords(selectedLanguage());
    // current is one below the absolute level but not below 0: level 5 gives 4, levels 1 and 0
    // give 0. For winRate the multiplication comes first, because 7 / 9 in whole numbers would be
    // 0 and not 77 percent.
    m_run = {{"best", run.GetBestLevelReached(selectedLanguage())},
             {"current", std::max(0, run.GetCurrentAbsoluteLevel(selectedLanguage()) - 1)},
             {"words", run.GetTotalWordsCompleted()},
             {"winRate", played == 0 ? 0 : run.GetWordsCompleted(selectedLanguage()) * 100 / played},
             {"average", writtenDecimal(run.GetAverageAttemptsByDate(selectedLanguage(), DataDuration::AllTime))}};
    const auto won = run.GetAllAttempts(selectedLanguage());
    m_guesses = describeGuesses(*won);
    emit changed();
}

} // namespace Pelmora
