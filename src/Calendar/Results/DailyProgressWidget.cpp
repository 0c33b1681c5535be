/*
 * Shows a mark for each length of today's words and then offers the reward for the goal. An
 * animated update fills the marks twice, first without the game that has just ended and then with
 * it, so its result appears as a separate step. The reward comes after the marks, once the
 * progress that earned it can be seen.
 */
#include "Calendar/Results/DailyProgressWidget.h"

#include "Calendar/CalendarSettings.h"
#include "Calendar/Results/DailyProgressPopups.h"
#include "Core/Widgets/Celebration.h"
#include "Daily/DailyWordController.h"
#include "Engine/Device.h"
#include "Engine/Scenes.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

bool DailyProgressWidget::ShouldInstantiate()
{
    const auto *game = Scenes::instance().find<DailyWordController>();
    return CalendarSettings::DailyProgressEnabled() && game && game->SelectedDate.date() == today();
}

// The hidden length counts as unfinished: its game has just ended, and its mark appears after the others.
void DailyProgressWidget::fill(int hiddenLength)
{
    const GameManager &game = *GameManager::Instance();
    const DailyDataHandler &daily = saved<DailyDataHandler>();
    const QString language = game.SelectedLanguageName();
    int wins = 0;
    m_marks.clear();
    for (const int length : game.difficulties()) {
        const bool over = length != hiddenLength && daily.IsTodayGameOver(language, length);
        // A win needs a finished game, so the hidden length is neither won nor lost.
        const bool won = over && daily.IsTodayGameVictory(language, length);
        m_marks.append(QVariantMap{{"length", length}, {"won", won}, {"lost", over && !won}});
        wins += won;
    }
    // Three wins in five lengths give 0.6. The lower bound of 1 avoids a division by zero when
    // there are no lengths.
    m_progress = double(wins) / std::max(1, int(m_marks.size()));
    emit filled();
}

Task<> DailyProgressWidget::UpdateWidgetUi(bool animated)
{
    const auto *game = Scenes::instance().find<DailyWordController>();
    const int length = game ? game->GameDifficulty : 0;
    // No word has length 0, so fill(0) hides nothing.
    fill(animated ? length : 0);
    co_await EndGameWidget::UpdateWidgetUi(animated);
    if (animated) {
        co_await Celebration::pause(0.5);
        fill(0);
        co_await Celebration::pause(0.5);
    }
    offerReward();
}

void DailyProgressWidget::offerReward()
{
    DailyProgressRewardPopup::OweIfEarned();
    // Asks for a debt and not for a win, so a reward left over from an earlier game is offered
    // here too.
    if (!DailyProgressRewardPopup::IsOwed())
        return;
    const QString name = QStringLiteral("Calendar/DailyProgressReward");
    if (auto *popup = m_popups.GetObjById<DailyProgressRewardPopup>(name, name))
        popup->Show();
}

void DailyProgressWidget::HandleWidgetClicked()
{
    const QString name = QStringLiteral("Calendar/DailyProgressHelp");
    if (auto *popup = m_popups.GetObjById<DailyProgressHelpPopup>(name, name))
        popup->Show();
}

} // namespace Pelmora
