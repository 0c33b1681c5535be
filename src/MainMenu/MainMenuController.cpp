/*
 * Runs the main menu from its opening until the player leaves for a game. A visit enters through
 * OpenMainMenu, which asks for a language if the visit has none. ShowMainMenu then either enters
 * the tutorial or shows the panel and starts welcome, which adds the calendar and the
 * announcements in later frames. Meanwhile followTheClock reports the passing time. Refresh
 * rebuilds the stored cards of the daily words when the day or the settings change or the calendar
 * closes, and the getters for the screen read these cards and the game's current state.
 */
#include "MainMenu/MainMenuController.h"

#include "Accounts/UserAccountManager.h"
#include "Calendar/CalendarEvents.h"
#include "Calendar/CalendarMonth.h"
#include "Calendar/DailyRewardPerMonth.h"
#include "Calendar/DailyWordCalendarReworked.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Popups/SimplePopup.h"
#include "Core/Text/FormatUtils.h"
#include "Daily/DailyWordStatisticsController.h"
#include "Economy/EconomySources.h"
#include "Economy/UniversalPopupManager.h"
#include "Engine/Device.h"
#include "Engine/Texts.h"
#include "MainMenu/LanguageChoice.h"
#include "MainMenu/RatingPopup.h"
#include "MainMenu/SettingsPopup.h"
#include "MainMenu/UpdatePrompt.h"
#include "Modules/Tools/VGUpdatePopup.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/InFront.h"
#include "Shell/ModeEntry.h"
#include "Shell/Notices/AnnouncementManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Shell/Notices/NoticePopup.h"
#include "Shell/PlayedGames.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WorldWatch.h"
#include "Tabs/BottomPanelController.h"
#include "Tutorial/TutorialMode.h"

#include <QLocale>

namespace Pelmora {

MainMenuController::MainMenuController(QQuickItem *parent) : View(parent)
{
    const GameManager &game = *GameManager::Instance();
    // Without a language no cards can be made yet; m_dailyWords then stays empty until a Refresh.
    if (!game.SelectedLanguageName().isEmpty()) // creates the cards with the screen, a little in each frame
        m_dailyWords = dailyWordCards(game.SelectedLanguageName(), game.difficulties());
    if (PlayerStatsManager *stats = PlayerStatsManager::Instance())
        connect(stats, &PlayerStatsManager::OnMessageRequested, this, &MainMenuController::ShowMessagePanel);
}

// --- Opening ---

void MainMenuController::OpenMainMenu(const MainMenuVisit &visit)
{
    if (!visit.language.isEmpty())
        return ShowMainMenu(visit);
    // The panel stays hidden behind the language page until ShowMainMenu shows it again.
    showPanel(false);
    auto *choice = popup<LanguageChoice>(QStringLiteral("MainMenu/LanguageChoice"));
    if (choice)
        choice->askFirst([this, visit] { ShowMainMenu(visit); });
}

void MainMenuController::ShowMainMenu(const MainMenuVisit &visit)
{
    // Players who left the tutorial see the menu, and continue next time. Players who came by a link haven't seen it
    // yet.
    const bool knowsTutorial =
        saved<FtueTutorialDataHandler>().HasBegun(GameManager::Instance()->SelectedLanguageName());
    const bool isNewcomer = !knowsTutorial && finishedClassicGames() == 0;
    // After a game, a player who has begun the tutorial gets the menu, even with no classic game
    // finished. Someone who came by a link, with nothing begun and nothing finished, counts as a
    // newcomer and is sent to the tutorial although exitingGame is set.
    if ((!visit.exitingGame || isNewcomer) && openTutorialFirst())
        return;
    // On the first choice the language page doesn't close itself, so it has to be closed here,
    // before the panel appears.
    if (auto *choice = findChildView<LanguageChoice>(m_popups))
        choice->setActive(false);
    finishFirstDailySteps();
    keepUpToDate(this, Change::Settings, [this] { Refresh(); }); // modes may be switched on or off
    showPanel(true);
    startTask(this, welcome(visit));
}

// Everything else is shown after the menu itself: together it would be too much for one frame.
Task<> MainMenuController::welcome(MainMenuVisit visit)
{
    co_await nextFrame();
    if (visit.goToCalendar)
        DailyWordCalendarReworked::Open(GameManager::Instance()->SelectedDifficulty, visit.calendarDate);
    // From now on followTheClock may refresh the menu when the day changes.
    GameLoaded = true;
    AnnouncementManager *announcements = AnnouncementManager::Instance();
    // The visit begins before the signal below, so listeners that react to the signal find it
    // already begun.
    if (announcements)
        announcements->BeginVisit(m_popups);
    oweUpdateGift();
    emit MainMenuEvents::instance().OnMainMenuUpdated();
    if (!announcements)
        co_return;
    if (DailyWordCalendarReworked::IsOpen()) { // where many daily words lead back to
        // Announcements wait until the calendar is closed. What the player sees is checked a frame
        // later, because by then something else may have covered the menu or another tab may be
        // selected.
        co_await until([] { return !DailyWordCalendarReworked::IsOpen(); });
        co_await nextFrame();
        if (IsCovered() || !BottomPanelController::IsBottomPanelButtonSelected(PanelType::home))
            co_return; // the player has news of the leaderboards, or went on to another page
    }
    announcements->Suggest(Announcement::Need, [] { return Vantigo::VGUpdatePopup::Instance().ActivatePopup(); });
    announcements->Suggest(Announcement::News, ShowNewContentPopup);
    if (visit.exitingGame)
        announcements->Suggest(Announcement::Question, [this] { return askForRating(); });
    announcements->ShowMostUseful();
}

bool MainMenuController::askForRating()
{
    const bool isDue = RatingPopup::takeTurn();
    if (isDue)
        popup<RatingPopup>(QStringLiteral("MainMenu/RatingPopup"))->Show();
    return isDue;
}

// Replaces all cards before it emits, so listeners already read the new ones. It also passes the
// update on to the player's statistics, if that service exists.
void MainMenuController::Refresh()
{
    GameManager &game = *GameManager::Instance();
    m_dailyWords = dailyWordCards(game.SelectedLanguageName(), game.difficulties());
    emit updated();
    emit ticked();
    if (PlayerStatsManager *stats = PlayerStatsManager::Instance())
        emit stats->OnMainMenuUpdated();
}

// Players who have played anything else don't need it.
bool MainMenuController::openTutorialFirst()
{
    GameManager &game = *GameManager::Instance();
    // An id of 0 or less switches the tutorial off, and then nothing is marked as skipped either.
    if (RemoteConfigManager::OnBoardingSetupID() <= 0)
        return false;
    FtueTutorialDataHandler &tutorial = saved<FtueTutorialDataHandler>();
    const QString language = game.SelectedLanguageName();
    // There is no return after skipping: the check below reads the saved progress and decides.
    // True is only returned once the tutorial mode has been entered, and then ShowMainMenu stops.
    if (finishedClassicGames() > 0)
        skipTutorial(language);
    if (tutorial.GetPlayerReachedEndOfContent(language) || !game.isModeRegistered(QStringLiteral("FTUETutorial")))
        return false;
    game.EnterFTUETutorialMode();
    return true;
}

// Offers of more rows and ads between daily games wait for this.
void MainMenuController::finishFirstDailySteps()
{
    // Written only when the status has to change, that is, once a daily game is finished and the
    // status doesn't say so yet.
    if (saved<PlayerDataHandler>().GetFtueDailyStatus() != DailyStatus::Finished &&
        saved<DailyDataHandler>().TotalFinishedGames() > 0)
        saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished);
}

void MainMenuController::enabled()
{
    View::enabled();
    startTask(this, followTheClock());
}

void MainMenuController::started()
{
    if (BottomPanelController *bar = BottomPanelController::Instance())
        bar->AddButtonDoubleClickAction(PanelType::home, [this] { CloseAllPopups(); });
    // The calendar replaces the whole panel. When it closes, the cards are rebuilt, because their
    // state may have changed in the meantime.
    connect(&CalendarEvents::instance(), &CalendarEvents::OnOpen, this, [this] { showPanel(false); });
    connect(&CalendarEvents::instance(), &CalendarEvents::OnClose, this, [this] {
        showPanel(true);
        Refresh();
    });
}

void MainMenuController::showPanel(bool visible)
{
    m_panel->setVisible(visible);
    // The bar at the bottom comes and goes together with the panel.
    visible ? BottomPanelController::EnableSelf() : BottomPanelController::DisableSelf();
}

Task<> MainMenuController::followTheClock()
{
    DateTime day = today();
    // Starting at minute 0 makes the first pass emit a tick after one second, whatever the time.
    for (qint64 minute = 0;;) {
        co_await realSeconds(1);
        const DateTime now = localNow();
        // At 22:15:31 the minute is the same as at 22:15:30, so nothing happens until 22:16. From
        // 23:00 on, every pass goes through.
        if (now.toUnixSeconds() / 60 == minute && now.hour() < 23) // seconds are only shown in the last hour
            continue;
        minute = now.toUnixSeconds() / 60;
        // The stored day only advances together with a Refresh. If the day changes before
        // GameLoaded is set, the difference remains and a later pass catches up.
        if (today() != day && GameLoaded) {
            day = today();
            Refresh(); // new words
        }
        emit ticked();
    }
}

// --- What the menu shows ---

QVariantList MainMenuController::dailyWords() const
{
    QVariantList cards;
    for (const DailyWordCard &card : m_dailyWords)
        cards.append(QVariant::fromValue(card));
    return cards;
}

QVariantList MainMenuController::modes() const
{
    QVariantList shown;
    for (const ModeRecord &mode : GameManager::Instance()->modes()) {
        // Modes without a button text have no place in the menu, even when they are on. The note
        // is optional, so its function may be unset.
        if (!mode.button.text.isEmpty() && mode.isOn())
            shown.append(QVariantMap{{"mode", mode.name},
                                     {"text", mode.button.text},
                                     {"note", mode.button.note ? mode.button.note() : QString()},
                                     {"icon", mode.button.icon},
                                     {"lock", mode.button.lock}});
    }
    return shown;
}

QString MainMenuController::date() const
{
    const DateTime day = today();
    const QLocale locale(Texts::instance().languageId().toLower());
    QString date = locale.toString(QDate(day.year(), day.month(), day.day()), QLocale::LongFormat);
    // This has to come before the replacement below, which looks for a plain 1 between spaces:
    // "mardi 1 janvier" matches, "mardi 11 janvier" doesn't.
    for (QChar &letter : date) { // the game writes one kind of digits throughout
        if (letter.isDigit())
            letter = QChar(u'0' + letter.digitValue());
    }
    // Some languages write the first day differently, such as "1er janvier".
    return date.replace(QStringLiteral(" 1 "), u' ' + dayTitle(day).section(u' ', 0, 0) + u' ');
}

QString MainMenuController::timeToNextWords() const
{
    // A lost word counts as done just like a won one. An empty list counts as done too, because
    // all_of is true for it.
    const bool allDone = std::all_of(m_dailyWords.begin(), m_dailyWords.end(),
                                     [](const DailyWordCard &card) { return card.isWon() || card.isLost(); });
    // Counts down to the next midnight: at 21:30, two and a half hours are left. While a word is
    // still open, the text is empty.
    return allDone ? FormatUtils::GetFormattedTimeLeft(today().addDays(1) - localNow()) : QString();
}

bool MainMenuController::calendarHasReward()
{
    return !DailyRewardPerMonth::MonthsWithRewards().isEmpty();
}

bool MainMenuController::suggestsLinking()
{
    return UserAccountManager::Instance()->ShouldSuggestLinking();
}

// --- Games ---

void MainMenuController::StartDailyWord(int wordLength)
{
    GameManager::Instance()->SelectedCalendarDate = today(); // the results then offer the next length
    GameManager::Instance()->StartDailyWord(wordLength, -1);
}

void MainMenuController::enterMode(const QString &name)
{
    enterModeFromMenu(name);
}

// --- Popups ---

void MainMenuController::openCalendar()
{
    DailyWordCalendarReworked::Open();
}

bool MainMenuController::IsCovered()
{
    // The calendar is asked separately, because welcome needs to know about anything that hides
    // the menu, not only about popups.
    return IsPopupOpen() || DailyWordCalendarReworked::IsOpen() || IsSomethingInFront();
}

void MainMenuController::openSettings()
{
    if (auto *settings = popup<SettingsPopup>(QStringLiteral("MainMenu/SettingsPopup")))
        settings->Show();
}

void MainMenuController::openStatistics()
{
    const GameManager &game = *GameManager::Instance();
    auto *statistics = popup<DailyWordStatisticsController>(QStringLiteral("Daily/DailyWordStatistics"));
    if (statistics)
        statistics->ShowStatistics(game.SelectedLanguageName(), game.difficulties().value(1));
}

void MainMenuController::explainGems()
{
    if (!economySources().openShop) // otherwise the gem counter opens the shop
        UniversalPopupManager::EnableMissingDiamondInfoPopup();
}

bool MainMenuController::ShowNewContentPopup()
{
    EndlessDataHandler &endless = saved<EndlessDataHandler>();
    const QString language = GameManager::Instance()->SelectedLanguageName();
    if (!endless.GetPlayerReachedEndOfContent(language))
        return false;
    // Clearing the mark shows the notice once: the next visit finds it unset and returns false,
    // until it is set again for this language.
    endless.SetPlayerReachedEndOfContent(language, false);
    showNotice({"UI/gift", "new_content_title", "new_content_message"});
    return true;
}

void MainMenuController::CloseAllPopups()
{
    // childItems returns a copy of the list, so the loop goes on undisturbed if hiding takes a
    // popup out of its parent. Children that aren't a SimplePopup, such as the language page, stay
    // as they are.
    for (QQuickItem *each : m_popups->childItems()) {
        if (auto *popup = qobject_cast<SimplePopup *>(each); popup && popup->IsShown())
            popup->Hide();
    }
}

void MainMenuController::ShowMessagePanel(const QString &message)
{
    // Only passes the text on; whoever listens to the signal displays it. Messages from the
    // player's statistics arrive here through the connection made in the constructor.
    emit messageShown(message);
}

} // namespace Pelmora
