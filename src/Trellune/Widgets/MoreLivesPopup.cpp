/*
 * Sells lives and then resumes what the player wanted to do. Open() stores the continuation, and
 * the task started by enabled() refreshes the offer until the event ends. Both kinds of payment
 * report to finishPurchase(), which hands out the lives, while goOnWithLives() runs the
 * continuation once the popup is hidden.
 */
#include "Trellune/Widgets/MoreLivesPopup.h"

#include "Core/Lookups/Availability.h"
#include "Core/Text/FormatUtils.h"
#include "Economy/GiveOrRefuse.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Shell/AdManager.h"
#include "Trellune/TrelluneManager.h"

namespace Pelmora::Trellune {

namespace {

const QString Placement = QStringLiteral("TrelluneLife");

bool isOver()
{
    return TrelluneManager::Instance()->HasEnded();
}

} // namespace

void MoreLivesPopup::Open(const std::function<void()> &goOn)
{
    if (isOver())
        return;
    m_goOn = goOn;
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
    while (!isOver()) {
        update();
        co_await seconds(0.5);
    }
    Hide();
}

void MoreLivesPopup::update()
{
    const TrelluneManager &manager = *TrelluneManager::Instance();
    if (!manager.Config())
        return;
    const LivesConfig &lives = *manager.Config()->livesConfig;
    // A full pack holds as many lives as the soft cap, however many the player has at the moment.
    m_packLives = lives.livesSoftCap;
    m_packCurrency = lives.fullPackCost.id;
    m_packPrice = lives.fullPackCost.amount;
    m_hasAds = manager.GetLivesRVAdsPurchases() < lives.dailyRVAdsPurchases;
    m_hasRoulette = Availability::GetRewardingFeatures(false, CurrencyIds::TrelluneToken)
                        .contains(Availability::FeatureId::Roulette);
    const TimeSpan toNext = manager.GetRemainingTimeToNextLife();
    // The countdown is left empty at the cap and when the time is zero or negative.
    const bool isComing = manager.GetCurrentLivesCount() < lives.livesSoftCap && toNext.ticks() > 0;
    m_timeToNext = isComing ? FormatUtils::GetFormattedTimeLeft(toNext) : QString();
    emit changed();
}

void MoreLivesPopup::setBusy(bool busy)
{
    m_busy = busy;
    emit changed();
}

// Gives what was paid for, even if the popup has been closed.
void MoreLivesPopup::finishPurchase(QPointer<MoreLivesPopup> self, bool paid, int lives, const QString &payment)
{
    if (TrelluneManager *manager = TrelluneManager::Instance(); paid && manager)
        manager->GiveBoughtLives(lives, payment);
    if (!self)
        return;
    // Cleared after a failed payment too, so the player can try again; only a successful one
    // closes the popup.
    self->setBusy(false);
    if (paid)
        self->Hide();
}

void MoreLivesPopup::goOnWithLives()
{
    // While the popup is shown, the continuation stays stored. Once hidden, it is taken out of
    // m_goOn, so it runs at most once per Open(), and is dropped if the player has no lives.
    const auto goOn = IsShown() ? nullptr : std::exchange(m_goOn, {});
    if (goOn && TrelluneManager::Instance()->GetCurrentLivesCount() > 0)
        goOn();
}

void MoreLivesPopup::PurchaseWithRVAd()
{
    if (m_busy || isOver())
        return;
    // Remembers the day on which the ad started: one begun at 23:59 and finished at 00:01 must not
    // use up an ad of the new day.
    const auto finish = [self = QPointer(this), day = today()](bool seen) {
        {
            const SaveAsOne together;
            finishPurchase(self, seen, 1, QStringLiteral("RVAd"));
            if (day != today()) // the ad belongs to the day before
                saves().ResetLivesRVAdsPurchases();
        }
        if (self)
            self->goOnWithLives();
    };
    if (!EconomyManager::Instance())
        return finish(true);
    setBusy(true);
    AdManager::Instance()->ShowRewarded(finish, Placement);
}

void MoreLivesPopup::PurchaseWithCurrency()
{
    if (m_busy || isOver())
        return;
    // Lives and currency are copied because update() may rewrite the members while the payment is
    // in progress.
    const auto finish = [self = QPointer(this), lives = m_packLives, currency = m_packCurrency](CurrencyRequest paid) {
        finishPurchase(self, bool(paid), lives, currency);
    };
    // Without an economy there is nothing to pay with, so the purchase succeeds at once.
    if (!EconomyManager::Instance())
        return finish(CurrencyRequest::Result::Success);
    if (!canGiveNow())
        return;
    setBusy(true);
    EconomyManager::Instance()->Use({m_packCurrency, m_packPrice}, Category::TrelluneLives, finish);
    goOnWithLives();
}

void MoreLivesPopup::OpenRoulette()
{
    Hide();
    Availability::OpenFeature(Availability::FeatureId::Roulette);
}

} // namespace Pelmora::Trellune
