/*
 * Fills the statistics popup from the saved daily games. ShowStatistics sets the language and the
 * tabs before it loads a length and shows the popup; choose then reloads the figures in that same
 * language.
 */
#include "Daily/DailyWordStatisticsController.h"

#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

void DailyWordStatisticsController::ShowStatistics(const QString &language, int difficulty)
{
    m_language = language;
    m_lengths = GameManager::Instance()->GetLanguageInfoByLanguageName(language).difficulties;
    choose(difficulty);
    Show();
}

void DailyWordStatisticsController::choose(int length)
{
    DailyDataHandler &games = saved<DailyDataHandler>();
    m_length = length;
    m_played = games.TotalFinishedGames(m_language, length);
    m_winRate = games.GetAverageWinRate(m_language, length, DataDuration::AllTime);
    m_streak = games.GetCurrentStreak(m_language, length);
    m_maxStreak = games.GetMaxStreak(m_language, length);
    // The guess counts are dropped, so only the position in the list tells them.
    m_wins.clear();
    for (const auto &[guesses, wins] : games.GetAttemptsData(m_language, length))
        m_wins.append(wins);
    emit changed();
}

} // namespace Pelmora
