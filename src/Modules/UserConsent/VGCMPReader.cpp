#include "Modules/UserConsent/VGCMPReader.h"

#include "Engine/Preferences.h"
#include "Modules/Tools/AndroidSharedPreferences.h"
#include "Modules/Tools/CurrentPlatform.h"
#include "Modules/UserConsent/VGGDPRManager.h"

namespace Vantigo::inline UserConsent {

namespace {

// These names are defined by the consent standard.
const QString TCF_STRING = QStringLiteral("IABTCF_TCString");
const QString VENDOR_CONSENTS = QStringLiteral("IABTCF_VendorConsents");
const QString VENDOR_INTERESTS = QStringLiteral("IABTCF_VendorLegitimateInterests");
const QString PURPOSE_CONSENTS = QStringLiteral("IABTCF_PurposeConsents");
const QString PURPOSE_INTERESTS = QStringLiteral("IABTCF_PurposeLegitimateInterests");
const QString PUBLISHER_CONSENT = QStringLiteral("IABTCF_PublisherConsent");
const QString PUBLISHER_INTERESTS = QStringLiteral("IABTCF_PublisherLegitimateInterests");

} // namespace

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
    for (const QString &key : {VENDOR_CONSENTS, VENDOR_INTERESTS, PURPOSE_CONSENTS, PURPOSE_INTERESTS,
                               PUBLISHER_CONSENT, PUBLISHER_INTERESTS})
        GetString(key);
    return GetString(TCF_STRING);
}

bool VGCMPReader::HasGenericConsent()
{
    return GetString(PURPOSE_CONSENTS).startsWith(QString(10, u'1'));
}

} // namespace Vantigo::inline UserConsent
