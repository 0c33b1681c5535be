#pragma once

#include "Core/Core.h"
#include "Core/Widgets/MainMenuButton.h"
#include "Engine/Service.h"
#include "Offers/Carousel/FreeCarouselConfig.h"

#include <QPointer>

namespace Pelmora::FreeCarousel {

class FreeCarouselWindow;

// A chain of small gifts for some days, claimed one after the other: for free, for an ad, and some for real money. A
// chain that begins later is taken up at the next start of the game.
class FreeCarouselManager : public QObject, public Service<FreeCarouselManager>
{
    Q_OBJECT

public:
    FreeCarouselManager();

    void Initialize();
    bool IsAvailable() const { return m_config.has_value(); }
    const QList<FreeCarouselOfferData> &offers() const { return m_config->offers; }
    int currentItem() const; // the next to claim
    QString priceOf(const FreeCarouselOfferData &offer) const;
    TimeSpan timeLeft() const;
    std::optional<TimeSpan> timeToNext() const;

    void OpenUI();
    void claim(); // the offer whose turn it is

    const FreeCarouselSettings settings;

signals:
    void itemsMoved(); // the claimed offer makes room
    void ticked();

private:
    void UpdateTimer();
    void Deinitialize();
    void showButton();
    bool UnlockItem(const FreeCarouselOfferData &offer);
    void redeem(const QString &catalogId);
    void watchAd();

    std::optional<FreeCarouselConfig> m_config;
    DateTime m_deadline;
    std::optional<DateTime> m_nextStart;
    QPointer<MainMenuButton> m_button;
    QPointer<FreeCarouselWindow> m_window;
    bool m_asking = false; // an ad or a purchase runs
};

} // namespace Pelmora::FreeCarousel
