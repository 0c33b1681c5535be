#include "Platform/Services.h"

#include "Platform/Accounts.h"
#include "Platform/Ads.h"
#include "Platform/Analytics.h"
#include "Platform/BillingStore.h"
#include "Platform/CloudEconomy.h"
#include "Platform/CloudSave.h"
#include "Platform/CloudSuite.h"
#include "Platform/ContentDelivery.h"
#include "Platform/CrashReporter.h"
#include "Platform/Local/LocalServices.h"
#include "Platform/Notifications.h"
#include "Platform/Phone.h"
#include "Platform/RemoteConfig.h"

#include <optional>

namespace Pelmora::Platform {

namespace {

std::optional<Services> current;

}

Services::Services() = default;
Services::Services(Services &&) noexcept = default;
Services &Services::operator=(Services &&) noexcept = default;
Services::~Services() = default;

Services &services()
{
    if (!current)
        current = Local::makeServices();
    return *current;
}

void setServices(Services services)
{
    current = std::move(services);
}

} // namespace Pelmora::Platform
