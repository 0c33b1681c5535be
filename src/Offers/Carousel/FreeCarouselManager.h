#pragma once

#include "Core/Core.h"
#include "Core/Widgets/MainMenuButton.h"
#include "Engine/Service.h"
#include "Offers/Carousel/FreeCarouselConfig.h"

#include <QPointer>

namespace Pelmora::FreeCarousel {

class FreeCarouselWindow;

// A trail of small gifts that is available for some days. They are claimed one after the other: for free, for an ad or
// for real money.
class FreeCarouselManager : public QObject, public Service<FreeCarouselManager>
{
    Q_OBJECT

public:
    FreeCarouselManager();

    void Initialize(); // starts the current trail, also if it replaces an old one
    bool IsAvailable() const { return m_config.has_value(); }
    const QList<FreeCarouselOfferData> &offers() const { return m_config->offers; }
    int currentItem() const; // the next gift to claim
    QString priceOf(const FreeCarouselOfferData &offer) const;
    QList<RewardItemData> giftSoldAs(const QString &catalogId) const; // empty if the product isn't sold here
    TimeSpan timeLeft() const;
    std::optional<TimeSpan> timeToNext() const;

    void OpenUI();
    void claim(); // claims the current gift

    const FreeCarouselSettings settings;

signals:
    void renewed();
    void struckOff();
    void itemsMoved(); // the next gift moves to the front
    void ticked();

private:
    void UpdateTimer();
    void Deinitialize();
    void showButton();
    void UnlockItem(const FreeCarouselOfferData &offer, const QString &asked = {});
    QString turn() const; // identifies the current gift and its trail; empty if none are left
    void strikeOff();     // marks the current gift as claimed
    void redeem(const QString &catalogId);
    void buy(const FreeCarouselOfferData &offer);
    void watchAd(const FreeCarouselOfferData &offer);

    std::optional<FreeCarouselConfig> m_config;
    DateTime m_deadline;
    std::optional<DateTime> m_nextStart;
    QPointer<MainMenuButton> m_button;
    QPointer<FreeCarouselWindow> m_window;
    bool m_asking = false; // an ad or a purchase is in progress
};

} // namespace Pelmora::FreeCarousel
