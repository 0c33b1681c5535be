#include "Trellune/Game/GameplayController.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/GameEvents/MissionReport.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Text/DebugUtils.h"
#include "Economy/CurrencyIds.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "SaveData/Cloud/CloudSaveController.h"
#include "SaveData/Cloud/DoneByItself.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/InFront.h"
#include "Trellune/EndGame/EndGameController.h"
#include "Trellune/EndGame/GameOverPanel.h"
#include "Trellune/Event/AnalyticsHandler.h"
#include "Trellune/Game/HintsHandler.h"
#include "Trellune/Game/TutorialHandler.h"

namespace Pelmora::Trellune {

// The controller decides whether an upload is due.
static Task<> uploadSaves()
{
    co_await SaveDataManager::Instance()->CloudSaveController->SaveDataToCloudSave();
}

GameplayController::GameplayController(QQuickItem *parent) : View(parent) {}
GameplayController::~GameplayController() = default;

// --- Start ---

void GameplayController::started()
{
    View::started();
    if (TrelluneManager::Instance())
        return;
    TrelluneConfig config = TrelluneConfig::GetTestConfig();
    config.eventConfig.id = 0;
    config.levelsConfig = {{0, {4, 4}, {40, 80}, {20, 30}}};
    m_testManager = std::make_unique<TrelluneManager>();
    m_testManager->PlayTestEvent(config, 0, EventPhase::Leaderboard);
    InitializeLevel();
}

void GameplayController::InitializeLevel()
{
    TrelluneManager &manager = *TrelluneManager::Instance();
    ZeroBasedCurrentLevel = manager.GetCurrentLevel();
    m_puzzle = std::make_unique<CrosswordPuzzle>(manager.MakePuzzle());
    m_level = manager.ResumeLevel(*m_puzzle);
    for (const Swap &swap : std::as_const(m_level.swaps))
        m_puzzle->apply(swap);
    m_puzzle->TotalSwaps += m_level.purchasedSwaps;
    m_completedWords = m_level.swaps.isEmpty() ? 0 : m_puzzle->GetCompletedWordCount(); // reported on the last visit

    m_topBar->Initialize(QStringLiteral("default"));
    addBackButton();
    if (HelpButton *help = m_topBar->AddHelpButton())
        help->SetUp([] { TrelluneManager::Instance()->OpenHelpPopup(); });
    if (CurrencyHandler *gems = m_topBar->AddCurrencyHandler())
        gems->SetUp(CurrencyIds::GemsKey);
    show(fill(text(QStringLiteral("player_level")), "level", ZeroBasedCurrentLevel + 1));
    m_hints = std::make_unique<HintsHandler>(*this, *m_hintBar);
    DisableInput(false);
    KeepFriendWaiting(this, [this] { return canStillGoOn(); });
    endIfOver(); // the game may have been closed between the last move and its result
}

void GameplayController::InitializeTutorial(const TutorialConfig &tutorial)
{
    QList<Swap> jumble;
    for (const TutorialSwap &each : {*tutorial.firstSwap, *tutorial.secondSwap})
        jumble.append({each.firstNodePos, each.secondNodePos, SwapInfluence::NoEffect});
    m_puzzle = std::make_unique<CrosswordPuzzle>(tutorial.crossWords, jumble, tutorial.totalSwaps);
    m_topBar->Initialize(QStringLiteral("default"));
    addBackButton();
    show(text(QStringLiteral("tutorial")));
    m_tutorial = std::make_unique<TutorialHandler>(*this, *tutorial.firstSwap);
    m_topBar->Enable(true); // the player may leave at any time
    m_tutorial->NextStep();
}

void GameplayController::show(const QString &levelText)
{
    m_levelText = levelText;
    m_grid->CreateGrid(*m_puzzle);
    connect(m_grid, &GridManager::tapped, this, &GameplayController::SelectNode);
    emit changed();
}

void GameplayController::addBackButton()
{
    if (BackButton *back = m_topBar->AddBackButton())
        back->SetUp([this] { CloseLevel(); });
}

// --- Display ---

int GameplayController::remainingSwaps() const
{
    return m_countedSwaps >= 0 ? m_countedSwaps : m_puzzle ? m_puzzle->remainingSwaps() : 0;
}

bool GameplayController::fewSwapsLeft() const
{
    constexpr double FewShare = 0.3;
    return m_puzzle && m_countedSwaps < 0 && m_puzzle->remainingSwaps() <= std::ceil(m_puzzle->TotalSwaps * FewShare);
}

void GameplayController::ShowCountedSwaps(int remaining)
{
    m_countedSwaps = remaining;
    emit changed();
}

// --- Moves ---

void GameplayController::DisableInput(bool disable)
{
    m_inputDisabled = disable;
    m_grid->EnableInput(!disable);
    if (!m_tutorial)
        m_topBar->Enable(!disable);
}

void GameplayController::DeselectAll()
{
    m_selected.reset();
    m_grid->UpdateNodes(*m_puzzle);
}

void GameplayController::SelectNode(Position cell)
{
    if (m_isMoving) {
        m_tappedMeanwhile.append(cell);
        return m_grid->Select(cell);
    }
    if (m_inputDisabled)
        return;
    if (!m_selected) {
        m_selected = cell;
        m_grid->Select(cell);
        if (m_tutorial)
            m_tutorial->NextStep();
    } else if (*m_selected == cell) {
        DeselectAll();
        if (m_tutorial)
            m_tutorial->PreviousStep();
    } else {
        const Swap swap{*m_selected, cell, SwapInfluence::Increase};
        if (m_tutorial)
            m_tutorial->NextStep();
        SwapNodes(swap, true);
    }
}

std::optional<Swap> GameplayController::LastSwap() const
{
    return m_level.swaps.isEmpty() ? std::nullopt : std::optional(m_level.swaps.last());
}

void GameplayController::SwapNodes(const Swap &swap, bool addHistory)
{
    m_selected.reset();
    // Quick players tap the next letter, or leave, before the animation ends. Disabling the grid for a moment would
    // lose the finger that is already down.
    DisableInput(m_tutorial != nullptr);
    m_inputDisabled = true;
    m_isMoving = !m_tutorial;
    m_puzzle->apply(swap);
    if (!m_tutorial) {
        if (addHistory)
            m_level.swaps.append(swap);
        const SaveAsOne together;
        TrelluneManager::Instance()->UpdateSwapsHistory(*m_puzzle, m_level.swaps);
        reportWords();
    }
    m_move = m_grid->AnimateSwap(swap.firstNodePos, swap.secondNodePos).onEnd([this] { finishMove(); });
}

void GameplayController::CompleteMove()
{
    while (m_move.isRunning()) {
        const Tween move = m_move; // letters that were tapped meanwhile start the next one
        move.complete();
    }
}

void GameplayController::finishMove()
{
    m_isMoving = false;
    m_grid->UpdateNodes(*m_puzzle);
    emit changed();
    if (m_tutorial) {
        m_tutorial->NextStep();
    } else {
        DisableInput(false);
        endIfOver();
    }
    selectWhatWasTapped();
}

// If a tapped letter has meanwhile moved to its right place, it can't be selected, and the other taps no longer make
// sense.
void GameplayController::selectWhatWasTapped()
{
    if (m_inputDisabled) // the level is over
        return m_tappedMeanwhile.clear();
    for (const Position cell : std::exchange(m_tappedMeanwhile, {})) {
        if (m_puzzle->type(cell) == NodeType::Correct)
            return DeselectAll();
        SelectNode(cell);
    }
}

// Breaking a completed word subtracts it again.
void GameplayController::reportWords()
{
    const int completed = m_puzzle->GetCompletedWordCount();
    const int added = completed - std::exchange(m_completedWords, completed);
    if (added != 0)
        reportMission(AchievementType::FindXWordsOnTrellune, added);
}

// --- The end ---

void GameplayController::endIfOver()
{
    const bool victory = m_puzzle->IsPuzzleCompleted();
    if (!victory && m_puzzle->remainingSwaps() > 0)
        return;
    DebugUtils::Log(victory ? QStringLiteral("[Trellune] GameOver: Victory!")
                            : QStringLiteral("[Trellune] GameOver: Defeat!"));
    DisableInput(true);
    startTask(this, TriggerGameOver(victory));
}

Task<> GameplayController::TriggerGameOver(bool victory)
{
    constexpr double SecondsToSee = 0.35;
    {
        const DoneByItself dueAnyway(DoneByItself::Upload::Again); // the last swap is already saved
        GainedBoardPoints = victory ? TrelluneManager::Instance()->BoardPoints(*m_puzzle) : 0;
        GainedExperience = TrelluneManager::Instance()->LevelFinished(victory, *m_puzzle);
        if (GameEventsManager *events = GameEventsManager::Instance()) // now, because the player may leave at once
            events->TrelluneGameFinished(victory);
    }
    if (victory)
        m_grid->ShowCompleted();
    co_await seconds(SecondsToSee);
    if (AnalyticsManager *analytics = AnalyticsManager::Instance())
        analytics->SendEndGameEventOnAdjust();
    m_end = std::make_unique<EndGameController>(*this);
    m_end->Open(victory);
    if (SaveDataManager *saves = SaveDataManager::Instance())
        startTask(saves, uploadSaves());
}

// From the last swap until the player has bought more or sees the result.
bool GameplayController::canStillGoOn() const
{
    return m_puzzle->remainingSwaps() <= 0 && !m_puzzle->IsPuzzleCompleted() &&
           !findChildView<GameOverPanel>(m_endOfLevel);
}

void GameplayController::EndGamePurchased(int swaps, const QString &payment)
{
    const int before = m_puzzle->TotalSwaps;
    m_level.purchasedSwaps += swaps;
    ++m_level.purchases;
    m_puzzle->TotalSwaps += swaps;
    TrelluneManager::Instance()->EndGamePurchased(m_level, before, payment);
}

void GameplayController::ContinueLevel()
{
    emit changed();
    DisableInput(false);
    endIfOver();
}

void GameplayController::RestartLevel()
{
    AnalyticsHandler::OnLevelRetried(ZeroBasedCurrentLevel + 1);
    TrelluneManager::Instance()->LoadGameplayScene();
}

void GameplayController::CloseLevel()
{
    TrelluneManager::Instance()->CloseLevel(m_tutorial != nullptr);
}

// --- The back key ---

void GameplayController::enabled()
{
    View::enabled();
    AndroidNativeInput::BackButtonPressed.add(this, &GameplayController::handleBackButton);
}

void GameplayController::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &GameplayController::handleBackButton);
    View::disabled();
}

void GameplayController::handleBackButton()
{
    if (m_puzzle && !IsPopupOpen())
        CloseLevel();
}

} // namespace Pelmora::Trellune
