#include "Accounts/UserAccountManager.h"
#include "Classic/ClassicController.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Economy/EconomyManager.h"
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
using Platform::Local::network;
using Platform::Local::recordedEvents;
using Platform::Local::web;
using Vantigo::VGUserConsent;

namespace {

class PrivacyJourney : public ClassicJourney
{
protected:
    PrivacyJourney()
    {
        web().pages["/json"].body = R"({"countryCode": "DE"})";
        recordedEvents().clear();
    }
    ~PrivacyJourney() override { web() = {}; }

    void switchStatistics()
    {
        tap("consentChoose");
        tap("consent_analytics");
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
        const QString word = board()->CorrectWord;
        guess(word);
        EXPECT_TRUE(board()->Attempts.contains(word));
        claimLevels();
        home();
    }
    template<typename Signal>
    void playUntil(Signal gameOver)
    {
        QObject listener;
        bool isOver = false;
        QObject::connect(GameEventsManager::Instance(), gameOver, &listener, [&] { isOver = true; });
        Player::wait(8);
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

    // What has left the game since the last look, but for the word to the partners what the player has chosen.
    static QStringList takeReports()
    {
        QStringList reports;
        for (const auto &event : std::exchange(recordedEvents(), {})) {
            if (event.name != "MeasurementConsent" && event.name != "Sharing")
                reports.append(event.service + ' ' + event.name);
        }
        reports.removeDuplicates();
        return reports;
    }
    static void expectNothingSent(const char *when) { EXPECT_EQ(takeReports().join(", ").toStdString(), "") << when; }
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
    SaveDataManager::Instance()->PlayerStatsDataHandler->SavePlayerLevel(12);
    SaveDataManager::Instance()->TrelluneDataHandler->SetHelpPopupOpened();
    Seltrane::SeltraneManager::Instance()->GameplayTutorialCompleted();
    Trellune::TrelluneManager::Instance()->TutorialCompleted();
    expectNothingSent("what waited for the answer");
    EXPECT_FALSE(isErrorReported());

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
    AnalyticsManager::Instance()->LogCloudAnalyticsEvent("before_the_answer", {});
    tap("consentAgree");
    Player::wait(3);
    tap("languageEN");
    Player::wait(1);
    EXPECT_TRUE(takeReports().contains("Cloud before_the_answer"));
    expectEverybodyToHear();

    tap("settings");
    tap("privacy");
    recordedEvents().clear();
    switchStatistics();
    closePopups();
    watchAdAndBuy();
    expectNothingSent("after the refusal");

    start();
    closePopups();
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
    web().pages["/json"].body = R"({"countryCode": "NO"})"; // where nobody would be asked again
    startInMenu("English");
    switchStatisticsInSettings();
    recordedEvents().clear();
    const QPointer<UserAccountManager> before = UserAccountManager::Instance();
    startTask(before, [](UserAccountManager *accounts) -> Task<> { co_await accounts->ManualSignOut(); }(before));
    waitFor([&] { return !before; });
    Player::wait(6);
    EXPECT_FALSE(VGUserConsent::GdprStatus().AnalyticsAccepted);
    expectNothingSent("after signing out");
}

TEST_F(PrivacyJourney, WhoWasNotFoundAtTheFirstStartIsAskedAtTheNext)
{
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
        stop();
    }
}
