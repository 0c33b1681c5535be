#pragma once

#include <memory>

// All outside services that the game uses. Include the header of each service that you call:
//
//     #include "Platform/CloudSave.h"
//     #include "Platform/Services.h"
//
//     const Answer<CloudItems> items = co_await Platform::services().cloudSave->loadAll();
namespace Pelmora::Platform {

class Accounts;
class AdQuality;
class Ads;
class Analytics;
class Attribution;
class Bidding;
class BillingStore;
class CloudEconomy;
class CloudSave;
class CloudSuite;
class ConsentPlatform;
class ContentDelivery;
class CrashReporter;
class FirebaseAnalytics;
class GameAnalytics;
class Http;
class Leaderboards;
class Notifications;
class Phone;
class PurchaseService;
class RemoteConfig;
class SocialEvents;

struct Services
{
    std::unique_ptr<Http> http;
    std::unique_ptr<Phone> phone;
    std::unique_ptr<RemoteConfig> remoteConfig;
    std::unique_ptr<CloudSuite> cloud;
    std::unique_ptr<Accounts> accounts;
    std::unique_ptr<CloudSave> cloudSave;
    std::unique_ptr<CloudEconomy> cloudEconomy;
    std::unique_ptr<Leaderboards> leaderboards;
    std::unique_ptr<ContentDelivery> content;
    std::unique_ptr<Analytics> cloudAnalytics;
    std::unique_ptr<FirebaseAnalytics> firebaseAnalytics;
    std::unique_ptr<GameAnalytics> gameAnalytics;
    std::unique_ptr<ConsentPlatform> consent;
    std::unique_ptr<Attribution> attribution;
    std::unique_ptr<SocialEvents> socialEvents;
    std::unique_ptr<CrashReporter> crashReporter;
    std::unique_ptr<Ads> ads;
    std::unique_ptr<Bidding> bidding;
    std::unique_ptr<AdQuality> adQuality;
    std::unique_ptr<BillingStore> billing;
    std::unique_ptr<PurchaseService> purchaseService;
    std::unique_ptr<Notifications> notifications;

    Services();
    Services(Services &&) noexcept;
    Services &operator=(Services &&) noexcept;
    ~Services();
};

// The local services, unless setServices() was called. Tests may also replace a single one.
Services &services();
void setServices(Services services); // first end everything that still waits for the old services

} // namespace Pelmora::Platform
