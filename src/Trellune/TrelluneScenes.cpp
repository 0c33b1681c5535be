/*
 * Moves the player between the event's landing page, its game screen and the main menu, and opens
 * the result popup of an ended leaderboard. A Load function picks a scene and hands EnterScene() a
 * start task, which then looks up that scene's controller and initializes it. If the controller or
 * its data is not there, the start tasks of the landing page and the tutorial turn to another Load
 * function. During a test event, requests for the menu, a restart or closing a level are only
 * logged.
 */
#include "Trellune/TrelluneManager.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/SceneEnd.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "EventGames/LevelInterstitial.h"
#include "Leaderboard/ResultPopup.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Shell/GameManager.h"
#include "Trellune/TrelluneSettings.h"
#include "Trellune/Event/AnalyticsHandler.h"
#include "Trellune/Game/GameplayController.h"
#include "Trellune/Landing/LandingPageController.h"

// Switches between the screens of the crossword event.
namespace Pelmora::Trellune {

namespace {

const QString LandingScene = QStringLiteral("TrelluneLanding");
const QString GameScene = QStringLiteral("TrelluneGame");
const QColor TransitionColor(0x6A, 0x40, 0xB5);

} // namespace

void TrelluneManager::LoadLandingPageScene()
{
    if (!Config())
        return;
    // Comes before the choice of scene, so the announcement counts as opened even for a player who
    // is sent to the tutorial.
    if (!saves().WasAnnouncementOpened())
        saves().AnnouncementOpened();
    GameManager &game = *GameManager::Instance();
    if (saves().IsTutorialCompleted() || HasEnded()) // the page says that it has ended
        game.EnterScene(LandingScene, TransitionColor, [this] { return startLandingPage(); });
    else
        game.EnterScene(GameScene, TransitionColor, [this] { return startTutorial(); });
}

Task<> TrelluneManager::startLandingPage()
{
    auto *page = Scenes::instance().find<LandingPageController>();
    // Config() was checked before the scene change, but it can have become null since then.
    if (page && Config())
        page->Initialize();
    else
        LoadMainMenuScene(); // the event ended while the screen was loading
    co_return;
}

Task<> TrelluneManager::startTutorial()
{
    auto *screen = Scenes::instance().find<GameplayController>();
    const std::optional<TutorialConfig> tutorial = GetTutorial();
    // The lesson consists of two swaps, so a configuration that lacks either one is treated as if
    // there were none.
    if (screen && tutorial && tutorial->firstSwap && tutorial->secondSwap) {
        screen->InitializeTutorial(*tutorial);
    } else {
        DebugUtils::LogError(QStringLiteral("[Trellune] There is no tutorial for %1").arg(language()));
        // Has to precede the next call: while the event runs, LoadLandingPageScene() picks the
        // tutorial again as long as IsTutorialCompleted() is false.
        TutorialCompleted(); // the help explains the game instead
        LoadLandingPageScene();
    }
    co_return;
}

void TrelluneManager::LoadGameplayScene()
{
    if (m_testEvent)
        return DebugUtils::Log(QStringLiteral("[Trellune] Restart level requested!"));
    if (HasEnded())
        return LoadLandingPageScene(); // it tells the player that the event has ended
    GameManager::Instance()->EnterScene(GameScene, TransitionColor, [this] { return startLevel(); });
}

Task<> TrelluneManager::startLevel()
{
    // GetCurrentLevel() counts the levels won, so adding 1 gives the number of the level about to
    // start. With 4 won and a minimum of 5, 4 + 1 >= 5 holds and the fifth level is preceded by
    // the interstitial.
    if (GetCurrentLevel() + 1 >= TrelluneSettings::TrelluneInterstitialAdsMinimumLevel()) {
        co_await showLevelInterstitial(QStringLiteral("trellune"), LevelInterstitialLocation::Start,
                                       QStringLiteral("TrelluneLevelStart"));
    }
    // The controller is looked up only after the wait above, so no pointer to it is held while the
    // interstitial is open.
    if (auto *screen = Scenes::instance().find<GameplayController>())
        screen->InitializeLevel();
    AnalyticsHandler::OnLevelStarted(GetCurrentLevel() + 1);
}

void TrelluneManager::LoadMainMenuScene()
{
    if (m_testEvent)
        return DebugUtils::Log(QStringLiteral("[Trellune] Main menu requested!"));
    GameManager::Instance()->ExitGameMode();
}

void TrelluneManager::CloseLevel(bool isTutorial)
{
    if (m_testEvent)
        return DebugUtils::Log(QStringLiteral("[Trellune] Close level requested!"));
    // An unfinished tutorial of a running event goes to the menu because LoadLandingPageScene()
    // would just start it again.
    if (!Config() || (isTutorial && !saves().IsTutorialCompleted() && !HasEnded()))
        LoadMainMenuScene();
    else
        LoadLandingPageScene();
}

void TrelluneManager::OpenHelpPopup()
{
    const QString name = QStringLiteral("Trellune/HelpPopup");
    if (auto *popup = m_popups.GetObjById<SimplePopup>(name, name)) {
        endWithScene(popup);
        popup->Show();
    }
}

// --- The leaderboard result ---

static constexpr OwedBundle BoardPrize{"TrelluneBoardPrize", Category::Trellune};

void TrelluneManager::showResult(const Leaderboard::LeaderboardVersionEntry &entry)
{
    const DateTime participation = saves().GetLeaderboardParticipationDate();
    // A participation dated at or after the end of this board belongs to a later one, so the entry
    // is dropped.
    if (participation == DateTime::minimum() || participation >= entry.version.end)
        return m_result.reset(); // it was found again while the player was looking at it
    saves().SkipParticipationsBefore(entry.version.end);
    const auto rewards = saves().GetLeaderboardRewards();
    if (!rewards)
        return m_result.reset();
    DebugUtils::Log(QStringLiteral("[Trellune] Opening Leaderboard reward popup!"));
    AnnouncementManager::Instance()->RegisterAnnouncement();
    auto *popup = createView<Leaderboard::ResultPopup>(QStringLiteral("Leaderboard/ResultPopup"),
                                                       Stage::instance().layer(Stage::Layer::Popups));
    // Unlike the exits above, this one keeps m_result, so the result is not lost when the popup
    // can't be created.
    if (!popup)
        return;
    m_resultPopup = popup;
    endWithScene(popup); // the next menu opens it again
    // The callback holds its own copy of the entry, because it runs after this function has
    // returned and resets m_result itself.
    popup->Initialize(text(QStringLiteral("trellune_announcement_title")), *rewards, entry, BoardPrize, TransitionColor,
                      [this, entry] {
                          // Ranks count from 0 in the entry and from 1 in the save: rank 0 is
                          // stored as 1. The analytics call below gets the rank from 0.
                          saved<Saved::LeaderboardDataHandler>().SavePlayerRank(entry.rank + 1);
                          // The config id is read from the participation, so this must run before
                          // the participation is cleared.
                          AnalyticsHandler::OnPlayerRanked(saves().GetLeaderboardParticipationConfigId(), entry.rank);
                          saves().ClearPreviousLeaderboardParticipation();
                          // Emptied first, so that lookForResult() starts without the result that
                          // was just shown.
                          m_result.reset();
                          lookForResult();
                      });
}

} // namespace Pelmora::Trellune
