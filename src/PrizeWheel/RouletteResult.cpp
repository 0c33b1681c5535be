/*
 * Shows what a spin has won and hands it over, once or doubled. The panel has already made the
 * prize owed, so Open() only prepares what is shown. Collecting, doubling and closing all lead to
 * give(), which pays out, reports the spin and hides the popup.
 */
#include "PrizeWheel/RouletteResult.h"

#include "Engine/Saves.h"
#include "PrizeWheel/RouletteManager.h"
#include "PrizeWheel/RoulettePanel.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"

namespace Pelmora::Roulette {

// Names is indexed by PaymentType, so its order must match the enum. The second report takes the
// flag as text.
static void reportSpin(PaymentType payment, bool isDoubleReward, int rouletteId, int rewardIndex)
{
    static constexpr const char *Names[] = {"FREE", "RVAD", "PAID"};
    QVariantMap fields{{"spinType", QLatin1String(Names[int(payment)])},
                       {"isDoubleReward", isDoubleReward},
                       {"rouletteId", rouletteId},
                       {"rewardIndex", rewardIndex}};
    AnalyticsManager::Instance()->LogCloudAnalyticsEvent(QStringLiteral("rouletteSpin"), fields);
    fields[QStringLiteral("isDoubleReward")] = QLatin1String(isDoubleReward ? "True" : "False");
    AnalyticsManager::Instance()->LogVantigoAnalyticsEvent(QStringLiteral("rouletteSpin"), fields);
}

void RouletteResult::Open(RouletteManager *manager, RoulettePanel *panel, int rewardIndex, PaymentType payment)
{
    m_manager = manager;
    m_panel = panel;
    m_rewardIndex = rewardIndex;
    m_payment = payment;
    // A copy, so the prize stays the same whatever happens to the list of configs.
    m_section = manager->CurrentConfig->sections[rewardIndex];
    m_box = m_section.bundle.size() > 1 ? m_section.iconName : QString();
    m_rewards.clear();
    for (const PelResource &resource : std::as_const(m_section.bundle))
        m_rewards.append(QVariantMap{{"icon", resource.id}, {"amount", resource.amount}});
    emit changed();
    AdManager::Instance()->SendRvSuggestedEvent(QStringLiteral("DoubleRouletteReward"));
    setActive(true);
}

// Not while waiting for an ad, because it couldn't double the prize any more.
void RouletteResult::collect()
{
    if (IsShown() && !m_panel->IsWaitingForAd())
        give(false);
}

void RouletteResult::doubleCollect()
{
    if (IsShown() && !m_panel->IsWaitingForAd())
        startTask(this, doubleForAd());
}

Task<> RouletteResult::doubleForAd()
{
    const bool earned = co_await m_panel->WatchAd(QStringLiteral("DoubleRouletteReward"));
    // Checked again after the wait. Without the reward the popup stays, and the single prize can
    // still be collected.
    if (earned && IsShown())
        give(true);
}

void RouletteResult::give(bool doubled)
{
    const SaveAsOne together;
    // The spin has already owed the bundle once, so a section with 50 gems pays out 100 when
    // doubled.
    if (doubled)
        Prize.Owe(m_section.bundle); // adds the same prize again
    Prize.Give(
        OwedBundle::Show::InBoxes, [] {}, m_box.isEmpty() ? QStringList() : QStringList{m_box});
    reportSpin(m_payment, doubled, m_manager->CurrentConfig->Id(), m_rewardIndex);
    Hide();
}

void RouletteResult::CloseClicked()
{
    collect();
}

} // namespace Pelmora::Roulette
