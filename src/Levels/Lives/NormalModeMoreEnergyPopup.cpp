/*
 * Sells lives in a popup: a full set for gems, or one for a watched ad. Open() fixes the terms and
 * starts followTimer(), which runs beside either purchase and closes the popup once lives are
 * back. They share m_busy, which is set while an ad runs and holds off closing, the gem purchase
 * and a second ad. A successful purchase of either kind ends in hideAndGoOn().
 */
#include "Levels/Lives/NormalModeMoreEnergyPopup.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Text/FormatUtils.h"
#include "Economy/GiveOrRefuse.h"
#include "Economy/OwedBundle.h"
#include "Engine/Saves.h"
#include "Levels/LevelsSettings.h"
#include "Levels/Lives/NormalModeEnergyManager.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"

namespace Pelmora {

namespace {

constexpr OwedBundle LifeForAd{"LifeForAd", Category::NormalModeEnergy};

const QString Placement = QStringLiteral("NormalModeEnergy");

// The limit on lives from ads is for good: the count is never reset.
bool mayWatchAd()
{
    // -1 means no limit. With 3, the ad is offered at counts 0, 1 and 2; with 0, not at all.
    const int most = LevelsSettings::EnergydailyRVAdsPurchases();
    return most == -1 || saved<NormalModeDataHandler>().GetRVPurchases() < most;
}

} // namespace

void NormalModeMoreEnergyPopup::Open(const EnergyConfig &config, const std::function<void()> &goOn)
{
    m_goOn = goOn;
    // Number and price are read once here, so what the popup shows is what PurchaseWithCurrency()
    // gives and charges.
    m_lives = config.MaxEnergy;
    m_price = LevelsSettings::EnergyFullPackCost();
    m_offersAd = mayWatchAd();
    if (m_offersAd)
        AdManager::Instance()->SendRvSuggestedEvent(Placement);
    setBusy(false);
    Show();
    startTask(this, followTimer());
}

void NormalModeMoreEnergyPopup::CloseClicked()
{
    if (!m_busy)
        SimplePopup::CloseClicked();
}

Task<> NormalModeMoreEnergyPopup::followTimer()
{
    const NormalModeEnergyManager &lives = *NormalModeEnergyManager::Instance();
    while (IsShown()) {
        const bool isPaying = m_busy || !IsClickable(this); // watches the ad, or buys gems in the shop above
        // Lives that come back by themselves only close the popup; m_goOn is run from
        // hideAndGoOn().
        if (lives.HasLives() && !isPaying)
            co_return Hide();
        const TimeSpan left = lives.GetRemainingTimeToNextLife();
        m_timeToNextLife = left > TimeSpan() ? FormatUtils::GetFormattedTimeLeft(left) : QString();
        emit changed();
        co_await realSeconds(0.5);
    }
}

void NormalModeMoreEnergyPopup::setBusy(bool busy)
{
    m_busy = busy;
    emit changed();
}

void NormalModeMoreEnergyPopup::PurchaseWithRVAd()
{
    if (!m_busy && IsShown())
        startTask(this, watchAd());
}

Task<> NormalModeMoreEnergyPopup::watchAd()
{
    setBusy(true);
    Reply<bool> watched;
    AdManager::Instance()->ShowRewarded([watched](bool success) { watched.send(success); }, Placement);
    const bool isEarned = co_await watched;
    setBusy(false);
    if (!isEarned)
        co_return;
    {
        // The used-up ad and its life are saved together, so neither is recorded without the
        // other.
        const SaveAsOne together;
        saved<NormalModeDataHandler>().IncrementRVAdsPurchases();
        LifeForAd.GiveAtOnce({{CurrencyIds::NormalModeEnergyKey, 1}});
    }
    hideAndGoOn();
}

void NormalModeMoreEnergyPopup::hideAndGoOn()
{
    Hide();
    // m_goOn is emptied before the call, so it runs at most once per Open(), and a callback that
    // opens the popup again can set a new one.
    if (const auto goOn = std::exchange(m_goOn, {}))
        goOn();
}

void NormalModeMoreEnergyPopup::PurchaseWithCurrency()
{
    if (m_busy || !IsShown() || !canGiveNow()) // a second tap while it closes buys nothing
        return;
    EconomyManager &economy = *EconomyManager::Instance();
    // Read right after Use(), so the callback, which holds it by reference, has to run before
    // Use() returns.
    bool isBought = false;
    economy.Use({CurrencyIds::GemsKey, m_price}, Category::NormalModeEnergy, [&](CurrencyRequest paid) {
        if (!paid)
            return;
        economy.Give({CurrencyIds::NormalModeEnergyKey, m_lives}, Category::NormalModeEnergy);
        saved<NormalModeDataHandler>().SetEnergyRegenStamp(DateTime::minimum());
        isBought = true;
    });
    if (isBought)
        hideAndGoOn();
}

} // namespace Pelmora
