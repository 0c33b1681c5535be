/*
 * Uses the profile as a player would, from names, avatars, badges and titles to statistics,
 * settings, linked accounts and web pages. The tests start in the menu, open the page with
 * openProfile(), tap and type, and compare the screen with the saved data, the gems and the
 * account. A new name is saved and charged at once while the account answers later, so several
 * tests are about undoing exactly one change when it refuses. The waits give answers and
 * animations time to arrive.
 */
#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Core/Core.h"
#include "Core/GameEvents/GameEventsManager.h"
#include "Core/GameEvents/GameResults.h"
#include "Economy/EconomyManager.h"
#include "Economy/RewardManager.h"
#include "Engine/Device.h"
#include "Journey/Journey.h"
#include "Platform/Accounts.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Profile/PlayerAvatarController.h"
#include "Profile/PlayerNameController.h"
#include "Profile/PlayerStatsController.h"
#include "Profile/ProfanityFilter.h"
#include "Profile/ProfileManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/FeedbackManager.h"
#include "Shell/GameManager.h"
#include "Shell/ShellSources.h"
#include "Support/KilledPlayer.h"

#include <algorithm>

#include <unistd.h>

using namespace Pelmora;

TEST(ProfanityFilter, KnowsBadWordsOnTheirOwnAndWhereTheyHide)
{
    // BigAssWolf is caught while BrassBand below passes, so looking for the letters alone wouldn't
    // do. Capitals, digits and underscores around a word don't hide it.
    for (const char *name : {"fuck", "xXfuckerXx", "BigAssWolf", "ass_123", "ASS", "Arschloch7", "хуйня", "Porra1",
                             "testadicazzo", "ビッチ", "변태 7", "씨발놈아"})
        EXPECT_TRUE(ProfanityFilter::ContainsBadWord(QString::fromUtf8(name))) << name;
    for (const char *name : {"BrassBand", "Cassandra", "Essex", "CleverOtter4711", "Léa", "Анна", "さくら", "민지", ""})
        EXPECT_FALSE(ProfanityFilter::ContainsBadWord(QString::fromUtf8(name))) << name;
}

namespace {

// Writes through the pointer once the account has answered, so the target has to outlive the task.
Task<> readAccountName(QString *name)
{
    const auto answer = co_await Platform::services().accounts->loadPlayerName();
    *name = answer.value;
}

class ProfileJourney : public Journey
{
protected:
    static PlayerStatsDataHandler &stats() { return saved<PlayerStatsDataHandler>(); }
    static int gems() { return EconomyManager::Instance()->GetBalance(CurrencyIds::GemsKey); }

    void openProfile()
    {
        tap(QStringLiteral("profileButton"));
        // The page already exists under the loading screen, which has to be gone before taps can
        // reach it.
        waitFor(
            [this] { return sees(QStringLiteral("editName")) && !GameManager::Instance()->loadingScreen->isActive(); });
    }
    // Sets the text directly instead of typing it. The field is expected to be named after its box
    // with Input at the end.
    void write(const QString &box, const QString &text) { find(box + "Input")->setProperty("text", text); }
    void rename(const QString &name) // on the open profile
    {
        tap("editName");
        write("playerName", name);
        tap("saveName");
        Player::wait(1);
    }
    // A member and not a local variable, because readAccountName() fills it some frames later.
    QString accountName;
    void closeCelebration()
    {
        tap(QStringLiteral("unlockClose"));
        Player::wait(1.5);
    }
};

} // namespace

TEST_F(ProfileJourney, NameIsFreeOnceAndCostsGemsLater)
{
    startInMenu("English");
    // The price depends on how often the name was changed before, so the count is read instead of
    // assumed to be 0.
    const int count = stats().GetPlayerNameChangeCount();
    openProfile();
    EconomyManager::Instance()->Give({CurrencyIds::GemsKey, 50}, Category::LevelComplete);
    const int before = gems();
    rename("Wordy");
    EXPECT_EQ(stats().GetPlayerName(), "Wordy");
    // The first change is free; from the second on it costs 10.
    EXPECT_EQ(gems(), count == 0 ? before : before - 10);
    const int later = gems();
    rename("Wordier");
    EXPECT_EQ(gems(), later - 10);
    EXPECT_TRUE(sees("Wordier"));

    tap("editName");
    picture("profile-name");
    for (const char *same : {"Wordier", "Wordier ", "  Wordier"}) { // phone keyboards add spaces by themselves
        write("playerName", same);
        tap("saveName");
    }
    // Two real changes were counted. The three attempts with the same name, give or take spaces,
    // cost nothing and count for nothing.
    EXPECT_EQ(stats().GetPlayerNameChangeCount(), count + 2);
    // Spaces at the ends are dropped and those inside shrink to one, so the game and the account
    // keep the same spelling.
    write("playerName", "Word  Smith ");
    tap("saveName");
    EXPECT_EQ(stats().GetPlayerName(), "Word Smith") << "as the account saves it";
}

TEST_F(ProfileJourney, BoardsHearOfANewNameThatTheAccountTook)
{
    startInMenu("English");
    QStringList heard;
    QObject::connect(GameEventsManager::Instance(), &GameEventsManager::OnPlayerNameChanged, GameManager::Instance(),
                     [&](const QString &name) { heard.append(name); });
    shellSources().openChangeNamePopup();
    waitFor([this] { return sees("changeName"); });
    // The hint appears while writing, before the player tries to save.
    write("changeName", "   ");
    EXPECT_TRUE(sees("Please enter a name"));
    picture("profile-change-name");
    // Tapping in spite of the hint must neither save the name nor announce it.
    tap("changeNameSave");
    write("changeName", "fuck you");
    EXPECT_TRUE(sees("Please choose another name"));
    tap("changeNameSave");
    EXPECT_TRUE(heard.isEmpty());
    write("changeName", "Léa");
    tap("changeNameSave");
    // The name is announced after the account has taken it, hence the wait instead of an immediate
    // check.
    waitFor([&] { return !heard.isEmpty(); });
    EXPECT_EQ(heard, QStringList("Léa"));
    EXPECT_FALSE(sees("changeName"));
    EXPECT_EQ(stats().GetPlayerNameChangeCount(), 0) << "the first change on the profile is still free";
}

TEST_F(ProfileJourney, ProfileAndBoardsJudgeANameAlike)
{
    // Puts the same names into either box. An empty refusal stands for an accepted name, so the
    // button has to be enabled exactly when there is no message.
    const auto judge = [this](const QString &box, const QString &save) {
        for (const auto &[name, refusal] : {std::pair("Smith", ""),
                                            {"김민준", ""},
                                            {"     ", "Please enter a name"},
                                            {"fuck you", "Please choose another name"}}) {
            write(box, name);
            Player::wait(0.2);
            EXPECT_EQ(find(save)->isEnabled(), !*refusal) << qPrintable(box) << ": " << name;
            EXPECT_TRUE(!*refusal || sees(refusal)) << qPrintable(box) << ": " << name;
        }
        picture("profile-refuses-" + box);
        // Closes the box so that the second round starts from the menu.
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    };
    startInMenu("English");
    shellSources().openChangeNamePopup();
    waitFor([this] { return sees("changeName"); });
    Player::wait(1);
    judge("changeName", "changeNameSave");
    openProfile();
    tap("editName");
    judge("playerName", "saveName");
}

TEST_F(ProfileJourney, ANameThatTheAccountRefusesCostsNothing)
{
    startInMenu("English");
    // Lets the start finish, so that the name read next is the one the player keeps.
    Player::wait(5);
    const QString first = stats().GetPlayerName();
    ASSERT_EQ(stats().GetPlayerNameChangeCount(), 0);
    EconomyManager::Instance()->Give({CurrencyIds::GemsKey, 50}, Category::LevelComplete);
    const int before = gems();
    openProfile();
    // Makes one coming update fail and lets later ones pass. It has to be called before the rename
    // it is meant for.
    const auto refuse = [] {
        Platform::Local::network().failNext("Accounts.updatePlayerName",
                                            {Platform::Failure::Kind::Validation, "not this one"});
    };
    const auto closeNotice = [this] {
        picture("profile-name-refused");
        tap("accept");
        Player::wait(1);
    };
    refuse();
    rename("Wordy");
    closeNotice();
    // The name had already been changed in the game, so the refusal has to bring the old one back.
    EXPECT_EQ(stats().GetPlayerName(), first);
    EXPECT_TRUE(sees(first));
    // The same name is taken this time, since the failure was used up.
    rename("Wordy");
    EXPECT_EQ(stats().GetPlayerName(), "Wordy");
    EXPECT_EQ(gems(), before) << "the first change is still free";
    refuse();
    rename("Wordier");
    closeNotice();
    EXPECT_EQ(stats().GetPlayerName(), "Wordy");
    // The 10 gems were paid on saving and have come back with the refusal.
    EXPECT_EQ(gems(), before);

    // With slow answers two changes overlap. The refusal of the first arrives when the second name
    // is already in use: it has to return 10 of the 20 gems, but mustn't put Wordy back over
    // Wordsmith.
    Platform::Local::network().latency = 10;
    refuse();
    rename("Wordiest");
    rename("Wordsmith"); // before the refusal arrives
    EXPECT_EQ(gems(), before - 20);
    // Long enough for both answers, one after the other.
    Player::wait(40);
    EXPECT_EQ(stats().GetPlayerName(), "Wordsmith");
    EXPECT_EQ(gems(), before - 10);
}

// Only the account knows that this name is too long.
TEST_F(ProfileJourney, ARefusedNameCostsNothingIfTheGameIsKilled)
{
    // What a refused name may not change, as text, so that one comparison covers the three and a
    // failure prints them.
    const auto has = [] {
        return QStringList{stats().GetPlayerName(), QString::number(stats().GetPlayerNameChangeCount()),
                           QString::number(gems())};
    };
    // The same test also runs in a second process, which takes this branch and is ended in the
    // middle of saving.
    if (isSecondPlayer()) {
        start();
        openProfile();
        tap("editName");
        // Calls the controller directly, so nothing in the input field can stop the long name
        // first.
        Scenes::instance().find<PlayerNameController>()->OnUpdatedName(QString(60, u'x'));
        Player::wait(5);
        // Leaves at once without destructors, so no orderly shutdown can save anything more. The
        // exit code tells the first process about failed checks.
        _exit(HasFailure());
    }
    startInMenu("English");
    Player::wait(5);
    ProfileManager::Instance()->TryUpdatePlayerName("Wordy", 0);
    EconomyManager::Instance()->Give({CurrencyIds::GemsKey, 50}, Category::LevelComplete);
    Player::wait(5);
    const QStringList before = has();
    // The first game is stopped before the second one runs, so that they don't work on the same
    // saved data at once.
    stop();
    // Each round lets the second player get to another write before it ends. This process then
    // starts from what is left and has to find the state from before, whether the change was half
    // saved, paid or already being undone.
    endSecondPlayerBeforeEachWrite([&](int write) {
        start();
        Player::wait(5);
        EXPECT_EQ(has(), before) << "killed before write " << write;
        stop();
    });
}

TEST_F(ProfileJourney, ANameGivenWithoutALineReachesTheAccountLater)
{
    startInMenu("English");
    Player::wait(5);
    Platform::Local::network().offline = true;
    openProfile();
    tap("editName");
    write("playerName", "Wordsmith");
    tap("saveName");
    Player::wait(2);
    // The restart proves that the name still to be sent was saved and not just waiting in memory.
    start();
    EXPECT_EQ(stats().GetPlayerName(), "Wordsmith");
    shellSources().openChangeNamePopup();
    Player::wait(1);
    EXPECT_EQ(find("changeName")->property("placeholder").toString(), "Wordsmith") << "there is one name";
    Platform::Local::network().offline = false;
    // Gives the game time to notice the connection and send the name by itself.
    Player::wait(90);
    startTask(GameManager::Instance(), readAccountName(&accountName));
    // The task has to finish before its result is compared.
    Player::wait(2);
    EXPECT_EQ(accountName, "Wordsmith");
}

TEST_F(ProfileJourney, WhoBeginsWithoutALineHasAProfileAndEarnsExperience)
{
    // Set before the start, so the player has never reached an account when the game is over.
    Platform::Local::network().offline = true;
    startInMenu("English");
    GameResults::instance().gameIsOver({.mode = GameMode::Daily, .didWin = true, .attempts = 3});
    EXPECT_GT(stats().GetPlayerXP(), 0);
    // Opening is the check here: it waits for the page, which must not depend on the account.
    openProfile();
}

TEST_F(ProfileJourney, AvatarsAreEarnedBoughtAndWorn)
{
    startInMenu("English");
    saved<EndlessDataHandler>().SetCurrentLevel("English", 40); // more than the ladybird requires
    // Just the price of avatar 31, which is bought below.
    EconomyManager::Instance()->Give({CurrencyIds::GemsKey, 50}, Category::LevelComplete);
    const int before = gems();
    openProfile();
    picture("profile-avatars");
    tap("avatar4");
    EXPECT_EQ(stats().GetPlayerAvatarID(), 4);

    tap("avatarType2");
    picture("profile-avatars-for-gems");
    tap("avatar31"); // locked: only its button does something
    EXPECT_EQ(stats().GetPlayerAvatarID(), 4);
    tap("avatar31Buy");
    EXPECT_EQ(gems(), before - 50);
    picture("profile-unlocked");
    closeCelebration();
    // Now that it is unlocked, the same tap that did nothing before puts it on.
    tap("avatar31");
    EXPECT_EQ(stats().GetPlayerAvatarID(), 31);
    // A bought avatar doesn't need to be claimed as well.
    EXPECT_FALSE(PlayerAvatarController::IsAnyAvatarUnclaimed(AvatarType::Collection));

    tap("avatarType1");
    picture("profile-avatars-special");
    ASSERT_TRUE(PlayerAvatarController::IsAnyAvatarUnclaimed(AvatarType::Special));
    // Other avatars may be waiting too, so the test compares with the number before.
    const int waiting = PlayerStatsManager::Instance()->GetUnclaimedAvatarCount();
    tap("avatar17Claim");
    closeCelebration();
    EXPECT_EQ(stats().GetAllClaimedAvatarIDs()->count(17), 1);
    EXPECT_EQ(stats().GetPlayerAvatarID(), 31) << "collecting one doesn't put it on";
    EXPECT_EQ(PlayerStatsManager::Instance()->GetUnclaimedAvatarCount(), waiting - 1);
}

TEST_F(ProfileJourney, BadgesAndTitlesAreEarnedAndWorn)
{
    startInMenu("English");
    saved<EndlessDataHandler>().SetCurrentLevel("English", 101);
    // Replaces the question that the shell asks, so the page has to share the screen with a
    // banner.
    shellSources().isFirstDay = [] { return false; }; // later there are banners
    openProfile();
    EXPECT_TRUE(sees("bannerAd"));
    tap("profileTab1");
    picture("profile-badges");
    // Remembers the place now, since the celebration will cover the tab. Player::tapAt() later
    // needs a point and not a visible button.
    const QPointF nextTab = find("profileTab2")->mapToScene({60, 60});
    tap("badge-endless-climberClaim");
    Player::wait(1);
    picture("profile-badge");
    const QQuickItem *celebration = find("unlockClose")->parentItem();
    // The middle of the lowest row of a screen of 1080 by 1920, where the banner is.
    EXPECT_TRUE(celebration->contains(celebration->mapFromScene({540, 1919}))) << "it also covers the banner's space";
    // Not closeCelebration(), whose wait would let the flight of the badge end before the next
    // tap.
    tap("unlockClose");
    EXPECT_TRUE(stats().GetAllClaimedBadges()->contains("endless-climber"));

    Player::tapAt(nextTab); // while the badge still flies to its place
    Player::wait(1.5);
    tap("title4"); // locked
    picture("profile-title-locked");
    EXPECT_TRUE(sees("profileNote")) << "its condition";
    tap("title3");
    EXPECT_EQ(stats().GetPlayerTitle(), "Marathon");
    picture("profile-titles");
    tap("profileTab1");
    EXPECT_TRUE(sees("Endless climber"));
    picture("profile-badge-collected");
}

// As after an update with a new list.
TEST_F(ProfileJourney, TitlesKeepTheirNumbersWhereverTheyAreListed)
{
    startInMenu("English");
    // After this the title with ID 3 no longer has its former place, so code that takes the number
    // as an index would give another title.
    std::ranges::reverse(PlayerStatsManager::Instance()->playerTitleData.playerTitles);
    // The reward names its title by the ID, written as text.
    RewardManager::Instance()->ClaimReward(RewardManager::PlayerTitleRewardKey, "3", 1, Category::ExchangeStore);
    EXPECT_EQ(stats().GetPlayerTitle(), "Marathon");
    EXPECT_TRUE(PlayerStatsManager::Instance()->playerTitleData.IsTitleUnlocked(3));
}

TEST_F(ProfileJourney, ALockedAvatarMayHaveAnotherPicture)
{
    startInMenu("English");
    // Odd IDs get a picture for the locked state, even ones none. Avatar 1 is odd but free and
    // shows its own picture, 31 shows the card back, and 32 has to fall back to its own.
    for (PlayerAvatar &avatar : PlayerStatsManager::Instance()->playerAvatarData.playerAvatars)
        avatar.LockedAvatar = avatar.ID % 2 ? "Games/card-back" : "";
    openProfile();
    // This name hides the function that takes screenshots, which is why the last line calls it
    // with its class.
    const auto picture = [this](const QString &avatar) {
        return find(avatar)->property("portrait").value<QQuickItem *>()->property("name").toString();
    };
    EXPECT_EQ(picture("avatar1"), "Avatars/cat") << "it is free";
    tap("avatarType2");
    EXPECT_EQ(picture("avatar31"), "Games/card-back");
    EXPECT_EQ(picture("avatar32"), "Avatars/hedgehog");
    Journey::picture("profile-avatars-locked");
}

// Missions of the same types count other things and have other texts.
TEST_F(ProfileJourney, GoalsSayWhatCountsForThem)
{
    startInMenu("English");
    openProfile();
    tap("avatarType1");
    Player::wait(1);
    // The number and its noun are joined by a no-break space. An ordinary space here wouldn't
    // match the text on the screen.
    for (const char *goal : {"Solve 9\u00A0words in the word run", "Finish 10\u00A0daily words",
                             "Play 18\u00A0games: daily, endless or word run"})
        EXPECT_TRUE(sees(goal)) << goal;
}

TEST_F(ProfileJourney, GoalsLieWithinWhatIsCounted)
{
    using enum AchievementType;
    startInMenu("English");
    const PlayerStatsManager &player = *PlayerStatsManager::Instance();
    QList<RequiredAchievement> goals;
    for (const PlayerAvatar &avatar : player.playerAvatarData.playerAvatars)
        goals.append(avatar.RequiredAchievement);
    // Counted before badges and titles join the list, because the limit is about avatars. Free
    // ones and those that can't be earned don't count.
    const auto avatarsToGet = std::ranges::count_if(goals, [](const RequiredAchievement &goal) {
        return goal.AchievementType != Free && goal.AchievementType != Locked;
    });
    for (const Badge &badge : player.playerBadgeData.badgeData)
        goals.append(badge.RequiredAchievement);
    for (const PlayerTitle &title : player.playerTitleData.playerTitles)
        goals.append(title.RequiredAchievement);

    // The highest count that a player can reach for these types. A goal above it could never be
    // met.
    const QHash<AchievementType, qsizetype> most{
        {CompletedXDailyWordsInASingleMonth, 28}, // days, for one word length
        {CompleteXSeltraneLevels, 12},            // in one event
        {ClaimBattlePassPremiumonMilesoneLevelX, BattlePassManager::Instance()->battlePassSetting.LastLevel()},
        {CollectXProfileAvatars, avatarsToGet}};
    for (const RequiredAchievement &goal : std::as_const(goals)) {
        // Goals without a number ask for 0.
        const int asked = goal.Objectives.value(0);
        // A type without a limit is compared with itself and passes.
        EXPECT_LE(asked, most.value(goal.AchievementType, asked)) << int(goal.AchievementType);
        // Depends on the order of the enum: a type inserted between these two becomes forbidden
        // for goals as well.
        EXPECT_FALSE(goal.AchievementType >= FindXWordsOnTrellune && goal.AchievementType <= CompleteYourFirstWord)
            << "only missions count " << int(goal.AchievementType);
    }
}

TEST_F(ProfileJourney, StatisticsShowHowManyGuessesWordsTook)
{
    startInMenu("English");
    WordRunDataHandler &run = saved<WordRunDataHandler>();
    // One word with a single guess, then two endless words with three each: (1 + 3 + 3) / 3 is the
    // average of 2.3.
    run.SaveStats("English", 1);
    EndlessDataHandler &endless = saved<EndlessDataHandler>();
    for (const int level : {0, 1}) {
        endless.SaveStats("English", level, 3);
        endless.SetCurrentLevel("English", level + 1);
    }
    // The pointer leads to the saved counts, so the changes below take effect at once. The bars
    // then have five words with two guesses and one with four.
    auto won = run.GetAllAttempts("English");
    won->clear();
    won->insert(2, 5);
    won->insert(4, 1);
    openProfile();
    tap("profileTab3");
    picture("profile-statistics");
    const auto *page = Scenes::instance().find<PlayerStatsController>();
    QStringList bars;
    for (const QVariant &bar : page->property("guesses").toList())
        bars.append(QStringLiteral("%1:%2").arg(bar.toMap()["count"].toInt()).arg(bar.toMap()["share"].toDouble()));
    // One bar for each number of guesses from 1 to 4. The share is measured against the longest
    // bar, but isn't less than 0.25: 1 of 5 would be 0.2 and is raised.
    EXPECT_EQ(bars, QStringList({"0:0.25", "5:1", "0:0.25", "1:0.25"}));
    const QVariantMap overall = page->property("overall").toMap();
    EXPECT_EQ(overall["average"], "2.3") << "of 1 and two times 3";
    // Two of three, rounded.
    EXPECT_EQ(overall["winRate"], 67);

    tap("profileTab4");
    picture("profile-settings");
    tap("profileLanguage");
    tap("languageDE");
    Player::wait(2);
    EXPECT_EQ(GameManager::Instance()->SelectedLanguageName(), "German");
    EXPECT_TRUE(sees("Sprache"));
    // Opens the choice of languages again, to see that Back closes one layer at a time.
    tap("profileLanguage");
    Player::pressKey(Qt::Key_Back);
    Player::wait(2);
    EXPECT_TRUE(sees("Sprache")) << "the key only closes the choice";
    Player::pressKey(Qt::Key_Back);
    waitFor([this] { return !sees("editName"); });
}

TEST_F(ProfileJourney, StatisticsCountTheWordsOfAllRunsAndOnlyFinishedOnes)
{
    startInMenu("English");
    WordRunDataHandler &run = saved<WordRunDataHandler>();
    // Three words that were won, in runs that go on. With the 6 of the lost one below, the average
    // is (1 + 2 + 3 + 6) / 4 = 3.0.
    for (const int guesses : {1, 2, 3}) {
        run.SaveLevelAfterWin("English", guesses + 1, 1, guesses + 1);
        run.SaveStats("English", guesses);
        Player::wait(1);
    }
    run.SaveLevelAfterLoss("English");
    run.SaveStats("English", 6);
    // A daily word that was begun but not finished. If it counted, there would be 5 words played
    // and a rate of 60 instead of 4 and 75.
    saved<DailyDataHandler>().SaveAttemptData(today(), "English", 5, "CRANE", "SLATE", false, false);
    openProfile();
    tap("profileTab3");
    const auto *page = Scenes::instance().find<PlayerStatsController>();
    EXPECT_EQ(page->property("run").toMap()["average"].toString(), "3.0");
    EXPECT_EQ(page->property("overall").toMap()["played"].toInt(), 4);
    EXPECT_EQ(page->property("overall").toMap()["winRate"].toInt(), 75);
}

TEST_F(ProfileJourney, VibrationHasItsSwitchAlsoWhenItIsOffForNewPlayers)
{
    startInMenu("English");
    // Changes the default for new players. This one already has vibration on, and the new default
    // mustn't turn it off.
    publish("haptics_enabled", "0");
    ASSERT_TRUE(FeedbackManager::IsHapticsEnabled());
    tap("settings");
    tap("haptics");
    EXPECT_FALSE(FeedbackManager::IsHapticsEnabled());
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    openProfile();
    tap("profileTab4");
    // The switch has to be there and work although the published default is off.
    tap("profileHaptics");
    EXPECT_TRUE(FeedbackManager::IsHapticsEnabled());
}

TEST_F(ProfileJourney, AccountIsLinkedAndUnlinked)
{
    startInMenu("English");
    // Linking needs the account, so the test waits until its start is over, however it ended.
    waitFor(
        [] { return UserAccountManager::Instance()->initState != UserAccountManager::InitializationState::Waiting; });
    Player::wait(5);
    openProfile();
    tap("profileTab4");
    picture("profile-link");
    tap("link0");
    waitFor([] { return UserAccountManager::Instance()->IsLinkedWith(Provider::Facebook); });
    Player::wait(5);
    // The reward lies over the page and would catch the taps that follow.
    tap("Collect"); // the gems for linking the first account
    Player::wait(5);
    picture("profile-linked");
    // A linked account offers unlinking in place of linking.
    EXPECT_FALSE(sees("link0"));
    tap("unlink0");
    tap("accept");
    waitFor([this] { return sees("link0"); });
    EXPECT_FALSE(UserAccountManager::Instance()->IsLinkedWith(Provider::Facebook));
    // Unlinking also has to take this login out of the saved list, not just change the button.
    EXPECT_FALSE(stats().GetAllLinkedDeviceIDs()->contains(UserAccountManager::GetAuthUsername()));
}

TEST_F(ProfileJourney, WebPagesOpenOverTheGame)
{
    startInMenu("German");
    openProfile();
    tap("profileTab4");
    const struct
    {
        // The row to tap and a piece of the text that its page has to show.
        const char *row, *text;
    } pages[] = {
        {"profileHelp", "Wie wird gespielt?"}, {"profileCommunity", "meet here"}, {"profilePrivacy", "data folder"}};
    for (const auto &[row, text] : pages) {
        tap(row);
        // The page opens before its text has arrived, so being visible isn't enough.
        waitFor([this] { return sees("webPage") && !find("webPage")->property("text").toString().isEmpty(); });
        EXPECT_TRUE(find("webPage")->property("text").toString().contains(text)) << row;
        picture(QStringLiteral("profile-web-%1").arg(row));
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        EXPECT_TRUE(sees(row)) << "the profile, with nothing over it";
    }
}

namespace {

// The only phone whose store requires a button for restoring purchases.
class IPhone : public Platform::Phone
{
public:
    bool isOnline() const override { return true; }
    QString appVersion() const override { return QStringLiteral("1.0"); }
    QString appId() const override { return {}; }
    // The system name is what tells this phone from others here; the calls below do nothing.
    Platform::DeviceFacts device() const override { return {.system = QStringLiteral("iOS 17")}; }
    void share(const QString &) override {}
    void requestReview() override {}
    void playHaptic(const QString &) override {}
    void openUrl(const QString &) override {}
    void openWebView(const QString &) override {}
    void openStorePage(const QString &) override {}
    void quit() override {}
    QString takeIncomingLink() override { return {}; }
    QString incomingLink() const override { return {}; }
};

} // namespace

TEST_F(ProfileJourney, PurchasesAreRestoredOnAnIPhone)
{
    startInMenu("English");
    Player::wait(10); // until the store is open
    openProfile();
    tap("profileTab4");
    // The phone that the tests normally use has no such button, which gives the second half its
    // meaning.
    EXPECT_FALSE(sees("Restore purchases"));
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(3);

    stop();
    // Exchanged while no game is running, because the assignment deletes the former phone.
    Platform::services().phone = std::make_unique<IPhone>();
    start();
    Player::wait(10);
    openProfile();
    tap("profileTab4");
    tap("Restore purchases");
    Player::wait(5);
    // The button can be seen again only after the notices of the restoring have gone.
    EXPECT_TRUE(sees("Restore purchases")) << "nothing covers the page any more";
}

TEST_F(ProfileJourney, LooksGoodInEveryScript)
{
    for (const char *language : {"German", "Russian", "Arabic", "Korean"}) {
        // Has to be set before the game starts below. The comparison with QLatin1String looks at
        // the characters, not at the pointers.
        windowSize = language == QLatin1String("Korean") ? QSize(1080, 2400) : QSize(1080, 1920);
        if (language == QLatin1String("German"))
            startInMenu(language);
        else {
            // Later languages go on with the same player and change the language after a restart.
            start();
            startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
            Player::wait(2);
        }
        openProfile();
        for (int tab = 0; tab < 5; ++tab) {
            tap(QStringLiteral("profileTab%1").arg(tab));
            pictureOfWords(QStringLiteral("profile-%1-%2").arg(language).arg(tab));
        }
        // The tabs and kinds with the longest goals, where a translation is most likely to need
        // too much room.
        const char *const longestGoals[][2] = {{"profileTab0", "avatarType1"}, {"profileTab2", "titleCategory2"}};
        for (const auto &[tab, kind] : longestGoals) {
            tap(tab);
            tap(kind);
            pictureOfWords(QStringLiteral("profile-%1-%2").arg(language, kind));
        }
        // Leaves the profile, so that the next language starts from the menu again.
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(3);
    }
}
