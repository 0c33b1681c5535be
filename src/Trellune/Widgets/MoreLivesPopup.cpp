#include "Trellune/Widgets/MoreLivesPopup.h"

#include "Core/Lookups/Availability.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Text/FormatUtils.h"
#include "Economy/GiveOrRefuse.h"
#include "Engine/Saves.h"
#include "Shell/AdManager.h"
#include "Trellune/TrelluneManager.h"

namespace Pelmora::Trellune {

namespace {

const QString Placement = QStringLiteral("TrelluneLife");

} // namespace

void MoreLivesPopup::Open()
{
    setBusy(false);
    update();
    if (AdManager *ads = AdManager::Instance())
        ads->SendRvSuggestedEvent(Placement);
    Show();
}

void MoreLivesPopup::enabled()
{
    SimplePopup::enabled();
    startTask(this, follow());
}

Task<> MoreLivesPopup::follow()
{
    while (true) {
        update();
        co_await seconds(0.5);
    }
}

void MoreLivesPopup::update()
{
    const TrelluneManager &manager = *TrelluneManager::Instance();
    if (!manager.Config())
        return;
    const LivesConfig &lives = *manager.Config()->livesConfig;
    m_packLives = lives.livesSoftCap;
    m_packCurrency = lives.fullPackCost.id;
    m_packPrice = lives.fullPackCost.amount;
    m_hasAds = manager.GetLivesRVAdsPurchases() < lives.dailyRVAdsPurchases;
    m_hasRoulette = Availability::GetRewardingFeatures(false, CurrencyIds::TrelluneToken)
                        .contains(Availability::FeatureId::Roulette);
    const TimeSpan toNext = manager.GetRemainingTimeToNextLife();
    const bool isComing = manager.GetCurrentLivesCount() < lives.livesSoftCap && toNext.ticks() > 0;
    m_timeToNext = isComing ? FormatUtils::GetFormattedTimeLeft(toNext) : QString();
    emit changed();
}

void MoreLivesPopup::setBusy(bool busy)
{
    m_busy = busy;
    emit changed();
}

void MoreLivesPopup::PurchaseWithRVAd()
{
    if (m_busy)
        return;
    if (!EconomyManager::Instance())
        return giveLives(1, QStringLiteral("RVAd"));
    setBusy(true);
    AdManager::Instance()->ShowRewarded(
        [self = QPointer(this)](bool rewarded) {
            if (!self)
                return;
            if (rewarded)
                self->giveLives(1, QStringLiteral("RVAd"));
            self->setBusy(false);
        },
        Placement);
}

void MoreLivesPopup::PurchaseWithCurrency()
{
    if (m_busy)
        return;
    if (!EconomyManager::Instance())
        return giveLives(m_packLives, m_packCurrency);
    if (!canGiveNow())
        return;
    setBusy(true);
    EconomyManager::Instance()->Use({m_packCurrency, m_packPrice}, Category::TrelluneLives,
                                    [self = QPointer(this)](CurrencyRequest paid) {
                                        if (!self)
                                            return;
                                        if (paid)
                                            self->giveLives(self->m_packLives, self->m_packCurrency);
                                        self->setBusy(false);
                                    });
}

void MoreLivesPopup::giveLives(int count, const QString &payment)
{
    const SaveAsOne together;
    if (EconomyManager *economy = EconomyManager::Instance())
        economy->Give({CurrencyIds::TrelluneToken, count}, Category::TrelluneLives);
    else
        DebugUtils::Log(QStringLiteral("[Trellune] Rewarding player with +%1 lives!").arg(count));
    TrelluneManager::Instance()->OnLivesPurchase(payment);
    Hide();
}

void MoreLivesPopup::OpenRoulette()
{
    Hide();
    Availability::OpenFeature(Availability::FeatureId::Roulette);
}

} // namespace Pelmora::Trellune
