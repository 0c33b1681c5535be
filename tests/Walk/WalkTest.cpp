/*
 * Lets a Walker explore the whole game and checks what it comes across. Each test prepares a kind
 * of player, then calls walk(). During the walk the Walker reports back through two callbacks: on
 * arrival, locked features and the tab bar are checked; on each new look, a picture is taken and
 * readability, screen reader and edges are tested. Afterwards walk() judges what the Walker has
 * recorded about buttons without effect, the back key and the ways to the menu. The derived
 * fixtures vary the conditions, such as a notch, a lost connection or hasty taps.
 */
#include "Walk/Walker.h"

#include "Classic/ClassicController.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Journey/ClassicJourney.h"
#include "Platform/Local/LocalNetwork.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/GameManager.h"
#include "Support/Reading.h"
#include "Support/ScreenReader.h"
#include "Tabs/BottomPanelController.h"
#include "Tabs/BottomPanelManager.h"
#include "Trellune/TrelluneManager.h"
#include "Walk/Sight.h"

#include <QRegularExpression>

#include <algorithm>

using namespace Pelmora;

namespace {

// Visits every screen and saves a picture of each: journey-walk-<screen>-<look>-<language>.png. By default it runs in a
// few languages. WALK_LANGUAGES=all uses all of them, WALK_LANGUAGES=Korean,French only some; WALK_WINDOW=405x900 sets
// the size of the window.
class Walk : public ClassicJourney, public testing::WithParamInterface<std::string>
{
protected:
    static constexpr auto Menu = "MainMenu/MainMenuScene";

    Walk()
    {
        // Anything but two parts around an "x", including an unset variable, leaves the usual
        // size.
        if (const QStringList sides = qEnvironmentVariable("WALK_WINDOW").split(u'x'); sides.size() == 2)
            windowSize = {sides[0].toInt(), sides[1].toInt()};
        // Names are those given by look(), where the language code is replaced by "#", so this one
        // entry covers the buttons of all languages.
        m_walker.leftAlone = {"language#", // would change the language of the pictures that follow
                              "signOut"};
        // Winning and losing take more than a tap, so the walker gets them as named deeds. play()
        // returns false where no game is running.
        m_walker.deeds["(win)"] = [] { return play(true); };
        m_walker.deeds["(lose)"] = [] { return play(false); };
        m_walker.arrived = [this](const QString &screen) { checkScreen(screen); };
        m_walker.newLook = [this](const QString &screen, int look) {
            // The look number keeps several pictures of one screen apart, and the "-new" in
            // m_player those of a new player from the others in the same language.
            picture(QStringLiteral("walk-%1-%2-%3")
                        .arg(QString(screen).replace(u'/', u'-'))
                        .arg(look)
                        .arg(GameManager::Instance()->SelectedLanguageId() + m_player));
            Player::expectReadable(screen);
            listen(screen);
            // The derived constructor sets the notch after this callback is made; that works
            // because it is read only when the callback runs.
            if (notch > 0)
                checkEdges(screen);
        };
    }

    void startAsNewPlayer(const QString &language)
    {
        m_player = QStringLiteral("-new");
        startInMenu(language);
    }
    // Players who have played for weeks have unlocked every feature.
    void startAsOldHand(const QString &language)
    {
        startInMenu(language);
        const int length = GameManager::Instance()->difficulties().first();
        const QStringList words = GameManager::Instance()->DailyWords.value(length);
        // Covers the days from yesterday back to twelve days ago. Today is left out, so its daily
        // word can still be played during the walk.
        for (int ago = 1; ago <= 12; ++ago) { // the letter board opens after ten words
            const DateTime day = today().addDays(-ago);
            // Picks the word by the index of the day, wrapping round at the end of the list, and
            // stores that same word as the attempt, so each day is won at the first try.
            const QString word = words[GameManager::DayIndex(day) % words.size()].toUpper();
            saved<DailyDataHandler>().SetDailyMaxAttempts(day, language, length, 6);
            saved<DailyDataHandler>().SaveAttemptData(day, language, length, word, word, true, true);
        }
        saved<PlayerStatsDataHandler>().SavePlayerLevel(12);
        EconomyManager::Instance()->Give({"GEM", 5'000}, Category::Cheat);
        Seltrane::SeltraneManager::Instance()->GameplayTutorialCompleted();
        Seltrane::SeltraneManager::Instance()->LandingTutorialCompleted();
        Trellune::TrelluneManager::Instance()->TutorialCompleted();
        // The changes above were made behind the back of the running game. Starting again builds
        // the menu from them.
        start();
    }
    void walk()
    {
        m_walker.walk();
        QStringList dead = m_walker.deadButtons();
        // These open a page outside the game, so nothing changes on the screen and the walker
        // takes them for dead.
        for (const char *webPage : {"profileHelp", "profileCommunity", "profilePrivacy"})
            dead.removeAll(QStringLiteral("Profile/SettingsPage: ") + webPage);
        // Comparing the joined list with an empty text makes a failure print all the names at
        // once.
        EXPECT_EQ(dead.join(u'\n').toStdString(), "") << "these buttons lead nowhere";
        QStringList deaf = m_walker.deafScreens();
        deaf.removeAll(QStringLiteral("Shell/ConsentPopup")); // it can only be closed by an answer
        EXPECT_EQ(deaf.join(u' ').toStdString(), "") << "the back key does nothing here";
        EXPECT_EQ(m_walker.screensWithoutWayTo(Menu).join(u' ').toStdString(), "") << "no button leads back from here";
        // Also covers failures found by the callbacks during the walk, for which the diary shows
        // the way taken.
        if (HasFailure())
            std::cerr << qPrintable(m_walker.diary()) << '\n';
    }
    void tapHastily() { m_walker.isHasty = true; }
    bool hasSeen(const QString &screen) const { return m_walker.ways().contains(screen); }

    // A template, so that each feature gets a plain function without arguments that fits into the
    // table below. The level is an output that is not needed here.
    template<LockedFeatureType feature>
    static bool waitsForLevel()
    {
        int level = 0;
        return PlayerStatsManager::Instance()->IsFeatureLocked(feature, level);
    }
    // Used in two ways: no walk may arrive at one of these screens while it is locked, and the
    // walk of an old hand must have seen all of them.
    static constexpr struct
    {
        const char *screen;
        bool (*isLocked)();
    } Unlocked[] = {{"Missions/MissionsPage", waitsForLevel<LockedFeatureType::DailyMissions>},
                    {"WordRun/WordRunScene", waitsForLevel<LockedFeatureType::WordRun>},
                    {"Leaderboard/LeaderboardPanel", waitsForLevel<LockedFeatureType::Tournament>},
                    {"Challenge/SendChallengeScene", waitsForLevel<LockedFeatureType::Challenge>},
                    {"Trellune/TrelluneLanding", [] { return Trellune::TrelluneManager::Instance()->IsLocked(); }},
                    {"Seltrane/MoreKeysPopup", [] { return Seltrane::SeltraneManager::Instance()->IsLocked(); }}};

private:
    static bool play(bool wins)
    {
        // The board may be missing, still without a word, or already finished and showing its
        // results.
        const auto isPlaying = [] { return board() && !board()->CorrectWord.isEmpty() && !hasResults(); };
        if (!isPlaying())
            return false;
        // A win normally needs one round, a loss one wrong guess per round until the results
        // appear. The limit of six keeps a game that does not end from holding up the walk.
        for (int tries = 0; tries < 6 && isPlaying(); ++tries) {
            Player::type(QString(8, u'\b')); // deletes what the walker has typed
            wins ? guess(board()->CorrectWord) : guessWrong(1);
        }
        return true;
    }

    // A screen reader must describe the screen in the player's language, and press what a finger can, but nothing else.
    static void listen(const QString &screen)
    {
        // Finds names that were meant for the program: file paths, identifiers such as
        // "daily_title", a lone lower-case word, or a placeholder between percent signs that was
        // never filled in.
        static const QRegularExpression code(QStringLiteral("/[A-Za-z]|\\w_\\w|undefined|^[a-z-]{3,}$|%\\w+%"));
        static const QRegularExpression latin(QStringLiteral("[A-Za-z]{3,}"));
        // In Arabic any three Latin letters in a row are suspicious. Other languages written in
        // Latin letters can only be searched for code.
        const bool isArabic = GameManager::Instance()->SelectedLanguageId() == u"AR";
        QString shown = shownText();
        // Languages are listed under their own names, which are right in any language. Whatever is
        // visible on the screen may be spoken as well.
        for (const LanguageInfo &language : GameManager::Instance()->languageInfo)
            shown += language.nativeName;
        QStringList misnamed;
        QStringList outOfReach;
        const auto isNameless = [](QAccessibleInterface *part) { return ScreenReader::nameOf(part).isEmpty(); };
        // Waits for at most two seconds, and no longer than some part is nameless. A name still
        // missing after that is reported below.
        for (int tenths = 0; tenths < 20 && std::ranges::any_of(ScreenReader::parts(), isNameless); ++tenths)
            Player::wait(0.1); // a part that is still being created has no name yet
        const size_t before = appearance();
        for (QAccessibleInterface *part : ScreenReader::parts()) {
            const QString name = ScreenReader::nameOf(part);
            const QString foreign = (isArabic ? latin : code).match(name).captured();
            if (name.isEmpty() || (!foreign.isEmpty() && !shown.contains(foreign)))
                misnamed.append(QStringLiteral("'%1' %2").arg(name, describe(part->object())));
            if (ScreenReader::canPress(part) && isOutOfReach(qobject_cast<QQuickItem *>(part->object()))) {
                outOfReach.append(name);
                ScreenReader::press(part);
            }
        }
        EXPECT_EQ(misnamed.join(u'\n').toStdString(), "") << "on " << qPrintable(screen);
        // Everything pressed above was disabled or covered, so the hash must be the same as
        // before. The waiting for names had to come before the first hash, or late parts would
        // count as a change.
        EXPECT_EQ(appearance(), before) << "one of these was pressed on " << qPrintable(screen)
                                        << ", out of reach: " << qPrintable(outOfReach.join(u'|'));
    }

    void checkEdges(const QString &screen) const
    {
        constexpr double Shadow = 16; // lists reserve space for it
        // On the notched window of 2400 with a home bar of 90, a button may reach from 120 down to
        // 2326, as the shadow adds 16 at the bottom only.
        for (const QList<QQuickItem *> &buttons : look().buttons) {
            for (const QQuickItem *button : buttons) {
                const QRectF part = seenPart(button);
                EXPECT_TRUE(part.top() >= notch && part.bottom() <= windowSize.height() - homeBar + Shadow)
                    << qPrintable(describe(button)) << " from " << part.top() << " to " << part.bottom() << " on "
                    << qPrintable(screen);
            }
        }
    }

    void checkScreen(const QString &screen)
    {
        for (const auto &each : Unlocked) {
            // Fails only if both are true: this is the screen just reached, and its feature is
            // still locked.
            EXPECT_FALSE(screen == each.screen && each.isLocked()) << each.screen;
        }
        const BottomPanelController *bar = BottomPanelController::Instance();
        if (!bar || !bar->isActiveInHierarchy() || m_walker.isHasty) // pages are still sliding
            return;
        // Checks both directions: an open page needs its tab selected, and a selected tab needs
        // its page open.
        for (const auto &[name, page] : BottomPanelManager::Instance()->Panels) {
            EXPECT_EQ(page->IsPanelOpen(), BottomPanelController::IsBottomPanelButtonSelected(page->name))
                << qPrintable(name + " on " + screen);
        }
    }

    Walker m_walker;
    QString m_player;
};

// The fixture adds nothing, but as a type of its own it forms a separate suite with its own list
// of languages.
class NewPlayersWalk : public Walk
{};

class OfflineWalk : public Walk
{};

class NotchedWalk : public Walk
{
protected:
    NotchedWalk()
    {
        // Runs after the constructor of Walk, so this size also replaces one given by WALK_WINDOW.
        windowSize = {1080, 2400};
        notch = 120;
        homeBar = 90;
    }
};

class HastyWalk : public Walk
{};

std::vector<std::string> walkedLanguages(const char *usually)
{
    // The variable replaces the usual languages of all the suites alike. Names are split at commas
    // and not trimmed, so there must be no spaces between them.
    const QString wanted = qEnvironmentVariable("WALK_LANGUAGES", QLatin1String(usually));
    std::vector<std::string> names;
    for (const QString &name : (wanted == u"all" ? QStringLiteral("English,French,Spanish,German,Italian,Portuguese,"
                                                                  "Russian,Arabic,Japanese,Korean")
                                                 : wanted)
                                   .split(u','))
        names.push_back(name.toStdString());
    return names;
}

} // namespace

TEST_P(Walk, EveryScreenAndBack)
{
    startAsOldHand(QString::fromStdString(GetParam()));
    walk();
    // Arriving at a screen only proves that it was not locked; this proves that the walk got there
    // at all.
    for (const auto &each : Unlocked)
        EXPECT_TRUE(hasSeen(each.screen)) << each.screen;
}

TEST_P(NewPlayersWalk, FindsNothingLocked)
{
    startAsNewPlayer(QString::fromStdString(GetParam()));
    // Needs no check of its own, since checkScreen() fails as soon as the walk reaches a locked
    // feature.
    walk();
}

TEST_P(OfflineWalk, EveryButtonAnswers)
{
    startAsOldHand(QString::fromStdString(GetParam()));
    // The connection is cut only after the player has been prepared, so the setup itself still
    // runs online.
    Platform::Local::network().offline = true;
    walk();
}

TEST_P(NotchedWalk, EverythingIsSeenBetweenNotchAndHomeBar)
{
    startAsOldHand(QString::fromStdString(GetParam()));
    walk();
}

TEST_P(HastyWalk, NoTapIsLostOnAScreenThatIsStillMade)
{
    startAsOldHand(QString::fromStdString(GetParam()));
    // Has to come before the walk. It also skips the comparison of tabs and pages, which are still
    // sliding when taps follow so quickly.
    tapHastily();
    walk();
}

// GoogleTest allows only letters, digits and underscores in these names and wants them unique,
// which the plain names of the languages fulfil.
constexpr auto NameOfLanguage = [](const auto &info) { return info.param; };
INSTANTIATE_TEST_SUITE_P(Languages, Walk, testing::ValuesIn(walkedLanguages("German,Arabic")), NameOfLanguage);
INSTANTIATE_TEST_SUITE_P(Languages, NewPlayersWalk, testing::ValuesIn(walkedLanguages("English")), NameOfLanguage);
INSTANTIATE_TEST_SUITE_P(Languages, OfflineWalk, testing::ValuesIn(walkedLanguages("English")), NameOfLanguage);
INSTANTIATE_TEST_SUITE_P(Languages, NotchedWalk, testing::ValuesIn(walkedLanguages("English")), NameOfLanguage);
INSTANTIATE_TEST_SUITE_P(Languages, HastyWalk, testing::ValuesIn(walkedLanguages("English")), NameOfLanguage);
