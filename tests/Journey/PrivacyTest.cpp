/*
 * Plays the game as someone who refuses, allows or changes consent, then checks what the
 * analytics, ad and account services were told. The tests tap through the game while shared local
 * recorders collect events, personal data, ad consents and web requests, and takeReports() drains
 * three of these into readable lines. Because it drains, expectNothingSent() covers the stretch
 * since the previous check, so the order of the checks decides what they prove. The country served
 * at /json and the settings served at /v1/abtests steer whether the consent question appears, so
 * they are set before start().
 */
#include "Accounts/UserAccountManager.h"
#include "Classic/ClassicController.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Log.h"
#include "Journey/ClassicJourney.h"
#include "Journey/RandomGuess.h"
#include "MainMenu/MainMenuController.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Local/LocalAnalytics.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalWeb.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"
#include "Trellune/TrelluneManager.h"

#include <QDirIterator>

using namespace Pelmora;
using Platform::Local::adConsents;
using Platform::Local::network;
using Platform::Local::personalData;
using Platform::Local::recordedEvents;
using Platform::Local::web;
using Vantigo::VGUserConsent;

namespace {

class PrivacyJourney : public ClassicJourney
{
protected:
    // The recorders are shared, so they are emptied before each test. With DE as the country, a
    // normal start brings up the consent question; two tests replace it with NO to get straight to
    // the menu.
    PrivacyJourney()
    {
        web().pages["/json"].body = R"({"countryCode": "DE"})";
        recordedEvents().clear();
        personalData().clear();
        web().requests.clear();
        adConsents().clear();
    }
    ~PrivacyJourney() override { web() = {}; }

    // Flips the statistics answer rather than setting it: the first call turns it off, a second
    // one turns it on again. The consent question or the privacy page has to be open.
    void switchStatistics()
    {
        tap("consentChoose");
        tap("consent_analytics");
        tap("consentConfirm");
    }
    // Flips three answers that are expected to be on. After an earlier refusal it would switch
    // them back on.
    void refuseAll()
    {
        tap("consentChoose");
        for (const char *question : {"consent_ads", "consent_analytics", "consent_age"})
            tap(question);
        tap("consentConfirm");
    }
    void switchStatisticsInSettings()
    {
        tap("settings");
        tap("privacy");
        switchStatistics();
        closePopups();
    }
    void home()
    {
        GameManager::Instance()->LoadMainMenuScene();
        waitFor([] { return !board() && MainMenuController::Instance(); });
        Player::wait(4);
        closePopups();
    }
    void winWord()
    {
        waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
        Player::wait(2);
        if (sees("startLevel"))
            tap("startLevel");
        Player::wait(2);
        closePopups();
        // The word is copied before the guess, so the check on Attempts compares with what was
        // typed.
        const QString word = board()->CorrectWord;
        guess(word);
        EXPECT_TRUE(board()->Attempts.contains(word));
        claimLevels();
        home();
    }
    // Guesses at random until the given signal arrives, for at most 20 turns with 5 seconds of
    // waiting each. Winning or losing doesn't matter, just that the game ends.
    template<typename Signal>
    void playUntil(Signal gameOver)
    {
        // As the context object, listener ends the connection when the function returns. Otherwise
        // the manager would keep a lambda that refers to the dead isOver.
        QObject listener;
        bool isOver = false;
        QObject::connect(GameEventsManager::Instance(), gameOver, &listener, [&] { isOver = true; });
        Player::wait(8);
        // The fixed seed gives the same random sequence in each run, so a failure can be repeated.
        std::mt19937 random(1);
        for (int turn = 0; turn < 20 && !isOver; ++turn) {
            closePopups();
            guessAtRandom(random);
            Player::wait(5);
        }
        EXPECT_TRUE(isOver);
        home();
    }
    void watchAdAndBuy()
    {
        bool isRewarded = false;
        AdManager::Instance()->ShowRewarded([&](bool success) { isRewarded = success; }, "Hint");
        Player::wait(5);
        EXPECT_TRUE(isRewarded);
        EconomyManager::Instance()->BuyProduct("HC_S", {});
        tap("Collect");
        Player::wait(3);
        closePopups();
    }

    // The personal data sent since the last call, except reports to partners about the player's choice.
    static QStringList takeReports()
    {
        // std::exchange empties a recorder while its old content is walked through, so a second
        // call reports just what came later.
        QStringList reports;
        for (const auto &data : std::exchange(personalData(), {})) {
            // Consent is looked up now, when the reports are taken, not when the data was sent.
            // Take the reports before changing the answer if the earlier state matters.
            const bool isWanted = data.service == "Ads" && VGUserConsent::HasFullConsent(); // personalised ads
            // An empty value takes an identifier back, so it is no report.
            if (!isWanted && !data.parameters.value("value").toString().isEmpty())
                reports.append(data.service + ' ' + data.name);
        }
        for (const auto &request : std::exchange(web().requests, {})) {
            if (request.headers.value("x-device-id") == device().uniqueId.toUtf8())
                reports.append("Publisher DeviceId");
        }
        for (const auto &event : std::exchange(recordedEvents(), {})) {
            if (event.name != "MeasurementConsent" && event.name != "Sharing")
                reports.append(event.service + ' ' + event.name);
        }
        // Something sent three times appears once, so the list can't be used for counting.
        reports.removeDuplicates();
        return reports;
    }
    // Compares the joined text, so a failure prints the reports themselves, for example "Firebase
    // ad_impression, GameAnalytics purchase".
    static void expectNothingSent(const char *when) { EXPECT_EQ(takeReports().join(", ").toStdString(), "") << when; }
    // Logs a new error and looks for its text in the first CrashReport.txt found below the game's
    // folder. The running number keeps a report left by an earlier call from counting, and it is
    // mutable because the method is const. Without such a file the answer is false.
    bool isErrorReported() const
    {
        const QString error = QStringLiteral("error number %1").arg(++m_errors);
        logError(error);
        QDirIterator files(folder(), {"CrashReport.txt"}, QDir::Files, QDirIterator::Subdirectories);
        return files.hasNext() && readFile(files.next()).value_or(QByteArray()).contains(error.toUtf8());
    }

private:
    mutable int m_errors = 0;
};

} // namespace

TEST_F(PrivacyJourney, WhoRefusesStatisticsIsCountedNowhere)
{
    start();
    expectNothingSent("while the question is open");
    switchStatistics();
    Player::wait(3);
    tap("languageEN");
    Player::wait(1);
    saved<PlayerStatsDataHandler>().SavePlayerLevel(12);
    saved<TrelluneDataHandler>().SetHelpPopupOpened();
    Seltrane::SeltraneManager::Instance()->GameplayTutorialCompleted();
    Trellune::TrelluneManager::Instance()->TutorialCompleted();
    expectNothingSent("what waited for the answer");
    EXPECT_FALSE(isErrorReported());

    // Nothing is answered differently here, so the refusal has to come from what the first run
    // stored.
    start();
    closePopups();
    expectNothingSent("the next start");
    tap("daily5");
    winWord();
    expectNothingSent("daily");
    for (const char *mode : {"Endless", "NormalMode", "WordRun"}) {
        GameManager::Instance()->EnterMode(mode);
        winWord();
        expectNothingSent(mode);
    }
    openFriendsChallenge();
    Player::wait(6);
    closePopups();
    Player::type("TABLE\n");
    // Waits until the guess is on record, because leaving earlier could miss the reports that
    // belong to it.
    waitFor([] { return Scenes::instance().find<BaseGameController>()->Attempts.contains("TABLE"); });
    Player::wait(6);
    home();
    expectNothingSent("a friend's challenge");

    Trellune::TrelluneManager::Instance()->ForceInitialize();
    Trellune::TrelluneManager::Instance()->LoadLandingPageScene();
    waitFor([this] { return sees("trellunePlay"); });
    Player::wait(2);
    tap("trellunePlay");
    playUntil(&GameEventsManager::OnTrelluneGameOver);
    auto &letterBoard = *Seltrane::SeltraneManager::Instance();
    letterBoard.ForceInitialize();
    letterBoard.LoadGameplayScene(letterBoard.CurrentConfig()->levels.first());
    playUntil(&GameEventsManager::OnSeltraneGameOver);
    expectNothingSent("the event games");

    tap("tab_shop");
    Player::wait(5);
    watchAdAndBuy();
    expectNothingSent("the shop");
    EXPECT_FALSE(isErrorReported());
}

TEST_F(PrivacyJourney, WhoRefusesEverythingIsNamedNowhere)
{
    // These requests fail during the start, so an error report written before the answer would
    // show up in the checks that follow.
    for (const char *request : {"CloudSave.loadAll", "CloudEconomy.getBalances", "Accounts.loadInfo"})
        network().failNext(request, {Platform::Failure::Kind::Service, "broken"});
    start();
    EXPECT_TRUE(sees("consentAgree"));
    EXPECT_FALSE(isErrorReported());
    Player::wait(10);
    expectNothingSent("while the question is open");
    refuseAll();
    Player::wait(3);
    tap("languageEN");
    for (int run = 0; run < 2; ++run) {
        Player::wait(1);
        closePopups();
        tap("daily5");
        winWord();
        EXPECT_FALSE(isErrorReported());
        expectNothingSent("in the game");
        start();
        Player::wait(3);
        expectNothingSent("while he is asked again");
        // No answer is tapped between choosing and confirming, so the earlier refusals must still
        // be selected for the later checks to hold.
        tap("consentChoose");
        tap("consentConfirm");
        Player::wait(1);
    }
    EXPECT_EQ(adConsents().values(), QList<bool>({false, false}));
}

TEST_F(PrivacyJourney, WhoRefusesLaterTakesHisNameBack)
{
    start();
    tap("consentAgree");
    Player::wait(3);
    tap("languageEN");
    Player::wait(1);
    // Later entries overwrite earlier ones, so the map holds the last value sent to each service.
    // Unlike takeReports(), it keeps empty values and leaves the recorder as it is.
    const auto named = [] { // by every service, eventually
        QMap<QString, QString> ids;
        for (const auto &data : std::as_const(personalData()))
            ids[data.service] = data.parameters.value("value").toString();
        return ids;
    };
    const QString player = UserAccountManager::Instance()->AuthId();
    EXPECT_EQ(named(), (QMap<QString, QString>{{"Ads", device().uniqueId}, {"Crashes", player}, {"Firebase", player}}));
    EXPECT_EQ(adConsents().values(), QList<bool>({true, true}));

    tap("settings");
    tap("privacy");
    // Empties the recorder, so a service appears in the next map only if it was sent an empty
    // value after the refusal.
    takeReports();
    refuseAll();
    EXPECT_EQ(named(), (QMap<QString, QString>{{"Ads", ""}, {"Crashes", ""}, {"Firebase", ""}}));
    EXPECT_EQ(adConsents().values(), QList<bool>({false, false}));
    closePopups();
    tap("daily5");
    winWord();
    EXPECT_FALSE(isErrorReported());
    expectNothingSent("after the refusal");
}

TEST_F(PrivacyJourney, AServiceThatIsSwitchedOffHearsNothing)
{
    web().pages["/json"].body = R"({"countryCode": "NO"})";
    startInMenu("English");
    const std::pair<const char *, const char *> Switches[] = {
        {"VGFirebase", "Firebase"}, {"VGGameAnalytics", "GameAnalytics"}, {"VGAdjust", "Attribution"},
        {"VGFacebook", "Social"},   {"VGRevenuecat", "Purchases"},        {"VGAnalytics", "Firebase"}};
    for (const auto &[remoteSwitch, service] : Switches) {
        SCOPED_TRACE(remoteSwitch);
        // service is captured by an initializer because C++17 doesn't let a lambda capture a
        // structured binding directly. The pattern ends in a space, so "^Firebase " matches the
        // service's whole name.
        const auto play = [&, service = service] {
            takeReports();
            start();
            Player::wait(3);
            closePopups();
            AnalyticsManager::Instance()->CompleteEndlessLevelEvent("English", 1, 3);
            watchAdAndBuy();
            return takeReports().filter(QRegularExpression('^' + QString(service) + ' ')).join(", ").toStdString();
        };
        // An empty list undoes the previous switch. The reports expected from this round prove
        // that the service does speak, so the silence in the next round comes from the switch.
        web().pages["/v1/abtests"].body = "[]";
        start();
        EXPECT_NE(play(), "");
        // For VGFirebase, the params become {"VGFirebase":0}. play() starts the game once more, so
        // its reports come from the second start with these settings.
        web().pages["/v1/abtests"].body =
            QByteArray(R"([{"type":"CONFIG","name":"off","params":{")") + remoteSwitch + R"(":0}}])";
        start();
        EXPECT_EQ(play(), "");
    }
}

TEST_F(PrivacyJourney, TheFirstLessonsAreNotCountedEither)
{
    knowsTheGame = false;
    start();
    switchStatistics();
    Player::wait(3);
    tap("languageEN");
    Player::wait(6);
    EXPECT_TRUE(Scenes::instance().find<BaseGameController>());
    std::mt19937 random(1);
    for (int turn = 0; turn < 6; ++turn) {
        guessAtRandom(random);
        Player::wait(3);
    }
    expectNothingSent("the first lessons");
}

TEST_F(PrivacyJourney, AChangeOfMindHoldsFromThatMoment)
{
    const auto expectEverybodyToHear = [this] {
        AnalyticsManager::Instance()->OnFTUEStepCompletedEvent("allowed");
        watchAdAndBuy();
        const QStringList reports = takeReports();
        for (const char *report : {"Cloud ftue_step_completed", "Firebase ad_impression", "GameAnalytics purchase",
                                   "Attribution purchase", "Attribution AdRevenue", "Social Purchase"})
            EXPECT_TRUE(reports.contains(report)) << report;
        EXPECT_TRUE(isErrorReported());
    };
    start();
    // Logged while the question is open, this event has to be kept back and sent once the player
    // agrees.
    AnalyticsManager::Instance()->LogCloudAnalyticsEvent("before_the_answer", {});
    tap("consentAgree");
    Player::wait(3);
    tap("languageEN");
    Player::wait(1);
    EXPECT_TRUE(takeReports().contains("Cloud before_the_answer"));
    expectEverybodyToHear();

    tap("settings");
    tap("privacy");
    takeReports();
    switchStatistics();
    closePopups();
    watchAdAndBuy();
    expectNothingSent("after the refusal");

    start();
    closePopups();
    // This event falls into the time of refusal. Allowing statistics later must not send it, in
    // contrast to before_the_answer, which came before any answer was given.
    AnalyticsManager::Instance()->OnPlayerOpenShopEvent();
    switchStatisticsInSettings();
    Player::wait(1);
    const QStringList reports = takeReports();
    for (const char *report : {"Attribution Start", "Purchases Configure"})
        EXPECT_TRUE(reports.contains(report)) << report;
    EXPECT_EQ(reports.filter("shop_opened").size(), 0) << "what was refused stays so";
    expectEverybodyToHear();
}

TEST_F(PrivacyJourney, ARefusalOutlastsSigningOut)
{
    web().pages["/json"].body = R"({"countryCode": "NO"})"; // a country in which the game wouldn't ask again
    startInMenu("English");
    switchStatisticsInSettings();
    takeReports();
    // The pointer turns null when the old manager is destroyed, which the wait below takes as the
    // sign that signing out has happened.
    const QPointer<UserAccountManager> before = UserAccountManager::Instance();
    // The manager is passed as a parameter, which the coroutine keeps in its own frame. A capture
    // would live in the temporary lambda and be gone when the coroutine resumes.
    startTask(before, [](UserAccountManager *accounts) -> Task<> { co_await accounts->ManualSignOut(); }(before));
    waitFor([&] { return !before; });
    Player::wait(6);
    EXPECT_FALSE(VGUserConsent::GdprStatus().AnalyticsAccepted);
    expectNothingSent("after signing out");
}

TEST_F(PrivacyJourney, WhoWasNeverAskedIsNamedNowhere)
{
    network().offline = true;
    startInMenu("English");
    Player::wait(5);
    network() = {};
    // Leaves a late question or a late identifier a minute to appear after the line is back.
    Player::wait(60);
    EXPECT_FALSE(sees("consentAgree"));
    EXPECT_TRUE(AdManager::Instance()->IsRewardedReady());
    tap("daily5");
    winWord();
    watchAdAndBuy();
    EXPECT_FALSE(isErrorReported());
    // Reads the recorder directly, since takeReports() passes over an Ads identifier while
    // HasFullConsent() holds.
    for (const auto &data : std::as_const(personalData()))
        EXPECT_EQ(data.parameters.value("value").toString(), "") << qPrintable(data.service + ' ' + data.name);
    EXPECT_FALSE(adConsents().values().contains(true));
}

TEST_F(PrivacyJourney, WhoWasNotFoundAtTheFirstStartIsAskedAtTheNext)
{
    // Putting this whole copy back later also undoes the changed status and delay.
    const auto germany = web().pages["/json"];
    const auto askBy = [](const QByteArray &provider) {
        web().pages["/v1/abtests"].body = R"([{"type":"CONFIG","name":"game","params":{"GdprType":)" + provider + "}}]";
    };
    const std::pair<const char *, std::function<void()>> troubles[] = {
        {"the lookup fails", [] { web().pages["/json"].status = 500; }},
        {"the lookup is slow", [] { web().pages["/json"].delay = 8; }},
        {"no line", [] { network().offline = true; }},
        {"nobody asks", [=] { askBy("1"); }},
    };
    for (const auto &[name, happen] : troubles) {
        SCOPED_TRACE(name);
        // A new folder for each case keeps the answers and settings saved in the case before out
        // of this one.
        const QTemporaryDir phone;
        otherFolder = phone.path();
        happen();
        start();
        Player::wait(5);
        EXPECT_FALSE(sees("consentAgree"));
        EXPECT_TRUE(VGUserConsent::HasFullConsent());

        network() = {};
        web().pages["/json"] = germany;
        askBy("0");
        start();
        EXPECT_TRUE(sees("consentAgree"));
        // phone deletes its folder at the end of the round, so the game is stopped first.
        stop();
    }
}
