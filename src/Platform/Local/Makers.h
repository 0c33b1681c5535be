/*
 * Declares functions that create the local services, so that makeServices() needs to know only the
 * interfaces and not the classes behind them. Each returns its service as a unique_ptr, which the
 * caller then owns. The parameters show what a service depends on: a session for those that work
 * with the signed-in player, a folder for those that are given a place on disk, and a name for the
 * analytics.
 */
#pragma once

#include "Platform/Accounts.h"
#include "Platform/AdQuality.h"
#include "Platform/Ads.h"
#include "Platform/Analytics.h"
#include "Platform/Attribution.h"
#include "Platform/Bidding.h"
#include "Platform/BillingStore.h"
#include "Platform/CloudEconomy.h"
#include "Platform/CloudSave.h"
#include "Platform/CloudSuite.h"
#include "Platform/ConsentPlatform.h"
#include "Platform/ContentDelivery.h"
#include "Platform/CrashReporter.h"
#include "Platform/FirebaseAnalytics.h"
#include "Platform/GameAnalytics.h"
#include "Platform/Leaderboards.h"
#include "Platform/Local/LocalSession.h"
#include "Platform/Notifications.h"
#include "Platform/Phone.h"
#include "Platform/PurchaseService.h"
#include "Platform/RemoteConfig.h"
#include "Platform/SocialEvents.h"

#include <memory>

// Each local service is implemented in its own file. makeServices() puts them together.
namespace Pelmora::Platform::Local {

// The four makers with a session must get the same object: with separate ones, a player set in one
// would be unknown to the others.
std::unique_ptr<Accounts> makeAccounts(SharedSession session);
std::unique_ptr<CloudSave> makeCloudSave(SharedSession session);
std::unique_ptr<CloudEconomy> makeCloudEconomy(SharedSession session);
std::unique_ptr<Leaderboards> makeLeaderboards(SharedSession session);
std::unique_ptr<CloudSuite> makeCloudSuite();
// For the makers with a folder, makeServices() passes its root folder, not the accounts folder of
// the session.
std::unique_ptr<RemoteConfig> makeRemoteConfig(const QString &folder);
std::unique_ptr<ContentDelivery> makeContentDelivery(const QString &folder);
std::unique_ptr<BillingStore> makeBillingStore(const QString &folder);
std::unique_ptr<Notifications> makeNotifications(const QString &folder);
std::unique_ptr<CrashReporter> makeCrashReporter(const QString &folder);
std::unique_ptr<Analytics> makeAnalytics(const QString &service);
std::unique_ptr<FirebaseAnalytics> makeFirebaseAnalytics();
std::unique_ptr<GameAnalytics> makeGameAnalytics();
std::unique_ptr<Attribution> makeAttribution();
std::unique_ptr<SocialEvents> makeSocialEvents();
std::unique_ptr<ConsentPlatform> makeConsentPlatform(const QString &folder);
std::unique_ptr<Ads> makeAds();
std::unique_ptr<Bidding> makeBidding();
std::unique_ptr<AdQuality> makeAdQuality();
std::unique_ptr<PurchaseService> makePurchaseService();
std::unique_ptr<Phone> makePhone();

} // namespace Pelmora::Platform::Local
