/*
 * Offers one reward for an ad and keeps SetupRewardScreen suspended until m_closed is sent.
 * GetReward locks the button and shows the ad; once that is earned, it ends the saved offer,
 * records the reward as owed and then gives it. ClosePanel sends the reply, whether it is called
 * after the gift, by the back key or from QML.
 */
#include "Themes/LevelRewardScreenController.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Economy/OwedBundle.h"
#include "Economy/RewardDataUtilities.h"
#include "Engine/Saves.h"
#include "Engine/TapGuard.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"

#include <QPointer>

namespace Pelmora {

namespace {

constexpr OwedBundle GuessReward{"LevelReward", Category::NormalModeLevelReward};

void endOffer()
{
    saved<NormalModeDataHandler>().SaveLevelOffer({});
}

} // namespace

void LevelRewardScreenController::enabled()
{
    AndroidNativeInput::BackButtonPressed.add(this, &LevelRewardScreenController::closeByKey);
}

void LevelRewardScreenController::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &LevelRewardScreenController::closeByKey);
}

Task<> LevelRewardScreenController::SetupRewardScreen(Reward reward)
{
    m_reward = reward;
    m_icon = RewardDataUtilities::GetCurrencyId(reward.RewardType);
    m_amount = reward.Amount;
    // Needs a fresh reply each time, since ClosePanel does nothing once the old one is sent.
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
    // The bundle is worked out now and captured by value, so an earned reward is still given if
    // the screen is destroyed during the ad. Only calls on the screen itself depend on the
    // QPointer.
    AdManager::Instance()->ShowRewarded(
        [self = QPointer(this), bundle = RewardDataUtilities::GetResource({{m_reward}})](bool earned) {
            if (!earned) {
                if (self)
                    self->setCanGet(true);
                return;
            }
            const SaveAsOne together;
            endOffer();
            // Owed before it is given, so the debt is on record while the gift is still under way.
            GuessReward.Owe(bundle);
            GuessReward.Give(OwedBundle::Show::Flying, [self] {
                if (self)
                    self->ClosePanel();
            });
        },
        QStringLiteral("NormalModeLevelReward"));
}

void LevelRewardScreenController::closeByKey()
{
    if (IsClickable(this) && // not below the notice that no ad is available
        TapGuard::instance().acceptsKey(property("wayOut").value<QQuickItem *>()))
        ClosePanel();
}

void LevelRewardScreenController::ClosePanel()
{
    if (m_closed.isSent())
        return;
    endOffer();
    m_closed.send(true);
}

} // namespace Pelmora
