/*
 * Reports sign-ins and sign-outs to two analytics services under the same event names and with the
 * same values. The event functions build a list of name and value pairs, and one helper copies it
 * into the container that each service takes, so a new field has to be added in one place.
 */
#include "Accounts/UserAccountAnalytics.h"

#include "Modules/Analytics/VGAnalytics.h"
#include "Shell/AnalyticsManager.h"

namespace Pelmora::UserAccountAnalytics {

static void send(const QString &event, const QList<std::pair<QString, QString>> &fields)
{
    QVariantMap parameters;
    Vantigo::CustomFields customFields;
    for (const auto &[name, value] : fields) {
        parameters.insert(name, value);
        customFields.insert(name, value);
    }
    AnalyticsManager::Instance()->LogCloudAnalyticsEvent(event, parameters);
    Vantigo::VGAnalytics::NewDesignEvent(event, customFields);
}

void SignInEvent(const QString &type, const QString &provider, const QString &sync, const QString &errorMessage)
{
    // Optional fields are sent as "N/A" instead of blank. A link that succeeds has neither a sync
    // choice nor an error, so both fields become "N/A".
    const auto orNone = [](const QString &text) { return text.isEmpty() ? QStringLiteral("N/A") : text; };
    send(QStringLiteral("auth_sign_in"), {{QStringLiteral("type"), type},
                                          {QStringLiteral("provider"), provider},
                                          {QStringLiteral("platform"), GetPlatform()},
                                          {QStringLiteral("sync"), orNone(sync)},
                                          {QStringLiteral("error"), orNone(errorMessage)}});
}

void SignOutEvent(const QString &type)
{
    send(QStringLiteral("auth_sign_out"),
         {{QStringLiteral("type"), type}, {QStringLiteral("platform"), GetPlatform()}});
}

// Chosen when compiling, so a desktop build reports "UNKNOWN".
QString GetPlatform()
{
#if defined(Q_OS_IOS)
    return QStringLiteral("IOS");
#elif defined(Q_OS_ANDROID)
    return QStringLiteral("ANDROID");
#else
    return QStringLiteral("UNKNOWN");
#endif
}

} // namespace Pelmora::UserAccountAnalytics
