/*
 * Shows the reward for the completed tower and hands it over once. Initialize() stores the reward
 * and a callback, and GiveReward() marks the reward as collected, passes the callback on and
 * closes the popup.
 */
#include "Trellune/Landing/TowerCompletedPopup.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyManager.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "EventGames/EventGameHandler.h"
#include "Leaderboard/ResultPopup.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShareManager.h"
#include "Trellune/TrelluneManager.h"

namespace Pelmora::Trellune {

void TowerCompletedPopup::Initialize(const TowerReward &reward, std::function<void()> onRewardCollected)
{
    m_reward = reward;
    m_onRewardCollected = std::move(onRewardCollected);
    emit changed();
    Show();
}

QVariantList TowerCompletedPopup::bundle() const
{
    return Leaderboard::toVariants(m_reward.reward);
}

// The reward is already owed: offline, it is given later, and the player can continue.
void TowerCompletedPopup::GiveReward()
{
    // Taking the callback out makes a second click find it empty and return, so the reward is
    // given once. While the popup isn't shown, the callback stays in place for later.
    const auto collected = IsShown() ? std::exchange(m_onRewardCollected, {}) : nullptr;
    if (!collected)
        return;
    const SaveAsOne together;
    TrelluneManager::Instance()->TowerRewardCollected();
    // Without an economy there is nothing to wait for, so the caller continues at once.
    if (EconomyManager::Instance())
        TowerPrize.Give(OwedBundle::Show::InBoxes, collected, {m_reward.iconName});
    else
        collected();
    DebugUtils::Log(QStringLiteral("[Trellune] Tower's reward request completed!"));
    HideAndDestroy();
}

void TowerCompletedPopup::ShareTowerCompleted()
{
    if (ShareManager *share = ShareManager::Instance())
        share->ShareMessage(text(QStringLiteral("trellune_share_completed_tower"))
                                .replace(QStringLiteral("%link%"), RemoteConfigManager::ShareLink()) +
                            ShareTags);
}

} // namespace Pelmora::Trellune
