#include "Modules/Tools/AppstoreHandler.h"

#include "Engine/FrameLoop.h"
#include "Engine/Log.h"
#include "Modules/Tools/CurrentPlatform.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

namespace Vantigo::inline Tools {

using Pelmora::Platform::services;

void AppstoreHandler::openAppInStore(const QString &appId) const
{
    if (CurrentPlatform::Is(Platform::Editor))
        return logInfo(QStringLiteral("AppstoreHandler:: Cannot open Appstore in Editor."));
    connect(&FrameLoop::instance(), &FrameLoop::resumed, this, &AppstoreHandler::appstoreClosed,
            Qt::SingleShotConnection);
    services().phone->openStorePage(appId);
}

void AppstoreHandler::openAppInStore() const
{
    openAppInStore(services().phone->appId());
}

void AppstoreHandler::appstoreClosed() const
{
    logInfo(QStringLiteral("AppstoreHandler:: Appstore closed."));
}

} // namespace Vantigo::inline Tools
