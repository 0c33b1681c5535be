/*
 * Builds the set of local services that the game runs on, each from its own maker function.
 * makeServices() first settles the folder for saved state, then a session for the accounts below
 * it, and hands both to the services that need them.
 */
#include "Platform/Local/LocalServices.h"

#include "Engine/Files.h"
#include "Platform/Local/LocalWeb.h"
#include "Platform/Local/Makers.h"

namespace Pelmora::Platform::Local {

Services makeServices(const QString &folder)
{
    const QString root = folder.isEmpty() ? dataDirectory() + QStringLiteral("/Services") : folder;
    // Accounts, cloud save, cloud economy and leaderboards get the same session object, so a
    // change of its player in one is seen by the others.
    const auto session = std::make_shared<Session>();
    session->folder = root + QStringLiteral("/Accounts");

    Services services;
    services.http = makeHttp();
    services.phone = makePhone();
    services.remoteConfig = makeRemoteConfig(root);
    services.cloud = makeCloudSuite();
    services.accounts = makeAccounts(session);
    services.cloudSave = makeCloudSave(session);
    services.cloudEconomy = makeCloudEconomy(session);
    services.leaderboards = makeLeaderboards(session);
    services.content = makeContentDelivery(root);
    services.cloudAnalytics = makeAnalytics(QStringLiteral("Cloud"));
    services.firebaseAnalytics = makeFirebaseAnalytics();
    services.gameAnalytics = makeGameAnalytics();
    services.consent = makeConsentPlatform(root);
    services.attribution = makeAttribution();
    services.socialEvents = makeSocialEvents();
    services.crashReporter = makeCrashReporter(root);
    services.ads = makeAds();
    services.bidding = makeBidding();
    services.adQuality = makeAdQuality();
    services.billing = makeBillingStore(root);
    services.purchaseService = makePurchaseService();
    services.notifications = makeNotifications(root);
    return services;
}

} // namespace Pelmora::Platform::Local
