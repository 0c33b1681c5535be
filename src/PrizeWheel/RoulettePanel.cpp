/*
 * Shows the wheel, decides what its button offers and plays a spin. PrepareSpinButton() picks the
 * offer, and press() leads to SpinRoulette(), which draws the section, owes its prize and sets the
 * target angle. After that frame() only moves the picture towards this angle, and showResult()
 * hands the section to the result popup. IsSpinning and m_loading block the button and leaving in
 * the meantime.
 */
#include "PrizeWheel/RoulettePanel.h"

#include "Core/GameEvents/MissionReport.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Text/FormatUtils.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "PrizeWheel/RouletteManager.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"

#include <cmath>

namespace Pelmora::Roulette {

namespace {

constexpr double DegreesPerSecond = 720;

// The speed of the wheel after this part of the way: constant at first, then slower and slower.
double speedAt(double part)
{
    constexpr double Braking = 0.45;
    // Without a lowest speed the wheel would creep towards its target and hardly get there.
    // Example: halfway through the braking, at part 0.725, the speed is 0.5 to the power of 0.7,
    // about 0.62; close to 1 it stays at 0.06.
    constexpr double Slowest = 0.06;
    return part < Braking ? 1 : std::max(Slowest, std::pow(1 - (part - Braking) / (1 - Braking), 0.7));
}

} // namespace

void RoulettePanel::enabled()
{
    AndroidNativeInput::BackButtonPressed.add(this, &RoulettePanel::leave);
    startTask(this, runClock());
}

void RoulettePanel::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &RoulettePanel::leave);
}

Task<> RoulettePanel::runClock()
{
    for (;;) {
        co_await seconds(1);
        emit secondPassed();
    }
}

void RoulettePanel::Open(RouletteManager *manager, bool openedByItself)
{
    m_manager = manager;
    autoTriggered = openedByItself;
    setActive(true);
    saved<RouletteDataHandler>().RegisterAfterResetRouletteOpen();
    PrepareSpinButton();
    if (currentConfigId == manager->CurrentConfig->Id())
        return;
    currentConfigId = manager->CurrentConfig->Id();
    emit sectionsChanged();
    // With 8 sections the first one is painted from 0 to 45 degrees clockwise from the top, and
    // turning by -22.5 puts its middle there.
    roulette->setRotation(-180.0 / manager->CurrentConfig->sections.size()); // places the first section at the top
}

void RoulettePanel::AfterResetUpdate()
{
    saved<RouletteDataHandler>().RegisterAfterResetRouletteOpen();
    PrepareSpinButton();
}

void RoulettePanel::leave()
{
    if (m_canLeave && !IsSpinning && !m_loading && !m_result->isActiveInHierarchy() && IsClickable(this))
        m_manager->CloseRoulettePanel(true);
}

// --- What is shown ---

QVariantList RoulettePanel::sections() const
{
    QVariantList shown;
    if (!m_manager || !m_manager->CurrentConfig)
        return shown;
    for (const SectionConfig &section : m_manager->CurrentConfig->sections)
        shown.append(QVariantMap{{"icon", section.Icon()},
                                 {"amount", section.bundle.size() == 1 ? section.bundle.first().amount : 0}});
    return shown;
}

void RoulettePanel::PrepareSpinButton()
{
    const RouletteConfig &config = *m_manager->CurrentConfig;
    const int free = m_manager->FreeSpinsLeft();
    const int forAds = m_manager->AdSpinsLeft();
    m_canLeave =
        free == 0 || config.skippable || !autoTriggered || saved<RouletteDataHandler>().GetSpinsFreeUsedToday() > 0;
    m_freeSlots = config.dailySpinsFree;
    m_slotsReturn = config.dailySpinsFree + config.dailySpinsRVAd > 0;
    // Example: with 1 free spin and 3 for ads, after the free one and one ad, m_slots is 4,
    // m_usedSlots is 2 and the offer is Ad. After all four, m_slots is 0 and the offer is Gems if
    // there are prices, else Wait.
    m_slots = free + forAds > 0 ? config.dailySpinsFree + config.dailySpinsRVAd : 0;
    m_usedSlots =
        saved<RouletteDataHandler>().GetSpinsFreeUsedToday() + saved<RouletteDataHandler>().GetSpinsRVAdUsedToday();
    m_price = config.PriceOfPaidSpin(saved<RouletteDataHandler>().GetSpinsPaidUsedToday());
    m_offer = free > 0 ? Free : forAds > 0 ? Ad : !config.dailySpinsPaid.isEmpty() ? Gems : Wait;
    if (m_offer == Ad)
        AdManager::Instance()->SendRvSuggestedEvent(QStringLiteral("SpinRoulette"));
    emit changed();
}

QString RoulettePanel::timeLeft() const
{
    return m_manager ? FormatUtils::GetFormattedTimeLeft(m_manager->TimeToReset()) : QString();
}

void RoulettePanel::explain(const QString &currencyId)
{
    if (!IsSpinning)
        EconomyManager::Instance()->ShowRewardInfo(currencyId);
}

// --- Turning it ---

void RoulettePanel::press()
{
    if (IsSpinning || m_loading)
        return;
    if (m_offer == Free) {
        // Lives until SpinRoulette() has returned, so that the used spin and the owed prize are
        // saved together.
        const SaveAsOne together;
        saved<RouletteDataHandler>().AddSpinFreeUsedToday();
        SpinRoulette(PaymentType::Free);
    } else if (m_offer == Ad) {
        startTask(this, spinForAd());
    } else if (m_offer == Gems) {
        EconomyManager::Instance()->Use({CurrencyIds::GemsKey, m_price}, Category::Roulette,
                                        [self = QPointer(this)](CurrencyRequest answer) {
                                            // The panel may be destroyed before the answer comes.
                                            // A refused payment neither counts nor spins.
                                            if (!self || !answer)
                                                return;
                                            saved<RouletteDataHandler>().AddSpinPaidUsedToday();
                                            self->SpinRoulette(PaymentType::Paid);
                                        });
    }
}

Task<> RoulettePanel::spinForAd()
{
    const DateTime period = m_manager->NextReset().dateTime;
    const bool earned = co_await WatchAd(QStringLiteral("SpinRoulette"));
    if (!earned)
        co_return;
    const SaveAsOne together;
    if (m_manager->NextReset().dateTime == period) // otherwise the spin belongs to the previous period
        saved<RouletteDataHandler>().AddSpinRVAdUsedToday();
    SpinRoulette(PaymentType::RVAd);
}

// The placement is taken by value, because a reference might not outlive the waits of this
// coroutine. m_loading stays set until the ad is answered, which also keeps the result popup from
// collecting.
Task<bool> RoulettePanel::WatchAd(QString placement)
{
    constexpr double LongestWait = 3;
    m_loading = true;
    emit changed();
    AdManager &ads = *AdManager::Instance();
    co_await until([&ads] { return ads.IsRewardedReady(); }, LongestWait);
    Reply<bool> answer;
    ads.ShowRewarded([answer](bool success) { answer.send(success); }, placement);
    const bool earned = co_await answer;
    m_loading = false;
    emit changed();
    co_return earned;
}

// The prize is owed from now on. If the player closes the game during the spin, they get it in the menu.
void RoulettePanel::SpinRoulette(PaymentType payment)
{
    const QList<SectionConfig> &sections = m_manager->CurrentConfig->sections;
    reportMission(AchievementType::SpinRouletteXTimes);
    m_payment = payment;
    m_section = m_manager->GetWeightedRandomSlice();
    DebugUtils::Log(QStringLiteral("[Roulette] Target slice: %1").arg(m_section));
    Prize.Owe(sections[m_section].bundle);

    const double angle = 360.0 / sections.size();
    const double freedom = (angle - 5) / 2; // keeps the pointer away from the edges of the section
    const double rounds = 360 * (4 + randomInt(0, 3));
    m_start = std::fmod(roulette->rotation(), 360);
    m_turned = 0;
    // m_turned counts from the present angle, so m_start is subtracted. Example: for section 2 of
    // 8, without the random offset, -22.5 - 90 leaves the wheel at -112.5 degrees, which puts the
    // middle of the section, painted from 90 to 135, at the top. The added 360 and the full rounds
    // don't change where it stops, but make it turn forwards by more than three rounds from any
    // start.
    m_total = (2 * randomUnit() - 1) * freedom - angle / 2 - angle * m_section + 360 + rounds - m_start;
    IsSpinning = true;
    emit changed();
    setFrames(true);
}

void RoulettePanel::frame(double seconds)
{
    // The speed depends on the way covered, not on the time. The minimum ends the spin exactly at
    // the target, however long the last frame was.
    m_turned = std::min(m_total, m_turned + seconds * DegreesPerSecond * speedAt(m_turned / m_total));
    roulette->setRotation(m_start + m_turned);
    if (m_turned < m_total)
        return;
    setFrames(false);
    startTask(this, showResult());
}

Task<> RoulettePanel::showResult()
{
    co_await seconds(0.5);
    // The button stays blocked during the pause. IsSpinning is cleared before PrepareSpinButton(),
    // because the changed() sent there also announces it.
    IsSpinning = false;
    PrepareSpinButton();
    m_result->Open(m_manager, this, m_section, m_payment);
}

} // namespace Pelmora::Roulette
