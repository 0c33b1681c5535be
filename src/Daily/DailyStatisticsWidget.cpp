/*
 * Fills the statistics panel on the end screen from the saved daily games and opens the full
 * statistics on a click. It depends on the controller found in created(); without one, it stays
 * empty and clicks do nothing.
 */
#include "Daily/DailyStatisticsWidget.h"

#include "Core/Popups/BasePopup.h"
#include "Daily/DailySettings.h"
#include "Daily/DailyWordController.h"
#include "Engine/Scenes.h"
#include "Engine/Texts.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

void DailyStatisticsWidget::created()
{
    EndGameWidget::created();
    _dailyWordController = Scenes::instance().find<DailyWordController>();
}

Task<> DailyStatisticsWidget::UpdateWidgetUi(bool animated)
{
    if (_dailyWordController) {
        DailyDataHandler &games = saved<DailyDataHandler>();
        const QString language = GameManager::Instance()->SelectedLanguageName();
        const int length = _dailyWordController->GameDifficulty;
        title = text(QStringLiteral("stats")) + QStringLiteral(" - ") +
                text(QStringLiteral("difficulty_%1letter").arg(length));
        currentStreak = games.GetCurrentStreak(language, length);
        maxStreak = games.GetMaxStreak(language, length);
        winRate = games.GetAverageWinRate(language, length, DataDuration::AllTime);
        // Comes after all four values are set, since they share this signal, and before the base
        // class updates, so that bindings already have the new numbers.
        emit filled();
        co_await EndGameWidget::UpdateWidgetUi(animated);
    }
}

void DailyStatisticsWidget::HandleWidgetClicked()
{
    if (_dailyWordController)
        _dailyWordController->ShowStatistics();
}

// Doesn't open over a reward that the player has just been given.
void DailyStatisticsWidget::HandleEndGameScreenFinishLoading()
{
    // Opens by itself just with the old end screen; the new one waits for a click.
    if (!DailySettings::NewEndGameScreenEnabled() && !BasePopup::IsAnyPopupVisible())
        HandleWidgetClicked();
}

} // namespace Pelmora
