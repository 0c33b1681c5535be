/*
 * Runs the page between levels, which shows the tower the hero climbs or, in the later phase, the
 * leaderboard. In the tower phase an introduction task moves the hero and then enables the play
 * button, or hands out the prize at the top and slides in the board. A second task updates the
 * countdown every second and announces the end of the event. The two share a few flags:
 * m_introduced holds the clock's announcement back until the introduction is over, m_canPlay
 * guards the start of a level, and m_toldEnd keeps the announcement from coming twice.
 */
#include "Trellune/Landing/LandingPageController.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Popups/SimplePopup.h"
#include "Core/Popups/Slide.h"
#include "Core/Text/FormatUtils.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"
#include "LiveEvents/EndOfEventPopup.h"
#include "Trellune/Landing/LeaderboardPanel.h"
#include "Trellune/Landing/TowerCompletedPopup.h"
#include "Trellune/Landing/TowerController.h"
#include "Trellune/Widgets/VisualLivesController.h"
#include "Trellune/Widgets/VisualRewardController.h"

namespace Pelmora::Trellune {

void LandingPageController::started()
{
    View::started();
    // With a manager present, Initialize() is left to the caller. Otherwise a test event has to be
    // running first, as Initialize() uses the manager at once.
    if (TrelluneManager::Instance())
        return;
    m_testManager = std::make_unique<TrelluneManager>();
    m_testManager->PlayTestEvent(TrelluneConfig::GetTestConfig(), 200, EventPhase::Tower);
    Initialize();
}

void LandingPageController::Initialize()
{
    TrelluneManager &manager = *TrelluneManager::Instance();
    m_topBar->Initialize(QStringLiteral("default"));
    if (BackButton *back = m_topBar->AddBackButton())
        back->SetUp([this] { close(); });
    if (HelpButton *help = m_topBar->AddHelpButton())
        help->SetUp([] { TrelluneManager::Instance()->OpenHelpPopup(); });
    if (CurrencyHandler *gems = m_topBar->AddCurrencyHandler())
        gems->SetUp(CurrencyIds::GemsKey);
    m_lives->Initialize();
    m_rewardTrack->Show(manager.GetRewardData());
    SlideIn(m_lives, Qt::LeftEdge, 0.5);
    SlideIn(m_rewardTrack, Qt::RightEdge, 0.5);
    startTask(this, followTheClock());

    // In this phase the board is in place at once, without a slide, and no introduction is played.
    if (manager.GetEventPhase() == EventPhase::Leaderboard) {
        showBoard(0);
        activatePlayButton();
        m_introduced = true;
        return;
    }
    m_tower->Initialize(*manager.Config());
    // Kept so that tellEnd() can stop it.
    m_introduction = startTask(this, introduce());
}

// --- The tower ---

// Scrolls up to the hero, who then walks on to the next level.
Task<> LandingPageController::introduce()
{
    TrelluneManager &manager = *TrelluneManager::Instance();
    const int perFloor = manager.Config()->levelsPerFloor;
    const int level = manager.GetCurrentLevel();
    // Capped at floorCount, so levels played beyond the tower still count as its top.
    const int floor = std::min(level / perFloor, manager.Config()->floorCount);
    const int onFloor = level - floor * perFloor;
    const bool hasWon = manager.TakeLevelCompleted();
    const bool isAtTop = level >= manager.Config()->levelCount();
    // A win that leaves no level done on the new floor means the hero still stands on the floor
    // below. At the top he is placed there at every visit, with or without a new win.
    const bool climbs = isAtTop || (hasWon && onFloor == 0);
    const int heroFloor = climbs ? floor - 1 : floor;

    co_await endOfFrame(); // the tower's height is set by then
    // Starts up to three floors lower, so there is a way to scroll: floor 5 is approached from 2,
    // floors 0 to 3 from the bottom.
    m_tower->ShowFloor(std::max(0, floor - 3));
    co_await seconds(0.1);
    co_await m_tower->ScrollToFloor(heroFloor);
    // The hero is put where he stood before the win. With 5 levels per floor, a win that leads to
    // level 7 puts him on floor 1 at place 1, from where he walks to 2; one that leads to level 10
    // puts him on floor 1 at place 4, from where he climbs to floor 2.
    const Tween appeared = m_tower->PlaceHero(heroFloor, climbs ? perFloor - 1 : hasWon ? onFloor - 1 : onFloor);
    if (climbs || hasWon)
        co_await m_tower->Finished(appeared);

    // Must be tested before climbs, which is true here as well. The play button is left to
    // rewardTower().
    if (isAtTop) {
        co_await m_tower->AnimateStairsIn();
        co_await m_tower->ScrollToFloor(floor);
        co_await m_tower->AnimateCelebration();
        co_await rewardTower();
        m_introduced = true;
        co_return;
    }
    if (climbs) {
        co_await m_tower->AnimateToNextFloor();
        co_await m_tower->ScrollToFloor(floor);
    } else if (hasWon) {
        co_await m_tower->AnimateToNextLevel(onFloor);
    } else if (!manager.HasEnded() && manager.ShowHelpPopup()) {
        manager.OpenHelpPopup();
    }
    activatePlayButton();
    m_introduced = true;
}

// Until the reward is collected, the player's event phase stays at the tower, and this is repeated at the next visit. A
// reward that was given in the menu meanwhile isn't shown again.
Task<> LandingPageController::rewardTower()
{
    TrelluneManager &manager = *TrelluneManager::Instance();
    // The debt is noted before it is read, so an empty one below means that the prize has already
    // been paid out.
    if (EconomyManager::Instance())
        manager.OweTowerReward();
    if (EconomyManager::Instance() && TowerPrize.GetOwed().isEmpty()) {
        manager.TowerRewardCollected();
    } else {
        auto *popup = createView<TowerCompletedPopup>(QStringLiteral("Trellune/TowerCompletedPopup"),
                                                      Stage::instance().layer(Stage::Layer::Popups));
        if (!popup)
            co_return;
        endWithScene(popup); // the prize is owed, so it can't get lost
        Reply<bool> collected;
        popup->Initialize(*manager.Config()->towerReward, [collected] { collected.send(true); });
        // Rests here until the popup's callback sends the reply, so the board doesn't slide in
        // before the prize is collected.
        co_await collected;
    }
    // Asked only now, as the request may have come while the popup was open.
    if (const EventHandler *events = manager.Events(); events && events->ChangeConfigRequested)
        co_return; // the leaderboard phase doesn't start any more
    co_await seconds(0.5);
    co_await finished(showBoard(1));
    co_await seconds(0.8);
    findChildView<LeaderboardPanel>(m_board)->OpenHelpPopup();
    activatePlayButton();
}

// --- Play ---

Tween LandingPageController::showBoard(double seconds)
{
    // Filled before it slides in, so the board doesn't appear empty.
    findChildView<LeaderboardPanel>(m_board)->Initialize();
    return propertyTo(this, "boardShare", 1, seconds).ease(Ease::InSine);
}

void LandingPageController::activatePlayButton()
{
    const TrelluneManager &manager = *TrelluneManager::Instance();
    // The current level counts from zero. After 7 finished levels the tower shows level 8 out of
    // its total, and the leaderboard phase just 8.
    const int level = manager.GetCurrentLevel() + 1;
    const bool isInTower = manager.GetEventPhase() == EventPhase::Tower;
    m_playText = text(QStringLiteral("player_level"))
                     .replace(QStringLiteral("%level%"),
                              isInTower ? writtenFraction(level, manager.Config()->levelCount()) : written(level));
    m_canPlay = true;
    emit changed();
}

void LandingPageController::StartCurrentLevel()
{
    TrelluneManager &manager = *TrelluneManager::Instance();
    // The connection is checked last because that can open a popup, which must not happen while
    // the button is inactive or the event is over.
    if (!m_canPlay || manager.HasEnded() || showNoConnectionPopup(true))
        return;
    if (manager.GetCurrentLivesCount() <= 0) {
        manager.OutOfLivesPlayRequested();
        // The page may be gone when the offer calls back, hence the guarded pointer. Calling this
        // method again repeats all the checks, including the one for lives.
        return m_lives->OfferLives([self = QPointer(this)] {
            if (self)
                self->StartCurrentLevel();
        });
    }
    // Cleared before the task starts, so a second tap during the scrolling can't load the level
    // twice.
    m_canPlay = false;
    emit changed();
    startTask(this, startLevel());
}

// Scrolls to the level's floor before it starts.
Task<> LandingPageController::startLevel()
{
    TrelluneManager &manager = *TrelluneManager::Instance();
    const int floor = manager.GetCurrentLevel() / manager.Config()->levelsPerFloor;
    // Once the board has started to show, or if the tower already rests at this floor, the level
    // loads without scrolling.
    if (m_boardShare == 0 && !m_tower->RestsAtFloor(floor))
        co_await m_tower->ScrollToFloor(floor);
    manager.LoadGameplayScene();
}

// --- The end of the event ---

Task<> LandingPageController::followTheClock()
{
    while (true) {
        // Read anew in each round, so a changed schedule shows within a second. Without an event
        // handler the config's own schedule is used.
        const TrelluneManager &manager = *TrelluneManager::Instance();
        const EventHandler *events = manager.Events();
        const Schedule schedule = events ? events->GetSchedule() : manager.Config()->eventConfig.schedule();
        const TimeSpan left = schedule.GetEndDateTime() - serverTime();
        // An end of 0 means there is no time to show. After the end the text stays at zero instead
        // of turning negative.
        m_timeLeft =
            schedule.endTimestamp == 0 ? QString() : FormatUtils::GetFormattedTimeLeft(std::max(left, TimeSpan()));
        emit changed();
        // If this isn't the moment, the next round tries again a second later.
        if (m_introduced && !IsPopupOpen()) // it would cover the message
            tellEnd();
        co_await seconds(1);
    }
}

// Returns false if there is nothing to tell, or the player already knows.
bool LandingPageController::tellEnd()
{
    EventHandler *events = TrelluneManager::Instance()->Events();
    // The flag is exchanged last, so it is set only when the event has really ended and the
    // message is about to be shown.
    if (!events || !events->HasEnded() || std::exchange(m_toldEnd, true))
        return false;
    // close() can lead here while the introduction is still running; its remaining steps must not
    // play on behind the message.
    m_introduction.stop();
    auto *popup = createView<EndOfEventPopup>(QStringLiteral("LiveEvents/EndOfEventPopup"), this);
    popup->Initialize(text(QStringLiteral("trellune_name")), events->IsAnyOpen(), [this] {
        TrelluneManager::Instance()->Events()->AllowConfigChange();
        // m_toldEnd is set by now, so this call goes on to the main menu instead of opening the
        // message again.
        close();
    });
    return true;
}

// --- Leaving ---

void LandingPageController::close()
{
    if (!tellEnd())
        TrelluneManager::Instance()->LoadMainMenuScene();
}

void LandingPageController::enabled()
{
    View::enabled();
    // Paired with the removal in disabled(), so the key reaches this page only while it is
    // enabled.
    AndroidNativeInput::BackButtonPressed.add(this, &LandingPageController::handleBackButton);
}

void LandingPageController::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &LandingPageController::handleBackButton);
    View::disabled();
}

void LandingPageController::handleBackButton()
{
    // While a popup is open, the key must not close the page beneath it.
    if (!IsPopupOpen())
        close();
}

} // namespace Pelmora::Trellune
