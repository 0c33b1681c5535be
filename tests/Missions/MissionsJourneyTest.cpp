/*
 * Plays the missions through the real screens: unlocking, claiming, the weekly chest, progress
 * banners and the hand that shows the way. The tests change the saved data directly, enter the
 * menu, then tap items and look at what stands on the stage. Screens that should show changed data
 * are entered after the change, which is why open() often follows complete(). Animations move on
 * during Player::wait(), so the length of a wait decides which moment of an animation is checked.
 */
#include "Journey/ClassicJourney.h"

#include "Core/GameEvents/MissionReport.h"
#include "Core/Popups/PopUpLayer.h"
#include "Daily/DailyWordController.h"
#include "Economy/Counters/CurrencyHandler.h"
#include "Economy/EconomyManager.h"
#include "Economy/Panels/RewardFlight.h"
#include "Engine/Stage.h"
#include "Missions/DailyMissionsManager.h"
#include "Missions/MissionClaims.h"
#include "Missions/MissionProgressNotification.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"

using namespace Pelmora;

class MissionsJourney : public ClassicJourney
{
protected:
    void startAtLevelTwo(const QString &language)
    {
        startInMenu(language);
        // Saved levels count from 0, so 1 is shown as level 2, which opens the missions.
        saves().SavePlayerLevel(1);
        open();
    }
    void open()
    {
        start();
        if (!sees("tab_home")) // an event is announced
            Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    }
    static PlayerStatsDataHandler &saves() { return saved<PlayerStatsDataHandler>(); }
    static QList<DailyMission> missions() { return saves().GetActiveDailyMissions(); }
    static void complete(int count)
    {
        for (int i = 0; i < count; ++i)
            MissionClaims::complete(i);
    }
    static int gems() { return EconomyManager::Instance()->GetBalance("GEM"); }
    // Scene coordinates make items of different layers and parents comparable.
    static QRectF placeOf(const QQuickItem *item) { return item->mapRectToScene(item->boundingRect()); }
    static QList<MissionProgressNotification *> banners()
    {
        auto all = Stage::instance().layer(Stage::Layer::Toasts)->findChildren<MissionProgressNotification *>();
        // A banner exists in the layer before it slides in and after it has left; those count as
        // absent.
        all.removeIf([](const QQuickItem *each) { return each->property("shown").toDouble() <= 0; });
        return all;
    }
    QStringList wordsUnder(const QQuickItem &notice) const
    {
        QStringList covered;
        const std::function<void(const QQuickItem *)> look = [&](const QQuickItem *item) {
            // A hidden item hides its children too, so the whole branch is skipped.
            if (!item->isVisible() || item->opacity() == 0)
                return;
            // Compares whole bounding rectangles, so a text counts as covered even if the notice
            // touches just its empty margin.
            if (item->inherits("QQuickText") && placeOf(item).intersects(placeOf(&notice)))
                covered.append(item->property("text").toString());
            std::ranges::for_each(item->childItems(), look);
        };
        look(Stage::instance().layer(Stage::Layer::Scenes));
        // Drops texts that lie under the notice but are not in sight anyway, for example because
        // something else covers them.
        covered.removeIf([this](const QString &text) { return text.isEmpty() || !sees(text); });
        return covered;
    }
    static void setMissions(const QList<AchievementType> &types, int target)
    {
        // The first active mission serves as the pattern for the rest, so at least one must exist.
        // Kind, target and progress are replaced; the reward stays the same for all.
        QList<DailyMission> all(types.size(), missions()[0]);
        for (int i = 0; i < types.size(); ++i) {
            all[i].requiredAchievement.AchievementType = types[i];
            all[i].requiredAchievement.Objectives = {target};
            all[i].CurrentValue = 0;
        }
        saves().SetActiveDailyMissions(all);
    }
};

TEST_F(MissionsJourney, LockedAtFirst)
{
    startInMenu("English");
    EXPECT_TRUE(sees("Level 2"));
    tap("tab_weeklyMissions");
    Player::wait(1);
    // The button of the home page is still in sight, so the tap did not open the locked tab.
    EXPECT_TRUE(sees("daily5"));
}

TEST_F(MissionsJourney, OpenWithALevelThatIsReachedInTheMenu)
{
    startInMenu("English");
    saves().SavePlayerXP(30); // the player left the results before the bar was full
    GameManager::Instance()->LoadMainMenuScene();
    // The experience was saved without a new level; the menu has to turn it into one after
    // loading.
    waitFor([] { return saves().GetPlayerLevel() == 1; });
    Player::wait(2);
    EXPECT_FALSE(sees("Level 2")) << "on the tab, and on the buttons of modes";
    tap("tab_weeklyMissions");
    Player::wait(1);
    EXPECT_FALSE(sees("daily5"));
}

TEST_F(MissionsJourney, FromTheFirstClaimToTheChest)
{
    startAtLevelTwo("English");
    complete(2);
    open();
    tap("tab_weeklyMissions");
    Player::wait(1);
    picture("missions");

    const int reward = missions()[0].MissionReward.RewardAmount;
    tap("mission0claim");
    Player::wait(3);
    // The player had no gems before, so the balance is the reward itself.
    EXPECT_EQ(gems(), reward);
    EXPECT_FALSE(MissionClaims::claim(0));
    picture("missions-claimed");

    // Completes and claims the whole list. The mission at 0 has been paid already, so its second
    // claim is refused and changes nothing.
    complete(int(missions().size()));
    for (int i = 0; i < missions().size(); ++i)
        MissionClaims::claim(i);
    Player::wait(8);
    picture("missions-done");
    EXPECT_TRUE(MissionClaims::week().isChestOpen());
    // Taken after the missions were paid, so that a rise can come just from the chest.
    const int before = gems();
    tap("weeklyChest");
    Player::wait(3);
    EXPECT_GT(gems(), before);
    EXPECT_FALSE(MissionClaims::claimChest()) << "once a week";
    picture("missions-chest");
}

TEST_F(MissionsJourney, ProgressIsToldOverAnyScreen)
{
    startAtLevelTwo("English");
    for (const AchievementType type : {AchievementType::CompleteYourFirstWord, AchievementType::CompleteXDailyWords})
        DailyMissionsManager::Instance()->OnDailyMissionCompleted(type, 1);
    Player::wait(1);
    picture("missions-progress");
    EXPECT_TRUE(sees("Solve your first word"));
    // Four seconds after the report the banner must have gone by itself.
    Player::wait(3);
    EXPECT_FALSE(sees("Solve your first word"));
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(6);
    picture("missions-hand");
}

TEST_F(MissionsJourney, BannersTellEachMissionOnceAndLeaveTheGemsFree)
{
    using enum AchievementType;
    startAtLevelTwo("English");
    // The target of 20 is far above the reports that follow, so no mission is completed here.
    setMissions({CompleteXDailyWords, PlayXLevelsInATotal, CompleteXWordrunLevel, PlayXMinutes}, 20);
    // A large balance makes the gem counter wide, which leaves the banners less room beside it.
    EconomyManager::Instance()->Give({"GEM", 25'000}, Category::Cheat);
    const QQuickItem *counter = findChildView<CurrencyHandler>(Stage::instance().layer(Stage::Layer::Scenes));
    for (const AchievementType type :
         {CompleteXDailyWords, CompleteXDailyWords, PlayXLevelsInATotal, CompleteXWordrunLevel, PlayXLevelsInATotal})
        reportMission(type);
    // Keeps the last value told for each name. Two reports of a kind end at 2, the single one at
    // 1, and the mission about minutes must not appear at all.
    QMap<QString, int> told;
    // Looks every tenth of a second for 130 seconds, so that overlaps during the sliding are
    // noticed too.
    for (int tenths = 0; tenths < 1300; ++tenths) { // minutes played also count meanwhile
        Player::wait(0.1);
        ASSERT_LE(banners().size(), 1);
        for (const QQuickItem *banner : banners()) {
            ASSERT_FALSE(placeOf(banner).intersects(placeOf(counter)));
            told[banner->property("name").toString()] = banner->property("value").toInt();
        }
    }
    const auto name = [](int place) { return DailyMissionsManager::Instance()->GetMissionName(missions()[place]); };
    EXPECT_EQ(told, (QMap<QString, int>{{name(0), 2}, {name(1), 2}, {name(2), 1}}));
}

TEST_F(MissionsJourney, AQuickPlayerIsToldOnce)
{
    startAtLevelTwo("English");
    setMissions({AchievementType::PlayXLevelsInATotal}, 20);
    reportMission(AchievementType::PlayXLevelsInATotal);
    // Waits until the banner has slid in fully, so that the mission counts as told before the
    // player leaves the menu.
    waitFor([] { return !banners().isEmpty() && banners()[0]->property("shown").toDouble() == 1; });
    Player::wait(0.2);
    GameManager::Instance()->EnterMode("Endless");
    waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
    // Watches the board for ten seconds, in which the banner must not come back after the change
    // of scene.
    for (int tenths = 0; tenths < 100; ++tenths) {
        Player::wait(0.1);
        if (IsPopupOpen())
            closePopups();
        ASSERT_TRUE(banners().isEmpty()) << "again after " << tenths / 10.0 << " s";
    }
}

// Uses the languages with the longest words, on a short and a tall phone: the notice covers a title, has room for all
// its words, and covers no others.
TEST_F(MissionsJourney, ANoticeCoversNothingOnAnyPage)
{
    using enum AchievementType;
    for (const int height : {1920, 2400}) {
        for (const char *language : {"Russian", "Arabic"}) {
            // Set before start(), so that the game opens in a window of this size.
            windowSize = {1080, height};
            start();
            startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
            Player::wait(1);
            saves().SavePlayerLevel(12);
            open();
            // More than one popup may lie over the tabs, so Back is pressed until they are in
            // sight.
            while (!sees("tab_home"))
                Player::pressKey(Qt::Key_Back), Player::wait(1);
            setMissions({PlayXLevelsInATotal}, 30);
            EconomyManager::Instance()->Give({"GEM", 1'250}, Category::Cheat);
            const auto tell = [&](const QString &page) {
                SCOPED_TRACE(qPrintable(QStringLiteral("%1 in %2 at %3").arg(page, language).arg(height)));
                setMissions({PlayXLevelsInATotal}, 30);
                // With the report that follows, the notice tells 12 of 30, so both numbers have
                // two digits.
                saves().SetActiveDailyMissionProgress(PlayXLevelsInATotal, 11);
                reportMission(PlayXLevelsInATotal);
                // A notice that is still sliding covers other places than one at rest, so its
                // place is compared after it has arrived.
                waitFor([] { return banners().size() == 1 && banners()[0]->property("shown").toDouble() == 1; });
                Player::wait(0.3);
                pictureOfWords(QStringLiteral("notice-%1-%2-%3").arg(page, language).arg(height));
                // Leaves just this lambda, before the first banner would be taken from an empty
                // list.
                ASSERT_FALSE(banners().isEmpty());
                // Joining the covered texts makes a failure name them.
                EXPECT_EQ(wordsUnder(*banners()[0]).join(u'|').toStdString(), "");
                waitFor([] { // the same notice is only shown again after a while
                    return !Stage::instance().layer(Stage::Layer::Toasts)->findChild<MissionProgressNotification *>();
                });
            };
            tell("home");
            for (const char *page : {"tab_weeklyMissions", "tab_shop"}) {
                tap(page);
                Player::wait(1);
                tell(page);
            }
            GameManager::Instance()->EnterMode("Endless");
            waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
            Player::wait(3);
            closePopups();
            tell("board");
        }
    }
}

TEST_F(MissionsJourney, ABannerLiesBelowAnAd)
{
    startAtLevelTwo("English");
    waitFor([] { return AdManager::Instance()->IsRewardedReady(); });
    AdManager::Instance()->ShowRewarded([](bool) {}, "SkipMission");
    reportMission(AchievementType::CompleteYourFirstWord);
    Player::wait(1.2);
    picture("missions-progress-ad");
    // The ad must still be open, or the next check would say nothing about what lies above what.
    ASSERT_TRUE(sees("closeAd"));
    EXPECT_FALSE(sees("Solve your first word"));
}

TEST_F(MissionsJourney, ClosingTheDailyStatisticsPointsTheWayAndHoldsNobody)
{
    startAtLevelTwo("English");
    enter("daily5");
    guess(board()->CorrectWord);
    Player::wait(1);
    picture("missions-progress-board");
    waitFor(hasResults);
    Player::wait(6);
    claimLevels();
    // Solving the word alone does not bring the hand; it comes after the statistics have been
    // closed.
    EXPECT_FALSE(sees("tutorialHand"));
    Scenes::instance().find<DailyWordController>()->ShowStatistics();
    Player::wait(2);
    Player::pressKey(Qt::Key_Back);
    Player::wait(2);
    picture("missions-lesson");
    ASSERT_TRUE(sees("tutorialHand"));
    // The origin of the hand is the point that must lie on the button.
    EXPECT_TRUE(placeOf(find("BackButton")).contains(find("tutorialHand")->mapToScene({})));
    // The hand is still in sight here, and the player goes elsewhere all the same: it must not
    // block the tap and must vanish.
    enter("Play 4 letters");
    EXPECT_EQ(board()->CorrectWord.size(), 4);
    EXPECT_FALSE(sees("tutorialHand"));
}

TEST_F(MissionsJourney, TheHandPointsAtTheMiddleOfItsTab)
{
    startAtLevelTwo("English");
    complete(1);
    for (const char *language : {"English", "Korean", "Japanese", "Arabic", "Russian"}) {
        SCOPED_TRACE(language);
        // The language is changed before the start, so that the menu is laid out with its words
        // from the beginning.
        startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
        start();
        Player::wait(2);
        closePopups();
        Player::wait(2);
        picture(QStringLiteral("missions-hand-") + language);
        ASSERT_TRUE(sees("tutorialHand"));
        const QRectF tab = placeOf(find("tab_weeklyMissions"));
        const QPointF away = find("tutorialHand")->mapToScene({}) - tab.center();
        // Near the middle on one axis is enough. On a tab 180 wide, 50 to the side passes at any
        // height; the hand fails when it is a third or more away both ways.
        EXPECT_TRUE(std::abs(away.x()) < tab.width() / 3 || std::abs(away.y()) < tab.height() / 3) << "at a corner";
    }
}

TEST_F(MissionsJourney, RowsLeaveOneByOneAfterTheLastClaim)
{
    startAtLevelTwo("English");
    complete(int(missions().size()));
    // Leaves out the mission at 0, so that claiming it later is the last claim and sets the rows
    // moving.
    for (int i = 1; i < missions().size(); ++i)
        MissionClaims::claim(i);
    open();
    tap("tab_weeklyMissions");
    Player::wait(1);
    // The rows are looked up before they leave, since they may not be found by name afterwards.
    // There must be at least four missions.
    const QList<QQuickItem *> rows{find("mission0"), find("mission1"), find("mission3")};
    MissionClaims::claim(0);
    Player::wait(0.3);
    picture("missions-leaving");
    // After 0.3 seconds the first row has shrunk to nothing, the second is on its way and the
    // fourth has not begun.
    EXPECT_EQ(rows[0]->scale(), 0);
    EXPECT_TRUE(rows[1]->scale() > 0 && rows[1]->scale() < 1);
    EXPECT_TRUE(rows[2]->scale() == 1 && rows[2]->isVisible());
    Player::wait(3);
    EXPECT_FALSE(rows[2]->isVisible());
}

TEST_F(MissionsJourney, TwoOfOneKindPayOnceEach)
{
    startAtLevelTwo("English");
    DailyMission mission = missions()[0];
    // Two equal missions can be told apart by their place alone, so this shows that a claim is
    // kept for the place and not for the kind.
    saves().SetActiveDailyMissions({mission, mission});
    complete(2);
    EXPECT_TRUE(MissionClaims::claim(1));
    EXPECT_FALSE(MissionClaims::claim(1));
    EXPECT_TRUE(MissionClaims::claim(0));
    // The week is complete with these two, so it goes by the missions in the list and not by a
    // fixed number.
    EXPECT_TRUE(MissionClaims::week().isComplete());
}

TEST_F(MissionsJourney, HintsFlyToTheHomeTab)
{
    startAtLevelTwo("English");
    DailyMission mission = missions()[0];
    mission.MissionReward = {MissionRewardType::HintBooster, 3};
    saves().SetActiveDailyMissions({mission, missions()[1]});
    complete(1);
    open();
    tap("tab_weeklyMissions");
    QQuickItem *home = find("tab_home");
    tap("mission0claim");
    // Hints fly to the home tab although the player is on the missions tab.
    EXPECT_EQ(RewardsHome::Find(), home);
    picture("missions-hints-fly");
    const auto flying = Stage::instance().layer(Stage::Layer::Popups)->findChildren<QQuickItem *>("flyingReward");
    ASSERT_FALSE(flying.isEmpty());
    const double start = flying.last()->y();
    Player::wait(0.7);
    // Scene y grows downwards, so a larger value means that the reward has sunk towards the tabs.
    EXPECT_GT(flying.last()->y(), start + 100) << "down to the tabs";
    Player::wait(4);
    tap("tab_home");
    tap("calendar");
    // Once the calendar lies over the tab, there is no target for rewards and the search gives
    // null.
    waitFor([] { return !RewardsHome::Find(); }); // it is covered
}

TEST_F(MissionsJourney, MissionsPictures)
{
    inEveryLook([&](const QString &look) {
        // Level and completed missions are set inside the lambda, so they are there in every look.
        saves().SavePlayerLevel(1);
        complete(3);
        open();
        tap("tab_weeklyMissions");
        Player::wait(1);
        pictureOfWords("missions" + look);
    });
}

TEST_F(MissionsJourney, AskForWordsThatTheLanguageHas)
{
    startAtLevelTwo("English");
    using Type = AchievementType;
    // Pairs a language with the kinds of missions that ask for word lengths it does not have.
    for (const auto &[language, missing] :
         {std::pair("Korean", QList{Type::CompleteXDailyWordsWith5Letter, Type::CompleteXDailyWordsWith6Letter,
                                    Type::CompleteXDailyWordsWith7Letter}),
          std::pair("Japanese", QList{Type::CompleteXDailyWordsWith6Letter, Type::CompleteXDailyWordsWith7Letter})}) {
        startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
        Player::wait(2);
        QList<DailyMission> drawn = missions();
        // One list could lack the forbidden kinds by chance, so twenty more are drawn and checked
        // with it.
        for (int week = 0; week < 20; ++week)
            drawn += DailyMissionsManager::Instance()->dailyMissionsData.InitializeMissions();
        for (const DailyMission &mission : std::as_const(drawn)) {
            const Type type = mission.requiredAchievement.AchievementType;
            EXPECT_FALSE(missing.contains(type)) << language << ' ' << int(type);
        }
    }
}
