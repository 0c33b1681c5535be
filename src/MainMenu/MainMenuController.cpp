#include "MainMenu/MainMenuController.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Popups/SimplePopup.h"
#include "Core/Text/FormatUtils.h"
#include "Economy/EconomySources.h"
#include "Engine/Device.h"
#include "Engine/Texts.h"
#include "MainMenu/AnnouncementManager.h"
#include "MainMenu/DailyWordStatisticsController.h"
#include "MainMenu/LanguageChoice.h"
#include "MainMenu/MainMenuEvents.h"
#include "MainMenu/MainMenuSources.h"
#include "MainMenu/NoticePopup.h"
#include "MainMenu/RatingPopup.h"
#include "MainMenu/SettingsPopup.h"
#include "MainMenu/UniversalPopupManager.h"
#include "MainMenu/UpdatePrompt.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"

#include <QLocale>

namespace Pelmora {

namespace {

// The games beside the daily word. A mode has its button as soon as it is registered; the last column names the
// feature that the player's level opens.
struct ModeButton
{
    const char *mode;
    const char *text;
    const char *icon;
    const char *lock;
};
constexpr ModeButton ModeButtons[] = {
    {"Endless", "mode_endless", "UI/lightning", "Endless"},
    {"WordRun", "mode_word_run", "UI/trophy", "WordRun"},
    {"NormalMode", "mode_levels", "UI/star", ""},
    {"SendChallenge", "mode_challenge", "UI/share", "Challenge"},
};

bool isOpen(const View *page)
{
    return page && page->isActive();
}

} // namespace

MainMenuController::MainMenuController(QQuickItem *parent) : View(parent)
{
    if (PlayerStatsManager *stats = PlayerStatsManager::Instance())
        connect(stats, &PlayerStatsManager::OnMessageRequested, this, &MainMenuController::ShowMessagePanel);
}

// --- Opening ---

void MainMenuController::OpenMainMenu(const MainMenuVisit &visit)
{
    if (!visit.language.isEmpty())
        return ShowMainMenu(visit);
    m_panel->setVisible(false);
    auto *choice = popup<LanguageChoice>(QStringLiteral("MainMenu/LanguageChoice"));
    if (choice)
        choice->askFirst([this, visit] { ShowMainMenu(visit); });
}

void MainMenuController::ShowMainMenu(const MainMenuVisit &visit)
{
    if (openTutorialFirst())
        return;
    finishFirstDailySteps();
    m_panel->setVisible(true);
    if (visit.goToCalendar)
        OpenCalendar(5, visit.calendarDate);
    Refresh();
    GameLoaded = true;
    if (AnnouncementManager *announcements = AnnouncementManager::Instance())
        announcements->BeginVisit();
    emit MainMenuEvents::instance().OnMainMenuUpdated();
    showPopupOfTheVisit(visit);
}

// Events have had their chance by now: their announcements come first.
void MainMenuController::showPopupOfTheVisit(const MainMenuVisit &visit)
{
    ShowNewContentPopup();
    AnnouncementManager *announcements = AnnouncementManager::Instance();
    if (!announcements || !announcements->CanAnnounce() || IsCalendarOpen())
        return;
    if (showUpdatePrompt()) {
        announcements->RegisterAnnouncement();
    } else if (visit.exitingGame && RatingPopup::takeTurn()) {
        announcements->RegisterAnnouncement();
        popup<RatingPopup>(QStringLiteral("MainMenu/RatingPopup"))->Show();
    }
}

void MainMenuController::Refresh()
{
    GameManager &game = *GameManager::Instance();
    m_dailyWords = dailyWordCards(game.SelectedLanguageName(), game.difficulties());
    emit updated();
    emit minutePassed();
    if (PlayerStatsManager *stats = PlayerStatsManager::Instance())
        emit stats->OnMainMenuUpdated();
}

// Who has played before the tutorial existed needs none.
bool MainMenuController::openTutorialFirst()
{
    GameManager &game = *GameManager::Instance();
    if (RemoteConfigManager::OnBoardingSetupID() <= 0)
        return false;
    const SaveDataManager &saves = *SaveDataManager::Instance();
    FtueTutorialDataHandler &tutorial = *saves.FtueTutorialDataHandler;
    const QString language = game.SelectedLanguageName();
    if (saves.DailyDataHandler->TotalFinishedGames() + saves.WordRunDataHandler->GetTotalWordsCompleted() +
            saves.EndlessDataHandler->TotalFinishedGames() >
        0)
        tutorial.SetPlayerReachedEndOfContent(language, true);
    if (tutorial.GetPlayerReachedEndOfContent(language) || !game.isModeRegistered(QStringLiteral("FTUETutorial")))
        return false;
    game.EnterFTUETutorialMode();
    return true;
}

// Offers of further tries and ads between daily games wait for this.
void MainMenuController::finishFirstDailySteps()
{
    const SaveDataManager &saves = *SaveDataManager::Instance();
    if (saves.PlayerDataHandler->GetFtueDailyStatus() != DailyStatus::Finished &&
        saves.DailyDataHandler->TotalFinishedGames() > 0)
        saves.PlayerDataHandler->SetFtueDailyStatus(DailyStatus::Finished);
}

void MainMenuController::enabled()
{
    View::enabled();
    AndroidNativeInput::BackButtonPressed.add(this, &MainMenuController::handleBackButton);
    startTask(this, followTheClock());
}

void MainMenuController::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &MainMenuController::handleBackButton);
    View::disabled();
}

void MainMenuController::handleBackButton()
{
    if (m_panel->isVisible() && !BasePopup::IsAnyPopupVisible() && !PopUpLayer::IsAnyPopupVisible())
        emit GameManager::Instance()->OpenLeaveApplicationPopup();
}

Task<> MainMenuController::followTheClock()
{
    DateTime day = today();
    while (true) {
        co_await realSeconds(60 - localNow().second());
        if (today() != day && GameLoaded) {
            day = today();
            Refresh(); // new words
        }
        emit minutePassed();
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
    for (const ModeButton &button : ModeButtons) {
        const QString mode = QLatin1String(button.mode);
        if (GameManager::Instance()->isModeRegistered(mode))
            shown.append(QVariantMap{{"mode", mode},
                                     {"text", QLatin1String(button.text)},
                                     {"icon", QLatin1String(button.icon)},
                                     {"lock", QLatin1String(button.lock)}});
    }
    return shown;
}

QString MainMenuController::date() const
{
    const DateTime day = today();
    const QLocale locale(Texts::instance().languageId().toLower());
    QString date = locale.toString(QDate(day.year(), day.month(), day.day()), QLocale::LongFormat);
    for (QChar &letter : date) { // the game writes one kind of digits throughout
        if (letter.isDigit())
            letter = QChar(u'0' + letter.digitValue());
    }
    return date;
}

QString MainMenuController::timeToNextWords() const
{
    const bool allDone = std::all_of(m_dailyWords.begin(), m_dailyWords.end(),
                                     [](const DailyWordCard &card) { return card.isWon() || card.isLost(); });
    return allDone ? FormatUtils::GetFormattedTimeLeft(today().addDays(1) - localNow()) : QString();
}

// --- Games ---

void MainMenuController::StartDailyWord(int wordLength)
{
    GameManager::Instance()->SelectedCalendarDate = today(); // the results then offer the next length
    GameManager::Instance()->StartDailyWord(wordLength, -1);
}

void MainMenuController::enterMode(const QString &name)
{
    if (name == u"NormalMode")
        EnterNormalMode();
    else
        GameManager::Instance()->EnterMode(name);
}

void MainMenuController::EnterEndless()
{
    GameManager::Instance()->EnterEndlessMode();
}

void MainMenuController::EnterWordRun()
{
    GameManager::Instance()->EnterWordRunMode();
}

void MainMenuController::EnterNormalMode()
{
    if (mainMenuSources().hasEnergy())
        GameManager::Instance()->EnterNormalMode();
}

// --- Pages ---

View *MainMenuController::openPage(QPointer<View> &page, const QString &templatePath)
{
    if (!page && !templatePath.isEmpty())
        page = createView<View>(templatePath, m_pages);
    if (page)
        page->setActive(true);
    return page;
}

void MainMenuController::OpenCalendar(int wordLength, const DateTime &day)
{
    GameManager::Instance()->SelectedCalendarDate = DateTime::minimum();
    GameManager::Instance()->SelectedCalendarDifficulty = 0;
    View *calendar = openPage(m_calendar, mainMenuSources().calendarPage);
    if (!calendar)
        return;
    m_panel->setVisible(false);
    mainMenuSources().openCalendar(calendar, day == DateTime::minimum() ? today() : day, wordLength);
}

void MainMenuController::CloseDailyCalendar()
{
    if (!IsCalendarOpen())
        return;
    mainMenuSources().closeCalendar(m_calendar);
    m_calendar->setActive(false);
    m_panel->setVisible(true);
    Refresh();
}

bool MainMenuController::IsCalendarOpen() const
{
    return isOpen(m_calendar);
}

void MainMenuController::OpenCloseDailyMissions(bool open)
{
    if (open && openPage(m_missions, mainMenuSources().missionsPage)) {
        emit MainMenuEvents::instance().OnMissionOpen();
    } else if (!open && isDailyMissionOpen()) {
        m_missions->setActive(false);
        emit MainMenuEvents::instance().OnMissionClose();
    }
}

bool MainMenuController::isDailyMissionOpen() const
{
    return isOpen(m_missions);
}

QList<QQuickItem *> MainMenuController::GetDailyMissionElements() const
{
    return m_missions ? m_missions->childItems() : QList<QQuickItem *>();
}

void MainMenuController::SetThemeShardingPanelActivity(bool active)
{
    if (active)
        openPage(m_themes, mainMenuSources().themesPage);
    else if (m_themes)
        m_themes->setActive(false);
}

QList<QQuickItem *> MainMenuController::GetThemeShardingTransforms() const
{
    return m_themes ? m_themes->childItems() : QList<QQuickItem *>();
}

// --- Popups ---

void MainMenuController::openSettings()
{
    if (auto *settings = popup<SettingsPopup>(QStringLiteral("MainMenu/SettingsPopup")))
        settings->Show();
}

void MainMenuController::openStatistics()
{
    const GameManager &game = *GameManager::Instance();
    auto *statistics = popup<DailyWordStatisticsController>(QStringLiteral("MainMenu/DailyWordStatistics"));
    if (statistics)
        statistics->ShowStatistics(game.SelectedLanguageName(), game.difficulties().value(1));
}

void MainMenuController::explainGems()
{
    if (!economySources().openShop) // else the counter leads there by itself
        UniversalPopupManager::EnableMissingDiamondInfoPopup();
}

void MainMenuController::ShowNewContentPopup()
{
    EndlessDataHandler &endless = *SaveDataManager::Instance()->EndlessDataHandler;
    const QString language = GameManager::Instance()->SelectedLanguageName();
    if (!endless.GetPlayerReachedEndOfContent(language))
        return;
    endless.SetPlayerReachedEndOfContent(language, false);
    showNotice({"UI/gift", "new_content_title", "new_content_message"});
}

void MainMenuController::CloseAllPopups()
{
    for (QQuickItem *each : m_popups->childItems()) {
        if (auto *popup = qobject_cast<SimplePopup *>(each); popup && popup->IsShown())
            popup->Hide();
    }
    mainMenuSources().closeOffers();
}

void MainMenuController::ShowMessagePanel(const QString &message)
{
    emit messageShown(message);
}

} // namespace Pelmora
