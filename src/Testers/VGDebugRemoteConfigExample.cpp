/*
 * Registers defaults for four keys, then checks what remote configuration returns and logs the
 * results. The checks of the fetched values run whenever values arrive and at the end of
 * ShowDiagnostic(), which a tester starts from the console.
 */
#include "Testers/VGDebugRemoteConfigExample.h"

#include "Engine/Log.h"
#include "Modules/Base/VGDebug.h"
#include "Modules/Core/VGMainSettings.h"
#include "Modules/RemoteConfig/VGOVRemoteConfig.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/UserConsent/VGGDPRManager.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

#include <QFile>

namespace Vantigo {

namespace {

void expect(const QString &key, int value)
{
    VGDebug::AssertionLog(VGRemoteConfig::GetIntValue(key) == value, QStringLiteral("Retrieving ") + key);
}

} // namespace

VGDebugRemoteConfigExample::VGDebugRemoteConfigExample()
{
    // The defaults of "Variable1" and "Test2" are 0, so the expected 100 and 200 can't come from
    // here and show that other values replaced them.
    for (const auto &[key, value] :
         {std::pair("AudioAds", 1), std::pair("InGameAds", 0), std::pair("Variable1", 0), std::pair("Test2", 0)})
        VGRemoteConfig::AddDefaultValue(key, value);
    VGRemoteConfig::Callbacks().OnInitialized.add(this, [](bool) { checkFetchedValues(); });
}

void VGDebugRemoteConfigExample::ShowDiagnostic()
{
    logInfo(QStringLiteral("************** Remote Config Initialization ****************"));
    const QString address =
        QStringLiteral("%1/v1/abtests/%2?first_opened=")
            .arg(VGMainSettings::settings()->ApiAddress, Pelmora::Platform::services().phone->appId());
    VGDebug::AssertionLog(QFile::exists(Cache::Path()), QStringLiteral("Cache file created"));
    // Only the start is compared; whatever follows "first_opened=" is left open.
    VGDebug::AssertionLog(VGOVRemoteConfig::Instance().RemoteConfigApiPath().startsWith(address),
                          QStringLiteral("Remote Config path"));
    expect(RC_GDPR_TYPE, 0);
    expect(RC_GDPR_DISPLAY, 0);
    // These two equal the defaults set in the constructor, so they hold as long as nothing
    // overrides them.
    expect("AudioAds", 1);
    expect("InGameAds", 0);
    checkFetchedValues();
}

void VGDebugRemoteConfigExample::checkFetchedValues()
{
    expect("Variable1", 100);
    expect("Test2", 200);
    for (const char *key : {"Variable1", "Test2"})
        logInfo(QStringLiteral("%1 = %2").arg(QLatin1String(key)).arg(VGRemoteConfig::GetIntValue(key)));
    logInfo(QStringLiteral("*************************************************"));
}

} // namespace Vantigo
