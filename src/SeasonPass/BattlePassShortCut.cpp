/*
 * Keeps the menu's button in step with the season. A subscribed timer callback reads the pass,
 * shows or hides the button, and stores the lock and the number of unclaimed rewards for the
 * template. A click goes by that stored lock: it opens the pass or sends a message with the time
 * left.
 */
#include "SeasonPass/BattlePassShortCut.h"

#include "Core/Text/Utilities.h"
#include "Core/Widgets/Clicks.h"
#include "Engine/Device.h"
#include "Engine/Texts.h"
#include "SeasonPass/BattlePassManager.h"
#include "SeasonPass/SeasonPassSettings.h"
#include "Shell/GlobalTimerManager.h"

namespace Pelmora {

void BattlePassShortCut::created()
{
    m_button->button->setObjectName(QStringLiteral("seasonPass"));
    AddClickListener(m_button->button, this, [this] { OpenBattlePass(); });
    GlobalTimerManager::Instance()->Subscribe(1, this, &BattlePassShortCut::UpdateTimer, true);
}

// While a season is switched off, its end time is the start of the next one.
void BattlePassShortCut::UpdateTimer()
{
    const BattlePassManager &pass = *BattlePassManager::Instance();
    const auto config = pass.GetActiveConfigData();
    const auto end = pass.GetEndTime();
    const bool isAnnounced = SeasonPassSettings::BattlePassEnabled() && config && end && *end > utcNow();
    // A hidden button keeps its old lock and count, and the return below protects the use of
    // `config`.
    setActive(isAnnounced);
    if (!isAnnounced)
        return;
    m_locked = !config->IsEnabled;
    m_unclaimed = m_locked ? 0 : pass.GetUnClaimedRewardCount();
    pass.ShowTimeLeft(*m_button->countdownIndicator);
    emit changed();
}

void BattlePassShortCut::OpenBattlePass()
{
    BattlePassManager &pass = *BattlePassManager::Instance();
    const auto end = pass.GetEndTime();
    // The end time is read again and may be gone by now. A locked button then does nothing.
    if (m_locked && end)
        emit messageRequested(text(QStringLiteral("battle_pass_locked"))
                                  .replace("%X%", Utilities::GetRemainingDurationText(*end - utcNow())));
    else if (!m_locked)
        pass.Open();
}

} // namespace Pelmora
