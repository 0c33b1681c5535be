#pragma once

#include "Core/Core.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QObject>
#include <QString>

#include <functional>

namespace Pelmora {

// Shows ads. Every call is answered exactly once: true if a rewarded ad gave its reward or an interstitial ad was
// shown, otherwise false. If no ad is available, the answer is immediate.
class AdManager : public QObject, public Service<AdManager>
{
    Q_OBJECT

public:
    AdManager();

    using Answer = std::function<void(bool success)>;

    bool IsRewardedReady() const;
    void ShowRewarded(Answer callback, const QString &placement);
    void SendRvSuggestedEvent(const QString &placement); // call it when a rewarded ad was offered

    // Shows an ad if enough words were finished and enough time has passed since the last one, but none on the player's
    // first day, and never to players who bought the removal of ads.
    void ShowInterstitial(Answer callback, const QString &placement);
    // Without this pacing. Players who bought the removal of ads still see none.
    void ShowInterstitialNonConditional(Answer callback, const QString &placement);
    void IncrementLevelCount();
    void SpareBuyer(); // the player has just paid: no paced ads for some minutes

    // The banner is hidden while a popup is open. Its space stays reserved, even before it first appears, so that
    // nothing moves while the player taps.
    void ShowBanner();
    void HideBanner();
    bool KeepsRoomForBanner() const { return m_isBannerWanted; }
    static inline bool hideBanner = false; // keeps the banner hidden while set

    bool OwnsRemoveAds() const;
    void RemoveAds();       // permanently
    void StopUnwantedAds(); // at start-up, for players who bought the removal of ads

signals:
    void bannerRoomChanged();

private:
    void sparePlayer(double seconds); // no paced ads for that long
    void wantBanner(bool isWanted);
    void makeWayForPopups();
    Task<> showBannerAgain();

    double m_sparedUntil = 0;
    bool m_isBannerWanted = false;
    TaskHandle m_return;
};

} // namespace Pelmora
