/*
 * Reads consent values from the shared preferences on Android and from the engine's preferences on
 * iOS; elsewhere they are empty. GetString does each read and logs it through the GDPR manager.
 */
#include "Modules/UserConsent/VGCMPReader.h"

#include "Engine/Preferences.h"
#include "Modules/Tools/AndroidSharedPreferences.h"
#include "Modules/Tools/CurrentPlatform.h"
#include "Modules/UserConsent/VGGDPRManager.h"

namespace Vantigo::inline UserConsent {

QString VGCMPReader::GetString(const QString &key)
{
    QString value = QStringLiteral("");
    if (CurrentPlatform::Is(Platform::Android))
        value = AndroidSharedPreferences::GetString(key, value);
    else if (CurrentPlatform::Is(Platform::IOS))
        value = Preferences::instance().getText(key, value);
    VGGDPRManager::Instance().Log(QStringLiteral("[VGCMPReader] %1: %2").arg(key, value));
    return value;
}

QString VGCMPReader::GetTCFString()
{
    // The results are dropped, because these calls serve the log lines that GetString writes.
    for (const auto read : {GetVendorConsents, GetVendorInterests, GetPurposeConsents, GetPurposeInterests,
                            GetPublisherConsent, GetPublisherInterests})
        read();
    return GetString(QStringLiteral("IABTCF_TCString"));
}

bool VGCMPReader::HasGenericConsent()
{
    // Ten leading ones are needed: "1111011111" or a shorter text fails, and later characters
    // don't matter.
    return GetPurposeConsents().startsWith(QString(10, u'1'));
}

} // namespace Vantigo::inline UserConsent
