#pragma once

#include "Core/Core.h"
#include "Core/Widgets/MainMenuButton.h"
#include "Engine/Service.h"
#include "Offers/Carousel/FreeCarouselConfig.h"

#include <QPointer>

namespace Pelmora::FreeCarousel {

class FreeCarouselWindow;

// A chain of small gifts for some days, claimed one after the other: for free, for an ad, and some for real money.
class FreeCarouselManager : public QObject, public Service<FreeCarouselManager>
{
    Q_OBJECT

public:
    FreeCarouselManager();

    void Initialize(); // takes up the one that runs now, also in place of an ended one
    bool IsAvailable() const { return m_config.has_value(); }
    const QList<FreeCarouselOfferData> &offers() const { return m_config->offers; }
    int currentItem() const; // the next to claim
    QString priceOf(const FreeCarouselOfferData &offer) const;
    QList<RewardItemData> giftSoldAs(const QString &catalogId) const; // nothing for a product of somebody else
    TimeSpan timeLeft() const;
    std::optional<TimeSpan> timeToNext() const;

    void OpenUI();
    void claim(); // the offer whose turn it is

    const FreeCarouselSettings settings;

signals:
    void renewed();
    void struckOff();
    void itemsMoved(); // the claimed offer makes room
    void ticked();

private:
    void UpdateTimer();
    void Deinitialize();
    void showButton();
    void UnlockItem(const FreeCarouselOfferData &offer, const QString &asked = {});
    QString turn() const; // which gift of which trail it is; empty: none is left
    void strikeOff();     // the offer whose turn it was
    void redeem(const QString &catalogId);
    void buy(const FreeCarouselOfferData &offer);
    void watchAd(const FreeCarouselOfferData &offer);

    std::optional<FreeCarouselConfig> m_config;
    DateTime m_deadline;
    std::optional<DateTime> m_nextStart;
    QPointer<MainMenuButton> m_button;
    QPointer<FreeCarouselWindow> m_window;
    bool m_asking = false; // an ad or a purchase runs
};

} // namespace Pelmora::FreeCarousel
