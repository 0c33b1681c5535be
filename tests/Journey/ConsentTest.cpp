/*
 * Answers the privacy questions as a player in Germany and compares what the screen offers with
 * what VGUserConsent has stored. A further start() within a test is a new run on the same phone,
 * which shows whether an answer lasts and whether the question returns. The local web and network
 * stand in for the services, so the pages and failures set there decide which form appears and
 * what goes wrong. Most settings have to be in place before start().
 */
#include "Engine/FrameLoop.h"
#include "Engine/Texts.h"
#include "Journey/Journey.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalWeb.h"
#include "Support/ScreenReader.h"

#include <QLocale>

using namespace Pelmora;
using Platform::Local::web;
using Vantigo::VGUserConsent;

class ConsentJourney : public Journey
{
protected:
    // Set in the constructor because the country must be known by the first start().
    ConsentJourney() { web().pages["/json"].body = R"({"countryCode": "DE"})"; }
    // web() is shared, so the pages that a test has added are dropped before the next one.
    ~ConsentJourney() override { web() = {}; }
};

TEST_F(ConsentJourney, ThePlayerIsAskedAndMayThinkAgain)
{
    start();
    // The game stands still behind the question. Later checks expect 1 again once it is answered
    // or closed.
    EXPECT_EQ(FrameLoop::instance().timeScale(), 0);
    picture("consent");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_TRUE(sees("consentAgree")) << "only an answer closes it";
    tap("consentAgree");
    Player::wait(3);
    tap("languageEN");
    Player::wait(1);
    EXPECT_TRUE(VGUserConsent::HasFullConsent());

    tap("settings");
    tap("privacy");
    tap("consentChoose");
    // Flips a single switch. One refusal is enough to end full consent, even though the other
    // answer stays as it was.
    tap("consent_ads");
    picture("consent-switches");
    tap("consentConfirm");
    EXPECT_FALSE(VGUserConsent::HasFullConsent());
    EXPECT_EQ(FrameLoop::instance().timeScale(), 1);
    tap("privacy");
    tap("consentChoose");
    picture("consent-again");
    // Confirmed without touching a switch. The switches therefore have to open with the stored
    // answers, since defaults would be saved over the refusal here.
    tap("consentConfirm");
    EXPECT_FALSE(VGUserConsent::GdprStatus().TargetedAdvertisingAccepted) << "a look changes nothing";

    start();
    EXPECT_FALSE(VGUserConsent::HasFullConsent());
    EXPECT_TRUE(sees("consentAgree")) << "who refused is asked again";
    tap("consentAgree");
    start();
    EXPECT_TRUE(VGUserConsent::HasFullConsent());
    EXPECT_TRUE(sees("Daily word"));
}

TEST_F(ConsentJourney, AcceptingWhatWasRefusedEndsTheQuestions)
{
    start();
    tap("consentChoose");
    tap("consent_ads");
    tap("consentConfirm");
    start();
    tap("consentChoose");
    picture("consent-refused-before");
    // The switch opens as it was saved, which is off, so this tap turns it on. If it opened
    // switched on, the same tap would refuse again.
    tap("consent_ads");
    tap("consentConfirm");
    EXPECT_TRUE(VGUserConsent::HasFullConsent());
    start();
    EXPECT_FALSE(sees("consentAgree"));
}

TEST_F(ConsentJourney, WhoHearsTheSwitchesSavesWhatTheySay)
{
    start();
    ScreenReader::press(ScreenReader::find(text("consent_choose")));
    Player::wait(1);
    // Looks the switch up with each call, so the state is the present one and not that of an
    // element found earlier.
    const auto isOn = [](const char *key) { return ScreenReader::find(text(key))->state().checked; };
    // Screen readers may use either action on a switch, and each must flip it exactly once.
    for (const QString &action :
         {QAccessibleActionInterface::pressAction(), QAccessibleActionInterface::toggleAction()}) {
        for (const char *key : {"consent_ads", "consent_analytics"}) {
            const bool before = isOn(key);
            ScreenReader::press(ScreenReader::find(text(key)), action);
            EXPECT_NE(isOn(key), before) << key << qPrintable(action);
        }
    }
    // Both switches have been flipped twice and are back where they began. One more press on the
    // first makes them differ, so answers that were stored the wrong way round would be noticed
    // below.
    ScreenReader::press(ScreenReader::find(text("consent_ads")));
    const bool ads = isOn("consent_ads");
    const bool analytics = isOn("consent_analytics");
    EXPECT_NE(ads, analytics);
    Player::wait(0.5); // nobody hears the next button in less
    ScreenReader::press(ScreenReader::find(text("consent_confirm")));
    Player::wait(1);
    EXPECT_EQ(VGUserConsent::GdprStatus().TargetedAdvertisingAccepted, ads);
    EXPECT_EQ(VGUserConsent::GdprStatus().AnalyticsAccepted, analytics);
}

TEST_F(ConsentJourney, WhoOnlyLooksAtPrivacyDecidesNothing)
{
    start();
    tap("consentChoose");
    tap("consent_ads");
    tap("consentConfirm");
    Player::wait(3);
    tap("languageEN");
    Player::wait(1);
    const auto answers = VGUserConsent::GdprStatus();
    tap("settings");
    // The first round closes the question untouched, the second after a switch has been flipped
    // but not confirmed. Both must leave the stored answers alone.
    for (const bool choosesFirst : {false, true}) {
        tap("privacy");
        if (choosesFirst) {
            tap("consentChoose");
            tap("consent_analytics");
        }
        picture(choosesFirst ? "consent-closable-switches" : "consent-closable");
        // On the first start the back key does nothing, as an answer is needed. Opened from the
        // settings, the question can be closed, for there are answers already.
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        EXPECT_FALSE(sees("consentAgree") || sees("consentConfirm"));
        EXPECT_TRUE(sees("privacy")) << "the settings are still there";
        EXPECT_EQ(VGUserConsent::GdprStatus(), answers);
        EXPECT_EQ(FrameLoop::instance().timeScale(), 1);
    }
}

TEST_F(ConsentJourney, PrivacyLeadsToTheQuestionsOrIsNotThere)
{
    for (const char *part : {"VGCustomGDPR", "VGUserConsent", "VGCore"}) {
        SCOPED_TRACE(part);
        // Switches off one part per round, for example with {"VGCore":0} in the last one.
        web().pages["/v1/abtests"].body =
            QByteArray(R"([{"type":"CONFIG","name":"off","params":{")") + part + R"(":0}}])";
        start(); // still uses the old settings
        start();
        if (sees("consentAgree")) {
            tap("consentAgree");
            Player::wait(3);
        }
        if (sees("languageEN"))
            tap("languageEN");
        Player::wait(1);
        tap("settings");
        EXPECT_TRUE(sees("account"));
        // A missing button is a valid outcome. What must not happen is a button that leads
        // nowhere, which the check below would catch.
        if (!sees("privacy"))
            continue;
        tap("privacy");
        EXPECT_TRUE(sees("consentAgree"));
    }
}

TEST_F(ConsentJourney, APlatformThatCannotAskSaysSo)
{
    web().pages["/v1/abtests"].body = R"([{"type":"CONFIG","name":"platform","params":{"GdprType":2}}])";
    start();
    const Platform::Failure Broken{Platform::Failure::Kind::Service, "broken"};
    // Queued after start(), when the form on the screen has already been loaded, so the failure
    // hits the next load.
    Platform::Local::network().failNext("Consent.loadForm", Broken); // loaded for changing the choice later
    tap(text("consent_form_allow"));
    Player::wait(3);
    tap("languageEN");
    Player::wait(1);
    tap("settings");
    // With this failure added there is neither a form in store nor a way to get one, so the game
    // has to tell the player.
    Platform::Local::network().failNext("Consent.update", Broken);
    tap("privacy");
    Player::wait(1);
    EXPECT_TRUE(sees(text("consent_unavailable")));
    picture("consent-unavailable");
    // A form that can't be shown must not cost the player the consent given earlier.
    EXPECT_TRUE(VGUserConsent::HasFullConsent());
    tap("OK");
    // Each failure was queued for one call and is used up by now, so the second try reaches the
    // form.
    tap("privacy");
    Player::wait(1);
    EXPECT_TRUE(sees(text("consent_form_allow")));
}

// Offline, the game's own popup takes the place of the platform's form.
TEST_F(ConsentJourney, ARefusalInTheSettingsOutlastsAnOlderConsentOfThePlatform)
{
    web().pages["/v1/abtests"].body = R"([{"type":"CONFIG","name":"platform","params":{"GdprType":2}}])";
    start();
    tap(text("consent_form_allow"));
    Player::wait(3);
    tap("languageEN");
    Player::wait(1);
    // Goes offline before the start, so this run has to rely on the stored consent and on the
    // game's own popup.
    Platform::Local::network().offline = true;
    start();
    EXPECT_TRUE(VGUserConsent::HasFullConsent());
    tap("settings");
    tap("privacy");
    tap("consentChoose");
    tap("consent_ads");
    tap("consentConfirm");
    Platform::Local::network().offline = false;
    // Both runs are online, where the platform still holds the older consent. The second shows
    // that the first hasn't quietly put it back in place of the refusal.
    for (int run = 0; run < 2; ++run) {
        start();
        EXPECT_FALSE(VGUserConsent::HasFullConsent());
    }
    tap("settings");
    tap("privacy");
    // This consent is given after the refusal, so now the platform's answer has to win, and to
    // last through another start.
    tap(text("consent_form_allow"));
    Player::wait(1);
    EXPECT_TRUE(VGUserConsent::HasFullConsent()) << "the player has changed their mind";
    start();
    EXPECT_TRUE(VGUserConsent::HasFullConsent());
}

TEST_F(ConsentJourney, ItSpeaksThePhonesLanguage)
{
    for (const char *region : {"de_DE", "ar_EG", "ko_KR"}) {
        // The question comes before the player can choose a language, so the phone's locale has to
        // decide. It is set before start() for that reason.
        QLocale::setDefault(QLocale(QString::fromLatin1(region)));
        windowSize = {1080, 2400};
        start();
        pictureOfWords(QStringLiteral("consent-") + region);
        tap("consentChoose");
        pictureOfWords(QStringLiteral("consent-switches-") + region);
    }
}
