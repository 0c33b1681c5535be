#include "Modules/Tools/AppstoreHandler.h"

#include "Engine/Log.h"
#include "Modules/Tools/CurrentPlatform.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

namespace Vantigo::inline Tools {

using Pelmora::Platform::services;

void AppstoreHandler::openAppInStore(const QString &appId) const
{
    if (CurrentPlatform::Is(Platform::Editor))
        logInfo(QStringLiteral("AppstoreHandler:: Cannot open Appstore in Editor."));
    else
        services().phone->openStorePage(appId);
}

void AppstoreHandler::openAppInStore() const
{
    openAppInStore(services().phone->appId());
}

} // namespace Vantigo::inline Tools
