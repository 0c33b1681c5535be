#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/Monetization/VGAdType.h"
#include "Platform/Bidding.h"

#include <map>

namespace Vantigo::inline Monetization {

// The ids of the app and its ad slots at the ad network.
struct VGAmazonIds
{
    QString AppID;
    QString BannerSlotId;
    QString BannerSlotIdForTablet;
    QString InterSlotId;
    QString InterVideoSlotId; // if set, used instead of InterSlotId
    QString RewardedVideoSlotId;
    QString MrecSlotId;
    FIELDS(AppID, BannerSlotId, BannerSlotIdForTablet, InterSlotId, InterVideoSlotId, RewardedVideoSlotId, MrecSlotId)
};

struct VGAmazonSettings : VGModuleSettingsAbstract<VGAmazonSettings>
{
    VGAmazonIds ios;
    VGAmazonIds android;
    VGAmazonIds fireOS;
    bool enableTesting = false;
    bool enableLogging = false;
    bool useGeoLocation = false;
    MODULE_SETTINGS(ios, android, fireOS, enableTesting, enableLogging, useGeoLocation)

    const VGAmazonIds &ids() const; // for the store that this build is for
    Pelmora::Platform::BidRequest BannerSlot() const;
};

// Asks an ad network for a bid before VGMax loads the first ad of a format, so that the bid competes with the others.
class VGAmazonWithMax : public VGModuleAbstract<VGAmazonWithMax, VGModuleCallbacks, VGAmazonSettings>
{
public:
    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("Amazon"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGAmazonWithMax"); }

protected:
    void InitializeCallbacks() override;
    void InitializeModule() override;
    void ClearInitialization() override;

private:
    struct Offer;

    Task<> CheckInitialization();
    void InitializeAds();
    void load(const Offer &offer);
    Task<> loadWithBid(QString unit, Offer offer);
    Task<> takeBid(QString unit, Offer offer);
    void shareConsent() const;

    std::vector<Subscription> m_subscriptions;
    std::map<VGAdType, TaskHandle> m_requests; // the latest one of each format
    std::map<VGAdType, TaskHandle> m_bids;
    bool m_asksForBids = false;
};

} // namespace Vantigo::inline Monetization
