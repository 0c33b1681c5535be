#include "Themes/LevelRewardScreenController.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Economy/EconomyManager.h"
#include "Economy/RewardDataUtilities.h"
#include "Shell/AdManager.h"

#include <QPointer>

namespace Pelmora {

void LevelRewardScreenController::enabled()
{
    AndroidNativeInput::BackButtonPressed.add(this, &LevelRewardScreenController::ClosePanel);
}

void LevelRewardScreenController::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &LevelRewardScreenController::ClosePanel);
}

Task<> LevelRewardScreenController::SetupRewardScreen(Reward reward)
{
    m_reward = reward;
    m_icon = RewardDataUtilities::GetCurrencyId(reward.RewardType);
    m_amount = reward.Amount;
    m_closed = {};
    setCanGet(true);
    setActive(true);
    const Reply<bool> closed = m_closed;
    co_await closed;
    setActive(false);
}

void LevelRewardScreenController::setCanGet(bool can)
{
    m_canGet = can;
    emit changed();
}

void LevelRewardScreenController::GetReward()
{
    if (!m_canGet)
        return;
    setCanGet(false);
    AdManager::Instance()->ShowRewarded(
        [self = QPointer(this)](bool earned) {
            if (self)
                earned ? self->give() : self->setCanGet(true);
        },
        QStringLiteral("NormalModeLevelReward"));
}

void LevelRewardScreenController::give()
{
    EconomyManager::Instance()->GiveRevisedBundle(RewardDataUtilities::GetResource({{m_reward}}),
                                                  Category::NormalModeLevelReward,
                                                  [self = QPointer(this)](CurrencyRequest answer) {
                                                      if (self && answer)
                                                          self->ClosePanel();
                                                  });
}

void LevelRewardScreenController::ClosePanel()
{
    if (!m_closed.isSent())
        m_closed.send(true);
}

} // namespace Pelmora
