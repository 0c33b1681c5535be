/*
 * Keeps the one set of services that the whole program shares. It starts with the local ones and
 * can be replaced as a whole.
 */
#include "Platform/Services.h"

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
#include "Platform/Http.h"
#include "Platform/Leaderboards.h"
#include "Platform/Local/LocalServices.h"
#include "Platform/Notifications.h"
#include "Platform/Phone.h"
#include "Platform/PurchaseService.h"
#include "Platform/RemoteConfig.h"
#include "Platform/SocialEvents.h"

namespace Pelmora::Platform {

// Defaulted here because destroying a unique_ptr needs the complete class, and Services.h only
// declares the service classes. A new member therefore needs its header included above.
Services::Services() = default;
Services::Services(Services &&) noexcept = default;
Services &Services::operator=(Services &&) noexcept = default;
Services::~Services() = default;

Services &services()
{
    static auto *services = new Services(Local::makeServices()); // never deleted: still used while the program ends
    return *services;
}

void setServices(Services newServices)
{
    // Assigns into the existing object, so references to it stay valid. The old services are
    // destroyed, which leaves pointers to them dangling.
    services() = std::move(newServices);
}

} // namespace Pelmora::Platform
