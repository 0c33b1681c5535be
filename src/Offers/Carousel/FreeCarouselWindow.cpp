/*
 * Displays the gift trail and passes the player's claims on to FreeCarouselManager, whose signals
 * keep it up to date. struckOff advances only m_claimed, and itemsMoved then brings m_current to
 * the same gift, so a gift can be marked as claimed before the trail moves. Tapping a gift for
 * details opens an info bubble that a task hides after a while.
 */
#include "Offers/Carousel/FreeCarouselWindow.h"

#include "Levels/Lives/NormalModeEnergyManager.h"
#include "Offers/Carousel/FreeCarouselManager.h"
#include "Tabs/BottomPanelController.h"

namespace Pelmora::FreeCarousel {

namespace {

int amountOf(const RewardItemData &reward)
{
    // The amount of unlimited lives is a duration that is looked up by itemID; an unknown id gives
    // 0.
    if (reward.itemType != RewardManager::UnlimitedLivesRewardKey)
        return reward.itemAmount;
    return NormalModeEnergyManager::Instance()
        ->unlimitedLivesSettings.GetUnlimitedLivesDuration(reward.itemID)
        .value_or(0); // in minutes
}

} // namespace

void FreeCarouselWindow::created()
{
    SimplePopup::created();
    const FreeCarouselManager *manager = FreeCarouselManager::Instance();
    connect(manager, &FreeCarouselManager::itemsMoved, this, &FreeCarouselWindow::followClaims);
    connect(manager, &FreeCarouselManager::renewed, this, &FreeCarouselWindow::UpdatePopupContents);
    connect(manager, &FreeCarouselManager::ticked, this, &FreeCarouselWindow::showTimes);
    connect(manager, &FreeCarouselManager::struckOff, this, [this, manager] {
        // m_current stays behind on purpose, so that the claimed gift keeps its place until
        // followClaims() runs.
        m_claimed = manager->currentItem();
        emit moved();
    });
    if (const BottomPanelController *bar = BottomPanelController::Instance()) {
        connect(bar, &BottomPanelController::RefreshElements, this, [this] {
            if (IsShown())
                Hide();
        });
    }
}

void FreeCarouselWindow::UpdatePopupContents()
{
    // The bubble could otherwise describe a gift of the former contents.
    HideInfoPopup();
    emit changed(); // prices may be available now
    followClaims();
    showTimes();
}

void FreeCarouselWindow::followClaims()
{
    m_current = m_claimed = FreeCarouselManager::Instance()->currentItem();
    emit moved();
}

void FreeCarouselWindow::showTimes()
{
    const FreeCarouselManager &manager = *FreeCarouselManager::Instance();
    m_countdown->SetTimeSpan(manager.timeLeft());
    const auto next = manager.timeToNext();
    m_nextCountdown->setActive(next.has_value());
    // Without a next trail, the hidden countdown is set to zero instead of keeping an old time.
    m_nextCountdown->SetTimeSpan(next.value_or(TimeSpan()));
}

QVariantList FreeCarouselWindow::offers() const
{
    const FreeCarouselManager *manager = FreeCarouselManager::Instance();
    QVariantList shown;
    // The manager's offers() may only be called while a trail is available, because it reads the
    // optional config directly.
    if (!manager || !manager->IsAvailable())
        return shown;
    for (const FreeCarouselOfferData &offer : manager->offers()) {
        QVariantList rewards;
        for (const RewardItemData &reward : offer.rewards)
            rewards.append(QVariantMap{{"icon", reward.itemType}, {"amount", amountOf(reward)}});
        shown.append(QVariantMap{{"type", offer.offerType}, {"price", manager->priceOf(offer)}, {"rewards", rewards}});
    }
    return shown;
}

void FreeCarouselWindow::claim()
{
    HideInfoPopup();
    FreeCarouselManager::Instance()->claim();
}

void FreeCarouselWindow::ShowItemInfo(int offer)
{
    QStringList types;
    QList<int> amounts;
    // Needs a running trail and an index within its offers.
    for (const RewardItemData &reward : FreeCarouselManager::Instance()->offers()[offer].rewards) {
        types.append(reward.itemType);
        amounts.append(amountOf(reward));
    }
    m_infoBubble->ShowInfo(types, amounts);
    // Stops the task of the previous bubble, which would hide this one too early: with a duration
    // of 2.5 seconds and a second tap after 2, it would vanish after half a second.
    m_hiding.stop();
    m_hiding = startTask(this, hideInfoSoon());
}

Task<> FreeCarouselWindow::hideInfoSoon()
{
    co_await seconds(FreeCarouselManager::Instance()->settings.showInfoBubbleDuration);
    m_infoBubble->setActive(false);
}

void FreeCarouselWindow::HideInfoPopup()
{
    // The pending task has nothing left to hide, and must not close a bubble that is opened later.
    m_hiding.stop();
    m_infoBubble->setActive(false);
}

} // namespace Pelmora::FreeCarousel
