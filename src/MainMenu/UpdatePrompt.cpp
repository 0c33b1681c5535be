#include "MainMenu/UpdatePrompt.h"

#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "Shell/Notices/NoticePopup.h"
#include "Shell/RemoteConfigManager.h"

#include <QVersionNumber>

namespace Pelmora {

namespace {

constexpr TextSetting LatestVersion{"latest_version"};

} // namespace

bool isNewerVersion(const QString &published, const QString &running)
{
    return QVersionNumber::fromString(published) > QVersionNumber::fromString(running);
}

bool showUpdatePrompt()
{
    static QString lastShown;
    const QString published = LatestVersion();
    if (published == lastShown || !isNewerVersion(published, Platform::services().phone->appVersion()))
        return false;
    lastShown = published;
    showNotice({"UI/gift", "update_title", "update_message", "update_now", "later"},
               [] { Platform::services().phone->openUrl(RemoteConfigManager::ShareLink()); });
    return true;
}

} // namespace Pelmora
