/*
 * Checks that a game left open shows the same as one started afresh, whatever happened in the
 * meantime. A table pairs a preparation, run while the game is stopped, with an event that runs
 * while it is open. The tests read the pages after the event, start the game again, read them once
 * more and compare. Further tests follow countdowns to their end, the points of the calendar into
 * a new month, and a first start without a network line.
 */
#include "Journey/Journey.h"
#include "Journey/OldHand.h"
#include "Journey/ShownPages.h"

#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Calendar/DailyRewardPerMonth.h"
#include "Core/Text/FormatUtils.h"
#include "Core/Text/TimeUtilities.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Leaderboard/LeaderboardManager.h"
#include "LiveEvents/EventsManager.h"
#include "MainMenu/LanguageChoice.h"
#include "MainMenu/MainMenuController.h"
#include "Missions/MissionClaims.h"
#include "Modules/Core/VantigoSDK.h"
#include "Platform/Local/LocalIdentities.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalWeb.h"
#include "Platform/RemoteConfig.h"
#include "Platform/Services.h"
#include "Profile/ProfileManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Tabs/BottomPanelController.h"

using namespace Pelmora;
using Platform::Local::network;

namespace {

// Something that happens while the game is open. Afterwards each page must show the same as in a game that was started
// only then.
struct Happening
{
    const char *name;
    void (*before)();  // runs before the game starts
    void (*happens)(); // while it is open
};

// --- Time ---

// The phone sleeps until the given time.
void sleepUntil(const DateTime &utc)
{
    // The order matters: the game must be told of the pause before the time jumps and of the
    // return after it, as on a phone that slept. Otherwise it would see a single huge step while
    // awake.
    emit FrameLoop::instance().paused();
    FrameLoop::instance().useManualTime(utc);
    emit FrameLoop::instance().resumed();
}

void sleepDays(int days)
{
    sleepUntil(utcNow().addDays(days));
}

DateTime inMarch(int day)
{
    // One minute past midnight UTC, so that anything that changes with the date has already
    // changed.
    return DateTime(2026, 3, day, 0, 1, 0, DateTime::Kind::Utc);
}

DateTime endOfBoardEvent()
{
    // Needs a running leaderboard event, since first() has no answer for an empty list. It is
    // therefore called from the event's step, when the game is open, and not in the preparation.
    const auto &running = Leaderboard::LeaderboardManager::Instance()->events().CurrentRunningEventConfigs();
    return DateTime::fromUnixSeconds(running.first().endTimestamp);
}

DateTime endOfLiveEvent(const char *feature)
{
    // The feature must have an active event at the time of the call; the pointer in the result is
    // used unchecked.
    return EventsManager::Instance()->GetActiveEvents().value(feature).event->schedule.GetEndDateTime();
}

// --- Remote settings ---

// The published settings with some changes.
class ChangedSettings : public Platform::RemoteConfig
{
public:
    explicit ChangedSettings(std::unique_ptr<RemoteConfig> published) : m_published(std::move(published)) {}

    // Edits to changes take effect here and not before, just as published settings need a fetch.
    // If the fetch fails, the values in force stay as they were.
    Task<Platform::Answer<>> fetchAndActivate() override
    {
        const auto answer = co_await m_published->fetchAndActivate();
        if (answer)
            m_inForce = changes;
        co_return answer;
    }
    // A change in force hides the published value; any other key is passed on to the wrapped
    // service.
    std::optional<QString> value(const QString &key) const override
    {
        const auto change = m_inForce.find(key);
        return change == m_inForce.end() ? m_published->value(key) : *change;
    }
    QHash<QString, QString> changes;

private:
    std::unique_ptr<RemoteConfig> m_published;
    QHash<QString, QString> m_inForce;
};

ChangedSettings &settings()
{
    // Wraps the service at the first call and finds the wrapper again later, so wrappers don't
    // pile up. If the service has been replaced since, the new one is wrapped and starts without
    // changes.
    auto &service = Platform::services().remoteConfig;
    if (!dynamic_cast<ChangedSettings *>(service.get()))
        service = std::make_unique<ChangedSettings>(std::move(service));
    return static_cast<ChangedSettings &>(*service);
}

// Features are controlled in two places: some by remote settings with the texts true and false,
// others by the answer of the A/B test service with 1 and 0. Both are only prepared here; a
// running game has to fetch them again, which is why the happenings drop the line afterwards.
void switchFeatures(bool isOn)
{
    for (const char *key : {"BattlePassEnabled", "FreeCarouselEnabled", "roulette_enabled", "seltrane_enabled",
                            "trellune_enabled", "word_run_enabled"})
        settings().changes[key] = isOn ? "true" : "false";
    QByteArray values;
    for (const char *key : {"ThemeShardingEnabled", "NormalModeEnabled", "LeaderboardEventsEnabled",
                            "StarterPackEnabled", "MilestoneBundleEnabled"})
        values += QByteArray(values.isEmpty() ? "" : ",") + '"' + key + "\":" + (isOn ? "1" : "0");
    Platform::Local::web().pages["/v1/abtests"].body =
        R"([{"id": "game", "type": "CONFIG", "name": "game", "params": {)" + values + "}}]";
}

void replaceInSetting(const char *key, const char *before, const char *after)
{
    // Starts from the value in force, so a change to the same key that has not been fetched yet is
    // overwritten. The setting must exist. Every occurrence of the text is replaced, and if there
    // is none, the setting stays as it is.
    settings().changes[key] = settings().value(key)->replace(QLatin1String(before), QLatin1String(after));
}

// Used after a change on the server's side too: the returning line is what prompts the open game
// to ask again. The caller has to allow time for that, as happen() does.
void loseLineForAMoment()
{
    network().offline = true;
    Player::wait(20);
    network().offline = false;
}

// Awaits the unlinking and drops its result, which gives startTask() a task without a value.
Task<> unlink()
{
    co_await UserAccountManager::Instance()->UnlinkWithProvider(SignInProvider::GooglePlayGames);
}

// Links a guest's account, or unlinks it again.
void changeAccount()
{
    // One test runs the same happening for several pages with the same player, so the account may
    // already be linked from an earlier page.
    UserAccountManager &accounts = *UserAccountManager::Instance();
    if (accounts.IsLinkedWith(SignInProvider::GooglePlayGames))
        startTask(&accounts, unlink());
    else
        accounts.UserAccountHandler->LinkWithProvider(SignInProvider::GooglePlayGames, false);
}

// The position in the table is the test's parameter and also decides which pages it covers in
// RefreshesTheOpenPage. The names become part of the test names, so they must be unique and
// consist of letters, digits or underscores. The functions capture nothing, because they are
// stored as plain function pointers.
constexpr Happening AllHappenings[] = {
    {"Nothing", [] {}, [] {}},
    {"Midnight", [] {}, [] { sleepDays(1); }},
    {"Week", [] {}, [] { sleepDays(7); }},
    {"Month", [] {}, [] { sleepDays(31); }},
    {"BoardEventEnds", [] {}, [] { sleepUntil(endOfBoardEvent().addSeconds(60)); }}, // and the next one starts
    {"CrosswordEventEnds", [] {}, [] { sleepUntil(endOfLiveEvent("Trellune").addSeconds(60)); }},
    {"LetterEventEnds", [] {}, [] { sleepUntil(endOfLiveEvent("Seltrane").addSeconds(60)); }},
    {"SaleBegins", [] { sleepUntil(inMarch(23)); }, [] { sleepUntil(inMarch(24)); }},
    {"SaleEnds", [] { sleepUntil(inMarch(26)); }, [] { sleepUntil(inMarch(27)); }},
    {"Name", [] { network().offline = true; },
     [] {
         // The name is changed while the line is still down, so it has to reach the server after
         // the line has returned.
         ProfileManager::Instance()->TryUpdatePlayerName("Wordsmith");
         network().offline = false;
     }},
    {"Account", [] { Platform::Local::person().providers = {Platform::IdentityProvider::GooglePlayGames}; },
     changeAccount},
    {"LineComes", [] { network().offline = true; }, [] { network().offline = false; }},
    {"LineIsLostAndBack", [] {}, loseLineForAMoment},
    {"SlowLine", [] { network().latency = 20; }, [] { network().latency = 0.1; }},
    {"LateServerTime",
     [] {
         // Lets the next three requests for the settings fail. Nothing more needs to happen later:
         // the wait in happen() gives the open game time to try again.
         for (int tries = 0; tries < 3; ++tries)
             network().failNext("CloudSuite.fetchSettings", {Platform::Failure::Kind::Service, "busy"});
     },
     [] {}},
    {"FeaturesAreSwitchedOff", [] {},
     [] {
         // The new values must be in place before the line returns, or the game would fetch the
         // old ones.
         switchFeatures(false);
         loseLineForAMoment();
     }},
    {"FeaturesAreSwitchedOn", [] { switchFeatures(false); },
     [] {
         switchFeatures(true);
         loseLineForAMoment();
     }},
    {"OtherGifts", [] {}, // in the same trail
     [] {
         replaceInSetting("free_carousel_config", "\"itemAmount\": 1", "\"itemAmount\": 7");
         loseLineForAMoment();
     }},
    {"Language", [] {}, // changed as in the settings
     [] {
         MainMenuController *menu = MainMenuController::Instance();
         if (!menu)
             return; // it can only be changed in the menu
         auto *choice = menu->popup<LanguageChoice>("MainMenu/LanguageChoice");
         choice->open([menu] { menu->Refresh(); });
         choice->choose("French");
     }},
};

} // namespace

class Happenings : public Journey, public testing::WithParamInterface<size_t> // an index in AllHappenings
{
protected:
    ~Happenings() override
    {
        // The game is stopped first, so that it does not react to the services being reset or to
        // the time jumping back.
        stop();
        Platform::Local::web() = {};
        Platform::Local::person() = {};
        FrameLoop::instance().useManualTime(m_begin);
    }
    void startAfterIt()
    {
        stop();
        settings().changes["inactivity_time_limit_seconds"] = "1000000000"; // otherwise the game restarts when it wakes
        // Runs between stop and start, so the game meets the prepared state from its first moment
        // and does not see it change.
        AllHappenings[GetParam()].before();
        start();
    }
    void happen()
    {
        AllHappenings[GetParam()].happens();
        // Leaves time for requests, retries and redrawing, so that the pages are read in their
        // settled state.
        Player::wait(45);
    }
    // Closes notices that something has started, has ended or can't be opened now.
    void takeNotices()
    {
        for (const char *button : {"Continue", "OK"}) {
            // A notice may be followed by another with the same button, hence the loop. Once the
            // test has failed it ends, since a button that cannot be tapped would otherwise keep
            // it going forever.
            while (sees(button) && !HasFailure())
                tap(button);
        }
        for (const char *news : {"leaderboard_event_message", "leaderboard_news_message"}) {
            while (sees(text(news)) && !HasFailure()) {
                Player::pressKey(Qt::Key_Back);
                Player::wait(1);
            }
        }
        Player::wait(4);
    }
    static bool isOpen(const MenuPage &page)
    {
        // Tells whether the player is still away from the home tab, not which page is open. A page
        // with a scene of its own counts as open because the menu is gone; a tab counts as open
        // until the selection falls back to home.
        return page.name == "home" || !isInMenu() ||
               !BottomPanelController::IsBottomPanelButtonSelected(PanelType::home);
    }
    bool opens(const MenuPage &page)
    {
        // A page that is unavailable answers with a notice and leaves the player at home, so the
        // notices are closed before looking.
        openPage(page);
        takeNotices();
        return isOpen(page);
    }

private:
    const DateTime m_begin = utcNow();
};

TEST_P(Happenings, ShowsWhatANewStartWouldShow)
{
    startInMenu("English");
    becomeOldHand(12);
    startAfterIt();
    // Lets the pages load and keep whatever they remember, so that outdated contents would show
    // after the event.
    readAllPages(); // open each page once
    happen();
    const ShownPages open = readAllPages();
    start();
    expectSamePages(open, readAllPages());
}

// The player looks at a page while it happens, and does nothing. Each happening is tested on some of the pages, because
// all of them take minutes: set OPEN_PAGES=all in the environment for those.
TEST_P(Happenings, RefreshesTheOpenPage)
{
    startInMenu("English");
    becomeOldHand(12);
    Vantigo::VantigoSDK::RemoveAds({Vantigo::VGAdType::Banner}); // they change the pages
    readAllPages();                                              // closes messages that are shown only once
    // Any value of the variable selects every page. Otherwise page i is tested when (parameter +
    // i) is divisible by 4: "Midnight", with parameter 1, takes the pages 3, 7, 11 and so on, and
    // four neighbouring happenings cover all pages between them.
    const size_t share = qEnvironmentVariableIsSet("OPEN_PAGES") ? 1 : 4;
    ShownPages open, fresh;
    for (size_t number = GetParam(); const MenuPage &page : menuPages()) {
        if (number++ % share != 0)
            continue;
        startAfterIt();
        goToMenu();
        for (int mission = 0; mission < MissionClaims::week().total;
             ++mission) // at the end of a week, the menu pays them
            MissionClaims::claim(mission);
        if (!opens(page))
            continue; // unavailable until it happens
        // Remembers that the page replaced the menu. If the menu is back after the event, the page
        // has ended, even when a tab other than home is selected and isOpen() would still say yes.
        const bool isInPlaceOfMenu = !MainMenuController::Instance();
        happen();
        takeNotices();
        const bool hasEnded = !isOpen(page) || (isInPlaceOfMenu && MainMenuController::Instance());
        if (hasEnded)
            goToMenu();
        // After a page has ended, this reads what is left of it in the menu, and the fresh game is
        // then read from the same place.
        open[page.name] = page.read();
        start();
        goToMenu();
        // Brings the fresh game to the same place. If the page was closed by the event, it stays
        // in the menu, unless the page could be opened again: then there was no reason to close
        // it, and the test fails. Pages that end with their event are exempt.
        if (!hasEnded)
            openPage(page);
        else if (!page.endsWithEvent && opens(page))
            ADD_FAILURE() << qPrintable(page.name) << " threw the player out";
        fresh[page.name] = page.read();
    }
    expectSamePages(open, fresh);
}

// The range follows the size of the table, so a new entry is tested without further changes. A
// full name is OpenGame/Happenings.RefreshesTheOpenPage/Midnight.
INSTANTIATE_TEST_SUITE_P(OpenGame, Happenings, testing::Range(size_t(0), std::size(AllHappenings)),
                         [](const auto &info) { return std::string(AllHappenings[info.param].name); });

// The comparisons above ignore running times, and their player has no points.
class PassingTime : public Journey
{
protected:
    PassingTime()
    {
        startInMenu("English");
        becomeOldHand(12);
        stop();
        // These tests sleep for days as well, and the restart after inactivity would replace the
        // open page that they watch.
        settings().changes["inactivity_time_limit_seconds"] = "1000000000";
        start();
    }
    ~PassingTime() override
    {
        stop();
        FrameLoop::instance().useManualTime(m_begin);
    }
    // A countdown may lag by a second.
    bool seesTimeTo(const DateTime &end, const QString &around) const
    {
        const auto written = [&](int late) {
            return FormatUtils::GetFormattedTimeLeft(end.addSeconds(late) - utcNow());
        };
        // Searches the scenes and not the popups, so a time written in a popup does not count.
        const auto shows = [&](int late) {
            return Player::findText(Stage::instance().layer(Stage::Layer::Scenes), around.arg(written(late)));
        };
        // A late display still shows one second more than is left, which is the same as counting
        // to an end one second later.
        return shows(0) || shows(1);
    }

private:
    const DateTime m_begin = utcNow();
};

TEST_F(PassingTime, CountdownsRunToTheirEndAndBeginAnew)
{
    const struct
    {
        PanelType page;
        QString around;
        bool isWeekly;
    } countdowns[] = {{PanelType::weeklyMissions, text("reset_timer") + " %1", true},
                      {PanelType::home, "%1", true}, // on the tab of the missions
                      {PanelType::home, text("daily_word_next").replace("%time%", "%1"), false}};
    for (const auto &[page, around, isWeekly] : countdowns) {
        SCOPED_TRACE(qPrintable(around));
        const auto nextMonday = [] { // a week in which summer time starts is an hour shorter
            // The time since a future moment is negative, so subtracting it leads forward: with
            // Monday 200 seconds ahead, now - (-200) is Monday. It is computed anew at each call
            // and gives the following Monday once this one has begun.
            return utcNow() - TimeUtilities::GetTimeSince(
                                  TimeUtilities::GetMonday(today()).addDays(7).withKind(DateTime::Kind::None));
        };
        const DateTime monday = nextMonday();
        // Leaves 200 seconds, of which the start and the way to the page may use up to about 100
        // before the first check.
        sleepUntil(monday.addSeconds(-200));
        // Solves today's word in each length, so that the menu counts down to the next words. The
        // index wraps around the list by the remainder, and the lists must not be empty.
        for (int length = 4; length <= 7; ++length) {
            const QStringList words = GameManager::Instance()->DailyWords.value(length);
            const QString word = words[GameManager::DayIndex(today()) % words.size()].toUpper();
            saved<DailyDataHandler>().SaveAttemptData(today(), "English", length, word, word, true, true);
        }
        start();
        goToMenu();
        if (page != PanelType::home)
            BottomPanelController::EnablePanelSelection(page);
        for (const int left : {100, 80, 5}) {
            // Stops half a second past the mark: for 100 it waits until 99.5 seconds are left,
            // away from the moment at which the written second changes.
            Player::wait((monday - utcNow()).totalSeconds() - left + 0.5);
            EXPECT_TRUE(seesTimeTo(monday, around)) << left;
        }
        Player::wait(8);
        // The last check was 4.5 seconds before the end, so this is 3.5 seconds after it. Weekly
        // countdowns must now run to the next Monday; the one for the daily word is followed only
        // up to midnight.
        EXPECT_TRUE(!isWeekly || seesTimeTo(nextMonday(), around));
    }
}

TEST_F(PassingTime, TheCalendarBeginsANewMonthWithoutPoints)
{
    const QList<MenuPage> pages = menuPages();
    const MenuPage calendar = *std::ranges::find(pages, "calendar", &MenuPage::name);
    goToMenu();
    DailyRewardPerMonth::Instance()->AddPoints(37);
    openPage(calendar);
    Player::wait(3);
    // Confirms that the points are visible at first, as the check after the new month would prove
    // nothing otherwise. It looks for the digits anywhere in the page's text, so a total of 137
    // matches as well.
    ASSERT_TRUE(calendar.read().contains("37"));
    // No month has more than 31 days, so this leaves the current one from any date.
    sleepDays(31);
    Player::wait(5);
    EXPECT_FALSE(calendar.read().contains("37")) << qPrintable(calendar.read());
}

TEST_F(Journey, AFirstStartWithoutALineLacksNothingOnceThereIsOne)
{
    // Set before the first start, so the new player begins without anything from the server. The
    // minute after the line returns must be enough to make up for it without a restart.
    network().offline = true;
    startInMenu("English");
    network().offline = false;
    Player::wait(60);
    const ShownPages open = readAllPages();
    start();
    expectSamePages(open, readAllPages());
}
