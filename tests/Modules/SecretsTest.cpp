/*
 * Runs the game with all modules and searches the log for values that mustn't be there.
 * hideSecrets() plants recognisable keys, and open() starts the modules and gives them time to
 * send requests. The test does this with working servers, without a network and with failing
 * servers. These conditions are set before open(), so they have to outlast the restart in it.
 */
#include "Engine/Device.h"
#include "Modules/Core/VGMainSettings.h"
#include "Modules/MMP/VGMMP.h"
#include "Modules/ModuleTree.h"
#include "Modules/ModulesFixture.h"

using namespace Vantigo;
using Pelmora::Platform::Local::network;
using Pelmora::Platform::Local::web;

namespace {

// Starts the game with all modules, and checks everything that is logged.
class SecretsTest : public ModulesFixture
{
protected:
    // Sets unique values that can be found in the log.
    void hideSecrets()
    {
        device().uniqueId = QStringLiteral("hidden-device");
        VGMainSettings &settings = *VGMainSettings::settings();
        settings.ApiKey = secrets[0];
        settings.SigningKey = secrets[1];
        settings.GeolocationKey = secrets[2];
    }
    void open()
    {
        restart();
        // After restart() but before createModules(), so that the modules start with these values.
        hideSecrets();
        createModules();
        wait(12);
        VGMMP::Callbacks().OnAttributionChanged.raise({.network = "Organic"});
        wait(12);
    }

    const QStringList secrets{"hidden-api-key", "hidden-signing-key", "hidden-place-key"};
};

TEST_F(SecretsTest, AreNeverLogged)
{
    const auto expectNone = [this](const char *when) {
        // An empty log would pass the search below, so there must be enough lines and a masked
        // header among them.
        EXPECT_GT(log.size(), 20) << when;
        EXPECT_GE(linesWith("Authorization: ***"), 1) << when;
        QStringList hidden = secrets;
        for (const auto &request : web().requests) {
            for (const char *header : {"authorization", "x-device-id"}) {
                // The last word of an authorization header is the token of that request, which
                // mustn't be logged either.
                if (request.headers.contains(header))
                    hidden.append(QString::fromUtf8(request.headers.value(header).split(' ').last()));
            }
        }
        for (const QString &secret : hidden)
            EXPECT_EQ(linesWith(secret), 0) << when << ": " << qPrintable(log.filter(secret).value(0));
    };
    open();
    expectNone("all is well");
    network().offline = true;
    open();
    expectNone("offline");
    network() = {};
    for (auto &page : web().pages)
        page.second.status = 500;
    open();
    expectNone("every server fails");
}

} // namespace
