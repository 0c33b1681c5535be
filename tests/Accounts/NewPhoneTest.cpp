#include "Accounts/TwoPhones.h"
#include "Economy/OwedBundle.h"
#include "Engine/Stage.h"
#include "Platform/BillingStore.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Services.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/RouletteDataHandler.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <QPointer>

// A player with weeks of play signs in on a new phone.
using namespace Pelmora;
using Platform::Local::Manners;
using Platform::Local::network;

namespace {

class NewPhone : public TwoPhones
{
protected:
    ~NewPhone() override { FrameLoop::instance().useManualTime(m_begin); }

    static void passDay() { FrameLoop::instance().useManualTime(utcNow().addDays(1)); }

    static void beforeRestart(const std::function<void()> &act)
    {
        std::function<void(bool)> &restart = UserAccountManager::Instance()->Restart;
        restart = [act, goOn = restart](bool isWiped) {
            act();
            goOn(isWiped);
        };
    }

    // Everything saved, except what each phone notes about itself.
    using Progress = QMap<QString, QByteArray>;
    static Progress progressIn(const SaveTexts &texts)
    {
        Progress progress;
        for (const auto &[key, text] : texts) {
            QJsonObject record = QJsonDocument::fromJson(text).object();
            for (const char *ofPhone : {"deviceGuid", "allLinkedDeviceIDs", "LastPlayTime"})
                record.remove(QLatin1String(ofPhone));
            if (!key.startsWith(u"last_") && key != MainDataHandler::CloudSyncKey)
                progress.insert(key, QJsonDocument(record).toJson(QJsonDocument::Compact));
        }
        return progress;
    }
    static Progress progressHere()
    {
        SaveTexts texts;
        for (const SavedRecords &records : SaveDataManager::Instance()->GetAllDataFromHandlers()) {
            for (const auto &[key, record] : records)
                texts.insert(key, record.toJson());
        }
        return progressIn(texts);
    }
    static Task<> loadAccount() { co_await UserAccountManager::Instance()->LoadAccountData(); }
    static void reportPayment(const QString &productId)
    {
        const EconomyManager &economy = *EconomyManager::Instance();
        for (const Platform::RealMoneyPurchase &sold : economy.GetStoreProducts().RealMoneyPurchasables) {
            if (sold.id == productId)
                emit Platform::services().billing->transactionsChanged(
                    {{*economy.GetProductDataWithId(sold.googlePlayId),
                      Platform::BillingTransaction::State::Purchased,
                      {},
                      "in the last moment"}});
        }
    }

private:
    const DateTime m_begin = utcNow();
};

} // namespace

TEST_F(NewPhone, AsksWhichProgressOnlyIfThereIsSomethingToLose)
{
    pickUp(0);
    play(5);
    link();
    upload();
    const struct
    {
        const char *what;
        std::function<void()> have;
        bool isAsked;
    } cases[] = {
        {"nothing", [] {}, false},
        {"a guess",
         [this] {
             tap("daily5");
             Player::wait(5);
             Player::type("SLATE\n");
             Player::wait(3);
         },
         false},
        {"a finished word", [] { saved<EndlessDataHandler>().SetCurrentLevel("English", 2); }, true},
        {"a finished game of an event", [] { saved<MainDataHandler>().GameEnded(); }, true},
        {"a gift",
         [] {
             EconomyManager::Instance()->Give({"HINT_REVEAL_LETTER", 1}, Category::Cheat);
         },
         true},
        {"a gift that is owed",
         [] {
             OwedBundle("NewPhone", Category::Cheat).Owe({{"GEM", 10}});
         },
         true},
        {"a purchase without gems", [] { pay("SEASON_PASS"); }, true},
        {"a payment that the store hasn't reported yet",
         [] {
             network().beRude("BillingStore.buy", Manners::Silent);
             pay("HC_XXL");
         },
         true},
    };
    for (const auto &[what, have, isAsked] : cases) {
        SCOPED_TRACE(what);
        replace(1);
        pickUp(1);
        have();
        link();
        EXPECT_EQ(sees("keepLocal"), isAsked);
        Player::wait(12);
        if (!isAsked) {
            EXPECT_EQ(progress(), 5);
        }
    }
}

// The player leaves the first lesson and looks for their account.
TEST_F(NewPhone, ShowsTheAccountsProgressAfterSigningIn)
{
    pickUp(0);
    play(5);
    link();
    const QString shared = account();
    upload();
    stop();
    knowsTheGame = false;
    pickUp(1);
    for (int tries = 0; tries < 5 && !sees("settings"); ++tries) {
        Player::pressKey(Qt::Key_Back);
        Player::wait(3);
    }
    tap("settings");
    tap("account");
    tap("provider0");
    Player::wait(15);
    EXPECT_EQ(account(), shared);
    EXPECT_EQ(progress(), 5);
    picture("account-new-phone-signed-in");
}

TEST_F(NewPhone, ChangesNothingInTheProgressUntilTheRestart)
{
    pickUp(1);
    play(2);
    passDay(); // the prize wheel of this phone is due to start again
    pickUp(0);
    play(5);
    saved<EndlessDataHandler>().SetCurrentLevel("English", 60); // unlocks the wheel
    pickUp(0);
    Player::wait(5);
    saved<RouletteDataHandler>().AddSpinFreeUsedToday();
    link();
    upload();

    pickUp(1);
    link();
    ASSERT_TRUE(sees("useCloud"));
    const Progress there = progressIn(*SaveDataManager::Instance()->CloudSaveController->StoredRemoteData);
    network().latency = 20;
    beforeRestart([&] { EXPECT_EQ(progressHere(), there); });
    const QPointer<SaveDataManager> former = SaveDataManager::Instance();
    tap("useCloud");
    tap("Continue");
    waitFor([&] { return !former && SaveDataManager::Instance()->MainDataHandler; });
    EXPECT_EQ(progressHere(), there) << "after the restart";
    network() = {};
    Player::wait(12);
    EXPECT_EQ(progress(), 5);
    EXPECT_EQ(saved<RouletteDataHandler>().GetSpinsFreeUsedToday(), 1);
}

// The old phone uploaded it with a version of the game that didn't mark its uploads.
TEST_F(NewPhone, ContinuesWithEarlierProgressWithoutAConnection)
{
    pickUp(0);
    play(5);
    link();
    upload();
    startTask(UserAccountManager::Instance(), loadAccount());
    Player::wait(1);
    OrderedMap<QString, RawJson> earlier;
    for (const auto &[key, text] : *SaveDataManager::Instance()->CloudSaveController->StoredRemoteData) {
        if (key != MainDataHandler::CloudSyncKey)
            earlier.insert(key, {text});
    }
    const int before = gems();
    const QString cloudSave = m_cloud.path() + "/Accounts/" + account() + "/CloudSave.json";
    stop();
    ASSERT_TRUE(writeFile(cloudSave, toJson(earlier)));

    pickUp(1);
    UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(Provider::Facebook, true);
    waitFor([] { return progress() == 5; });
    network().offline = true; // before the upload
    Player::wait(60);
    ASSERT_EQ(progress(), 5);
    play(6);
    network().offline = false;
    pickUp(1);
    EXPECT_EQ(progress(), 6);

    play(7);
    for (int tries = 0; tries < 3; ++tries)
        network().failNext("CloudSave.forceSave", {Platform::Failure::Kind::Network, "cut"});
    upload();
    pickUp(1);
    EXPECT_EQ(progress(), 7);
    EXPECT_EQ(gems(), before);
}

TEST_F(NewPhone, KeepsAPaymentThatArrivesInTheLastMoment)
{
    constexpr int Paid = 8'250; // the first pack has a bonus
    pickUp(0);
    play(5);
    link();
    upload();
    const int before = gems();
    pickUp(1);
    play(2);
    link();
    beforeRestart([] { reportPayment("HC_XXL"); });
    choose("useCloud");
    Player::wait(10);
    upload();
    for (const int phone : {1, 0}) {
        pickUp(phone);
        Player::wait(10);
        EXPECT_EQ(progress(), 5);
        EXPECT_EQ(gems(), before + Paid) << "once, on phone " << phone;
    }
}

// The menu closes and opens again when the game restarts. On a slow connection, the ads start long after it.
TEST_F(NewPhone, HasNoBannerInTheMenuAfterARestart)
{
    bool hasBanner = false;
    const QObject listener;
    QObject::connect(&Platform::Local::Screen::instance(), &Platform::Local::Screen::bannerChanged, &listener,
                     [&](bool isShown) { hasBanner = isShown; });
    const auto expectNoBanner = [&] {
        EXPECT_EQ(Stage::instance().layer(Stage::Layer::Scenes)->height(), Stage::instance().height());
        EXPECT_FALSE(hasBanner);
    };
    pickUp(0);
    play(5);
    link();
    upload();
    passDay(); // there are no banners on the first day
    pickUp(1);
    network().latency = 3;
    takeOver();
    waitFor([] { return progress() == 5; });
    Player::wait(20);
    EXPECT_TRUE(Scenes::instance().isLoaded("MainMenuScene"));
    expectNoBanner();
    picture("account-new-phone-menu");

    UserAccountManager::Instance()->RestartApp(); // as after playing on the other phone
    Player::wait(40);
    expectNoBanner();

    GameManager::Instance()->LoadPlayerProfileScene(); // has a banner
    Player::wait(10);
    UserAccountManager::Instance()->UserAccountHandler->SignOut();
    waitFor([this] { return sees(language); });
    expectNoBanner();
}
