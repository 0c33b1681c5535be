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

// The tower and its reward are done with at the same moment. Without a connection the popup stays.
void TowerCompletedPopup::GiveReward()
{
    if (!IsShown() || !m_onRewardCollected)
        return;
    const SaveAsOne together;
    const auto refused = std::make_shared<bool>(false);
    const auto collected = m_onRewardCollected;
    if (EconomyManager *economy = EconomyManager::Instance())
        economy->GiveBundle({m_reward.iconName}, m_reward.reward, Category::Trellune,
                            [refused, collected](CurrencyRequest answer) {
                                *refused = !answer;
                                if (answer)
                                    collected();
                            });
    else
        collected();
    if (*refused)
        return;
    m_onRewardCollected = {};
    TrelluneManager::Instance()->TowerRewardCollected();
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
