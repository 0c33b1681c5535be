#pragma once

#include "Core/Core.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QObject>
#include <QString>

#include <functional>

namespace Pelmora {

// Shows ads, and sees to it that they don't follow each other too closely. Every call answers once: true when a
// rewarded ad gave its reward or an interstitial was shown, false otherwise; at once when there is no ad to show.
class AdManager : public QObject, public Service<AdManager>
{
    Q_OBJECT

public:
    AdManager();

    using Answer = std::function<void(bool success)>;

    bool IsRewardedReady() const;
    void ShowRewarded(Answer callback, const QString &placement);
    void SendRvSuggestedEvent(const QString &placement); // a rewarded ad was offered there

    // The paced form shows one only when a level was finished since the last, and none to owners of the removal of ads.
    void ShowInterstitial(Answer callback, const QString &placement);
    void ShowInterstitialNonConditional(Answer callback, const QString &placement); // no pacing; owners still see none
    void IncrementLevelCount();
    void SpareBuyer(); // somebody has just paid: no such ad for some minutes

    // It leaves by itself while a popup is open. Its room stays, and is there before it has come: nothing moves under a
    // finger.
    void ShowBanner();
    void HideBanner();
    bool KeepsRoomForBanner() const { return m_isBannerWanted; }
    static inline bool hideBanner = false; // while set, the banner stays hidden

    bool OwnsRemoveAds() const;
    void RemoveAds();       // for ever
    void StopUnwantedAds(); // at the start of the game, for who owns the removal

signals:
    void bannerRoomChanged();

private:
    void wantBanner(bool isWanted);
    void makeWayForPopups();
    Task<> showBannerAgain();

    double m_sparedUntil = 0;
    bool m_isBannerWanted = false;
    TaskHandle m_return;
};

} // namespace Pelmora
