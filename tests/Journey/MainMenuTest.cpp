/*
 * Uses the main menu as a player would and checks what can be seen: languages, settings, links,
 * daily words, event buttons, streaks and popups. Most tests start the game, change saved data or
 * add buttons, and then load the menu again, because they want to see it built from that state.
 * Steps are separated by waits, which give pages, popups and network answers time to arrive.
 * find() returns an item to measure or read, while sees() tells whether something is visible. Many
 * steps also take pictures for people to look at.
 */
#include "Journey/Journey.h"

#include "Core/Widgets/MainMenuButton.h"
#include "Daily/DailyWordController.h"
#include "Economy/EconomyManager.h"
#include "Economy/OwedPayments.h"
#include "Engine/FrameLoop.h"
#include "Engine/Json.h"
#include "Engine/Stage.h"
#include "Engine/WrittenNumbers.h"
#include "MainMenu/MainMenuController.h"
#include "Platform/Local/LocalNetwork.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/AnnouncementManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Trellune/TrelluneManager.h"

#include <QLocale>

using namespace Pelmora;

class MenuJourney : public Journey
{
protected:
    void closePopups() const // those that open by themselves
    {
        // Looks for the home tab before each press, because one press too many in the open menu
        // would ask whether to leave the game. Gives up after four.
        for (int popups = 0; popups < 4 && !sees("tab_home"); ++popups) {
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
    }
};

TEST_F(MenuJourney, FirstAndSecondStart)
{
    // Has to be set before the first start, when the game picks its greeting by the device's
    // language.
    QLocale::setDefault(QLocale(QStringLiteral("de_DE")));
    start();
    EXPECT_TRUE(sees("Willkommen!")) << "the device's language greets the player";
    // The next lines dereference both buttons, so the test must end here if one is missing.
    ASSERT_TRUE(find("languageDE") && find("languageEN"));
    const QPointF german = find("languageDE")->mapToScene({});
    const QPointF english = find("languageEN")->mapToScene({});
    // German may stand in the same row or a higher one, but in any case further to the left.
    EXPECT_LE(german.y(), english.y());
    EXPECT_LT(german.x(), english.x()) << "and stands first";
    picture("language-choice");
    tap("languageFR");
    EXPECT_TRUE(sees("Mot du jour"));

    // Starts with the data that the first start saved, so the language is known by now.
    start();
    EXPECT_FALSE(sees("languageFR"));
    EXPECT_TRUE(sees("Mot du jour")) << "the second start goes straight to the menu";
}

TEST_F(MenuJourney, NewLanguageChangesEverythingAtOnce)
{
    startInMenu("English");
    const GameManager &game = *GameManager::Instance();
    // The word lengths tell the languages apart: English has 7 but Korean doesn't, while Korean
    // has 2.
    ASSERT_TRUE(game.Dictionary.contains(7));
    tap("settings");
    picture("settings");
    tap("language");
    picture("language-page");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_FALSE(sees("languageKO"));
    EXPECT_TRUE(sees("Settings")) << "the back key closes only what lies on top";
    tap("language");
    tap("languageKO");

    EXPECT_TRUE(sees("설정")) << "the settings are still open, in Korean";
    EXPECT_EQ(game.SelectedLanguageName(), "Korean");
    EXPECT_FALSE(game.Dictionary.contains(7));
    EXPECT_TRUE(game.Dictionary.contains(2));
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_TRUE(sees("daily2"));
    EXPECT_FALSE(sees("daily7"));
    // The choice must be in the file already, not just in memory.
    EXPECT_TRUE(savedFile("Player").contains("Korean"));
}

TEST_F(MenuJourney, SettingsStay)
{
    startInMenu("English");
    tap("settings");
    // Haptics are on at first, so one tap turns them off.
    tap("haptics");
    start();
    tap("settings");
    EXPECT_FALSE(find("haptics")->property("checked").toBool());
    // The sounds weren't touched. They show that the restart kept this one setting, and didn't
    // just switch everything off.
    EXPECT_TRUE(find("sounds")->property("checked").toBool());
}

TEST_F(MenuJourney, BackKeyAsksBeforeLeaving)
{
    startInMenu("English");
    tap("settings");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_FALSE(sees("Leave the game?")) << "it only closed the settings";
    // The first press was used up by the settings; this one reaches the menu itself.
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    EXPECT_TRUE(sees("Leave the game?"));
    picture("leave");
    tap("refuse");
    EXPECT_FALSE(sees("Leave the game?"));
}

TEST_F(MenuJourney, NoLineAndAVerySlowOneOpenTheGameAsQuickly)
{
    // The round without a line comes first and chooses no language, so the slow round begins with
    // the language choice as well.
    for (const bool offline : {true, false}) {
        Platform::Local::network().offline = offline;
        Platform::Local::network().latency = offline ? 0.05 : 30;
        start(); // the game checks after five seconds
        EXPECT_TRUE(sees("languageEN"));
        if (offline)
            continue;
        tap("languageEN");
        EXPECT_TRUE(sees("Daily word"));
        // Long enough for two answers in a row that take 30 seconds each.
        Player::wait(70);
        EXPECT_TRUE(ChronoManager::Instance()->IsStarted()) << "what came late still serves";
    }
}

TEST_F(MenuJourney, BadLinksOpenTheMenuWithAMessage)
{
    startInMenu("English");
    const QString link = QStringLiteral("https://play.pelmora.example/word?challenge=");
    // The links fail in different ways: JSON that ends after its first key, a language that reads
    // like a path, a word with characters that no keyboard offers, and a million letters without
    // any JSON.
    const struct
    {
        const char *what;
        QString link;
    } cases[] = {
        {"broken JSON", link + QStringLiteral("%7B%22Word%22%3A")},
        {"unknown language",
         link + QStringLiteral(R"({"ChallengerName":"A","Word":"CRANE","Language":"../../Pirate"})")},
        {"a word nobody can type",
         link + QStringLiteral(R"({"ChallengerName":"A","Word":"<b>&%","Language":"English"})")},
        {"a megabyte", link + QString(1'000'000, u'A')},
    };
    for (const auto &bad : cases) {
        SCOPED_TRACE(bad.what);
        start(bad.link);
        EXPECT_TRUE(sees("Link not working"));
        // One picture is enough, since the message is the same for all of them.
        if (bad.link == cases[0].link)
            picture("broken-link");
        tap("accept");
        EXPECT_TRUE(sees("Daily word"));
    }
    // The counterpart: a good link must not bring up the message.
    start(RemoteConfigManager::ShareLink()); // as in shared results
    EXPECT_FALSE(sees("Link not working"));
    EXPECT_TRUE(sees("Daily word"));
}

TEST_F(MenuJourney, TodaysWords)
{
    startInMenu("English");
    DailyDataHandler &daily = saved<DailyDataHandler>();
    const PlayerDataHandler &player = saved<PlayerDataHandler>();
    // Takes the guesses by value, because the answer may be appended to them.
    const auto play = [&](QStringList guesses, bool solves) {
        const int length = int(guesses[0].size());
        const QStringList words = GameManager::Instance()->DailyWords.value(length);
        // Finds today's word by counting days through the list and starting over at its end: on
        // day 23, a list of 10 words gives index 3.
        const QString answer = words[GameManager::ElapsedDays() % words.size()].toUpper();
        if (solves)
            guesses.append(answer);
        daily.SetDailyMaxAttempts(today(), "English", length, 6);
        // Both flags are true only for the guess that equals the answer, so a game without it
        // stays unsolved.
        for (const QString &guess : guesses)
            daily.SaveAttemptData(today(), "English", length, answer, guess, guess == answer, guess == answer);
    };
    EXPECT_NE(player.GetFtueDailyStatus(), DailyStatus::Finished);
    // Two guesses and the answer make "Solved in 3". One wrong guess leaves the player in row 2 of
    // 6, and six wrong ones use up all rows. The word with seven letters isn't touched and stays
    // "Ready for you".
    play({"PALM", "LIMP"}, true);
    play({"TRAIN"}, false);
    play({"DANGER", "GARNET", "GOLDEN", "RANGED", "WARDEN", "HARDEN"}, false);
    daily.SetCurrentStreak("English", 4, 12);

    // The menu has to build its cards from the saved games, not from what happened while it was
    // open.
    start();
    EXPECT_TRUE(sees("Solved in 3"));
    EXPECT_TRUE(sees("12"));
    EXPECT_TRUE(sees("Row 2 of 6"));
    EXPECT_TRUE(sees("Not solved today"));
    EXPECT_TRUE(sees("Ready for you"));
    EXPECT_EQ(saved<PlayerDataHandler>().GetFtueDailyStatus(), DailyStatus::Finished)
        << "one finished daily game ends the first steps";
    picture("menu-played");
    tap("statistics");
    tap("statistics4");
    picture("statistics-played");
    Player::pressKey(Qt::Key_Back);

    Player::wait(15 * 3600); // the menu stays open over midnight
    EXPECT_FALSE(sees("Solved in 3")) << "the next day has new words";
    EXPECT_FALSE(sees("Row 2 of 6"));
}

// All games and events that can be offered at once, on the narrowest screen.
TEST_F(MenuJourney, RoomForEverything)
{
    startInMenu("German");
    MainMenuController &menu = *MainMenuController::Instance();
    QStringList entered;
    const auto addMode = [&](const QString &name, const QString &text) {
        // The start function notes the name, which later shows that a tap on the button really
        // starts this mode. It keeps its own copy of the name, because it is called long after
        // addMode() has returned.
        GameManager::Instance()->registerMode({.name = name,
                                               .scene = "MainMenuScene",
                                               .start = [&entered, name] { entered.append(name); },
                                               .button = {text, "UI/star", {}}});
    };
    addMode("Another", "mode_word_run");
    for (const auto &[group, most] : {std::pair(menu.metaGroup, 4), std::pair(menu.merchandiseGroup, 4)}) {
        // Counts the buttons that the game has put there itself, and only fills up to four.
        while (group->childItems().size() < most)
            createItem("Core/MenuButton", group, {{"iconName", "UI/gift"}, {"text", "Glücksrad"}});
    }
    // The menu is already open, and has to take up the mode that was registered since.
    menu.Refresh();
    Player::wait(1);
    picture("menu-full");
    const QQuickItem *lowestWord = find("daily7");
    ASSERT_TRUE(lowestWord && find("modeAnother"));
    for (const char *game : {"modeAnother", "modeEndless"}) {
        // The lower edge of the last word card may touch the upper edge of the button, but not
        // pass it.
        EXPECT_LE(lowestWord->mapToScene({0, lowestWord->height()}).y(), find(game)->mapToScene({}).y()) << game;
    }
    tap("modeAnother");
    Player::wait(5);
    // Comparing the whole list also shows that one tap started the mode just once.
    EXPECT_EQ(entered, QStringList("Another"));
}

TEST_F(MenuJourney, EventButtonsStayWhereTheyAre)
{
    startInMenu("English");
    const MainMenuController &menu = *MainMenuController::Instance();
    const auto add = [](QQuickItem *group, const QString &name) {
        return MainMenuButton::Add(group, name, "UI/gift", name, [] {});
    };
    const auto placesOf = [this](const QStringList &names) {
        // Gives the layout a moment to settle before the places are read.
        Player::wait(0.2);
        QList<QPointF> places;
        for (const QString &name : names)
            places.append(find(name)->mapToScene({}));
        return places;
    };
    add(menu.metaGroup, "first");
    MainMenuButton *second = add(menu.metaGroup, "second");
    add(menu.metaGroup, "third");
    add(menu.merchandiseGroup, "fourth");
    // The second button is left out, as it is the one that goes and comes back.
    const QStringList others{"Season pass", "first", "third", "fourth"};
    const QList<QPointF> places = placesOf(others);
    const QPointF place = placesOf({"second"}).first();

    second->destroy();
    EXPECT_EQ(placesOf(others), places);
    // A new button in the other group must not move anything, nor take the gap that the second one
    // left.
    add(menu.merchandiseGroup, "fifth");
    EXPECT_EQ(placesOf(others), places);
    add(menu.metaGroup, "second");
    EXPECT_EQ(placesOf(others), places);
    EXPECT_EQ(placesOf({"second"}).first(), place) << "its own was kept for it";

    Player::wait(5);
    start(); // with other network delays, they are added in another order
    const MainMenuController &next = *MainMenuController::Instance();
    // Adds the buttons in another order than before. The places are still those measured before
    // the restart, so they must depend on the button and not on when it was added.
    for (const char *name : {"fifth", "fourth"})
        add(next.merchandiseGroup, name);
    for (const char *name : {"third", "second", "first"})
        add(next.metaGroup, name);
    EXPECT_EQ(placesOf(others), places);
}

TEST_F(MenuJourney, NothingLiesOverTheNewsOfAnEvent)
{
    startInMenu("English");
    Trellune::TrelluneManager::Instance()->ForceInitialize();
    // The menu is loaded again so that it shows the event that has just been initialized. Its
    // announcement may open by itself and is closed below.
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(5);
    closePopups();
    QQuickItem *button = find("eventTrellune");
    ASSERT_TRUE(button);
    const QQuickItem *badge = Player::findText(button, "!");
    ASSERT_TRUE(badge);
    // Siblings are painted by z first, and by their order among the children if z is equal. Pairs
    // compare in the same way: (0, 5) lies below (1, 2), and (1, 2) below (1, 3).
    const auto height = [](const QQuickItem *item) { return std::pair(item->z(), Player::siblingIndex(item)); };
    // Looks only at the badge's siblings, since z has a meaning only among children of the same
    // parent.
    for (const QQuickItem *other : badge->parentItem()->childItems()) {
        EXPECT_TRUE(other == badge || !other->isVisible() || height(other) < height(badge))
            << other->metaObject()->className();
    }
    picture("menu-event-news");
}

// A player with a streak in each length, and so many events that the cards are low.
TEST_F(MenuJourney, StreaksLeaveTheWordsOnTheCardsFree)
{
    startInMenu("German");
    DailyDataHandler &daily = saved<DailyDataHandler>();
    for (const int length : {4, 5, 6, 7}) {
        const QStringList words = GameManager::Instance()->DailyWords.value(length);
        const QString answer = words[GameManager::ElapsedDays() % words.size()].toUpper();
        daily.SetDailyMaxAttempts(today(), "German", length, 6);
        // The words with 4 and 5 letters are solved, those with 6 and 7 have a guess but stay
        // open, so that both kinds of card are measured.
        daily.SaveAttemptData(today(), "German", length, answer, answer, length < 6, length < 6);
        // Two and three digits, because a longer number takes more room from the words.
        daily.SetCurrentStreak("German", length, length == 4 ? 12 : 365);
    }
    // Once without additional events and once with seven, which leave less height for the cards.
    for (const int events : {0, 7}) {
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(5);
        closePopups();
        for (int i = 0; i < events; ++i)
            MainMenuButton::Add(MainMenuController::Instance()->metaGroup, QString::number(i), "UI/gift", "Event",
                                [] {});
        Player::wait(1);
        picture(QStringLiteral("menu-streaks-%1").arg(events));
        for (const int length : {4, 5, 6, 7}) {
            const QQuickItem *card = find(QStringLiteral("daily%1").arg(length));
            QList<std::pair<QString, QRectF>> words;
            // A std::function, because the lambda has to call itself for the children.
            const std::function<void(const QQuickItem *)> read = [&](const QQuickItem *item) {
                // Skips the children too, since nothing in a hidden item can be seen.
                if (!item->isVisible())
                    return;
                const bool isText = item->inherits("QQuickText");
                // Measures the written content and not the item, which may be much larger than its
                // text.
                if (const QString text = isText ? item->property("text").toString() : QString(); !text.isEmpty())
                    words.append({text, item->mapRectToItem(card, {0, 0, item->property("contentWidth").toDouble(),
                                                                   item->property("contentHeight").toDouble()})});
                std::ranges::for_each(item->childItems(), read);
            };
            read(card);
            // Makes sure that the comparison below has something to compare.
            EXPECT_EQ(words.size(), 3) << length;
            for (const auto &[text, place] : std::as_const(words)) {
                for (const auto &[other, otherPlace] : std::as_const(words)) {
                    const QRectF shared = place & otherPlace;
                    // The boxes of two texts include empty space above and below the letters, so a
                    // small overlap is fine. Boxes from 0 to 60 and from 45 to 100 share 15 and
                    // pass; from 35 on they would share 25 and fail. Equal texts are skipped,
                    // which spares each text the comparison with itself.
                    EXPECT_TRUE(text == other || shared.isEmpty() || shared.height() < 20)
                        << qPrintable(text) << " and " << qPrintable(other);
                }
            }
        }
    }
}

// Three years without losing the longest word, while all other words of today are lost.
TEST_F(MenuJourney, LostWordsAndLongStreaksCanBeRead)
{
    start();
    for (const char *language : {"English", "French", "German", "Japanese", "Arabic"}) {
        SCOPED_TRACE(language);
        GameManager &game = *GameManager::Instance();
        // Changing the language is a task that runs over several frames, so the lengths and words
        // may be read only after the wait.
        startTask(&game, game.SetLanguageCoroutine(language));
        Player::wait(1);
        DailyDataHandler &daily = saved<DailyDataHandler>();
        const QList<int> lengths = game.difficulties();
        // Three years of 365 days. The longest word is the last in the list and gets no guesses,
        // so its streak is still alive today.
        daily.SetCurrentStreak(language, lengths.last(), 1095);
        for (const int length : lengths.first(lengths.size() - 1)) {
            const QStringList words = game.DailyWords.value(length);
            // Day 0 gives today's word, and days 1 to 6 give the guesses. These are real words of
            // the right length, and wrong ones as long as the list has more than six different
            // words.
            const auto word = [&](int day) {
                return words[(GameManager::ElapsedDays() + day) % words.size()].toUpper();
            };
            daily.SetDailyMaxAttempts(today(), language, length, 6);
            for (int row = 1; row <= 6; ++row)
                daily.SaveAttemptData(today(), language, length, word(0), word(row), false, row == 6);
        }
        game.LoadMainMenuScene();
        Player::wait(5);
        closePopups();
        // Takes the number as the engine writes it, so the test doesn't prescribe the digits of
        // any language.
        EXPECT_TRUE(sees(Engine::written(1095)));
        pictureOfWords(QStringLiteral("menu-lost-") + language);
    }
}

TEST_F(MenuJourney, OnePopupComesByItselfInEachVisit)
{
    startInMenu("English");
    AnnouncementManager &announcements = *AnnouncementManager::Instance();
    AnnouncementDetails details;
    // Names a look that doesn't exist, and still expects the popup to open and its button to work.
    details.config = *parseJson<AnnouncementConfig>(R"({"templateId": "../NoSuchLook", "titleKey": "mode_endless",
        "imageId": "UI/gift", "messageKey": "language_welcome", "ctaLabelKey": "continue", "enableCTA": true,
        "list": [{"spriteId": "UI/star", "messageKey": "mode_levels"},
                 {"spriteId": "QZ_Announcement_Tower", "messageKey": "mode_levels"}]})");
    int continued = 0;
    details.onContinue = [&] { ++continued; };
    EXPECT_TRUE(announcements.ShowConfigPopup(details));
    // Refused because this visit has had its popup. Even after that one is closed, the visit stays
    // used up.
    EXPECT_FALSE(announcements.ShowConfigPopup(details));
    Player::wait(1);
    picture("announcement");
    tap("announcementGo");
    EXPECT_EQ(continued, 1);
    EXPECT_FALSE(announcements.CanAnnounce());

    // Loading the menu again counts as a new visit.
    GameManager::Instance()->LoadMainMenuScene();
    Player::wait(5);
    EXPECT_TRUE(announcements.CanAnnounce());
}

TEST_F(MenuJourney, WhatIsOwedFliesOverTheMenuWhileThePlayerGoesOn)
{
    startInMenu("English");
    OwedBundle{"TestPrize", Category::Cheat}.Owe({{"GEM", 5}, {"HINT_REVEAL_LETTER", 1}});
    // The debt is paid when the menu opens, not at the moment it is noted.
    GameManager::Instance()->LoadMainMenuScene();
    waitFor([] { return savedDebts().empty(); });
    // Just long enough to catch the reward in flight for the picture.
    Player::wait(0.9);
    picture("menu-reward-flies");
    // The balance is already complete while the reward still flies, so leaving early loses
    // nothing.
    EXPECT_EQ(EconomyManager::Instance()->GetBalance("GEM"), 5);
    tap("settings");
    EXPECT_TRUE(sees("language")) << "the flight takes no taps";
    // By now the flight is over, and its end must not have closed the settings.
    Player::wait(4);
    EXPECT_TRUE(sees("language"));
}

TEST_F(MenuJourney, RatingIsAskedOnce)
{
    startInMenu("English");
    DailyDataHandler &daily = saved<DailyDataHandler>();
    // Ten solved games on the days before today, so that the player has reason enough to be asked.
    for (int day = 1; day <= 10; ++day) {
        daily.SetDailyMaxAttempts(today().addDays(-day), "English", 5, 6);
        daily.SaveAttemptData(today().addDays(-day), "English", 5, "CRANE", "CRANE", true, true);
    }
    // Each visit shows one popup at most, so the rating can't appear until the announcements have
    // had their turn.
    do { // events that open with the first words are announced first, one per visit
        GameManager::Instance()->ExitEndlessMode();
        Player::wait(5);
    } while (sees("announcementGo"));
    EXPECT_TRUE(sees("Enjoying Tessaly?"));
    tap("star4");
    picture("rating");
    tap("sendRating");
    // Comes back to the menu in the same way that brought up the question before.
    GameManager::Instance()->ExitEndlessMode();
    Player::wait(5);
    EXPECT_FALSE(sees("Enjoying Tessaly?"));
    EXPECT_EQ(saved<PlayerDataHandler>().GetPlayerRating(), 4);
}

// Takes pictures for people to look at, and checks only that nothing breaks on the way.
TEST_F(MenuJourney, Pictures)
{
    // The name of the look is part of each file name, so the pictures don't replace each other.
    inEveryLook([&](const QString &look) {
        pictureOfWords("menu" + look);
        tap("settings");
        pictureOfWords("settings" + look);
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        tap("statistics");
        pictureOfWords("statistics" + look);
    });
}
