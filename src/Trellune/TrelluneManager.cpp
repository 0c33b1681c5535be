/*
 * Decides when the event opens, what a won or lost level brings and how lives return. Settings
 * come from Config() and the player's state from saves(), and both prefer those of a test event.
 * Level, phase and reward progress are saved per language, while the lives are shared. The first
 * successful refresh() creates the leaderboard and event handlers, and later ones only refresh the
 * event. A level runs from MakePuzzle through ResumeLevel and UpdateSwapsHistory to LevelFinished,
 * and EndGamePurchased can reopen it after a loss.
 */
#include "Trellune/TrelluneManager.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/GameEvents/MissionReport.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Words/Languages.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "LiveEvents/EventsManager.h"
#include "MainMenu/MainMenuController.h"
#include "MainMenu/Testing/CheatModeManager.h"
#include "SaveData/Cloud/DoneByItself.h"
#include "SaveData/RewardMarks.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Shell/PlayedGames.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WorldWatch.h"
#include "Trellune/Event/AnalyticsHandler.h"
#include "Trellune/Event/Lives.h"
#include "Trellune/TrelluneSettings.h"

// The rules of the event. TrelluneScenes.cpp switches between its screens.
namespace Pelmora::Trellune {

namespace {

// These languages use English puzzles. Their tutorials are only there to make the configuration complete.
const QStringList LanguagesInEnglish{QStringLiteral("Arabic"), QStringLiteral("Russian"), QStringLiteral("Korean"),
                                     QStringLiteral("Japanese")};

QString tutorials()
{
    // Only these four languages are filled in. A missing tutorial for another language still makes
    // the configuration invalid and keeps the event from starting.
    return completedTutorials(TrelluneSettings::TrelluneTutorialConfig(), LanguagesInEnglish);
}

// The mark's value is the last event whose tower reward was given.
QString towerKey(const QString &language)
{
    // One mark per language, so the tower reward can be earned once in each language of the same
    // event.
    return QStringLiteral("TrelluneTower_") + language;
}

} // namespace

// The next three functions also work on a screen that was opened without the game.

TrelluneDataHandler &saves()
{
    const TrelluneManager *manager = TrelluneManager::Instance();
    // While a test event is played, its own saves stand in for the player's, so all methods that
    // go through saves() leave the real progress alone.
    return manager && manager->m_testSaves ? *manager->m_testSaves : saved<TrelluneDataHandler>();
}

DateTime serverTime()
{
    const ChronoManager *clock = ChronoManager::Instance();
    return clock ? clock->ServerTime() : utcNow();
}

QString language()
{
    const GameManager *game = GameManager::Instance();
    return game ? game->SelectedLanguageName() : defaultLanguageName();
}

// --- Start and end of the event ---

TrelluneManager::TrelluneManager()
{
    if (GameEventsManager *events = GameEventsManager::Instance()) // a finished game may unlock the event
        connect(events, &GameEventsManager::OnGameModeClosed, this, &TrelluneManager::refresh);
    if (EventsManager *events = EventsManager::Instance())
        connect(events, &EventsManager::OnEventsUpdated, this, &TrelluneManager::update);
}

void TrelluneManager::Initialize()
{
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this, [this] {
        refresh();
        // The board may have refused to answer, or not have ended yet, when it was last asked.
        if (m_events && !m_result && saves().GetLeaderboardParticipationConfigId() != eventId())
            lookForResult();
        AnnouncementManager::Instance()->Suggest(Announcement::Prize, [this] { return tellResult(); });
    });
    keepUpToDate(this, Change::ServerTime | Change::Settings, [this] { refresh(); });
}

void TrelluneManager::refresh()
{
    bool isOn = RemoteConfigManager::TrelluneEnabled();
    // With the cheat manager present, its own switch must be on, and then either the remote
    // setting or the forced mode is enough.
    if (const CheatModeManager *cheats = CheatModeManager::Instance())
        isOn = cheats->ActivateTrellune && (isOn || cheats->IsTrelluneForced);
    // Runs before the early exits below, so an event that is already set up also learns that it
    // was switched off.
    if (m_events)
        m_events->IsSwitchedOff = !isOn;
    // Only needed for the first setup: once m_events exists, the lock and the tutorials aren't
    // checked again. Players who have completed the tutorial can start even if the tutorial
    // settings are invalid.
    const auto canBegin = [this] {
        return !IsLocked() && (saves().IsTutorialCompleted() || IsTutorialsConfigValid(tutorials()));
    };
    if (isOn && (m_events || canBegin()))
        setUpEvent();
}

bool TrelluneManager::IsLocked() const
{
    if (const CheatModeManager *cheats = CheatModeManager::Instance())
        return !cheats->ActivateTrellune;
    // Opens as soon as the number of finished games reaches the limit: with a limit of 3, the
    // third game unlocks it.
    return finishedClassicGames() < TrelluneSettings::TrelluneLockedCount();
}

void TrelluneManager::setUpEvent()
{
    // Setup happens once. Running the rest again would replace the handlers and lose their
    // connections.
    if (m_events)
        return m_events->RefreshEvents(TrelluneSettings::TrelluneConfig());
    m_board = std::make_unique<LeaderboardHandler>(); // needed when the event changes
    connect(m_board.get(), &LeaderboardHandler::resultFound, this,
            [this](const Leaderboard::LeaderboardVersionEntry &entry) { m_result = entry; });
    if (GameEventsManager *events = GameEventsManager::Instance())
        connect(events, &GameEventsManager::OnPlayerNameChanged, m_board.get(), &LeaderboardHandler::OnNameChanged);
    m_events = std::make_unique<EventHandler>([this] { LoadLandingPageScene(); });
    // Set before the first RefreshEvents, so it is in place if that call already changes the
    // event. The old board's result must be requested before the board is cleared.
    m_events->beforeChange = [this] {
        lookForResult();
        m_board->Clear(); // the next event's board starts empty
    };
    m_events->RefreshEvents(TrelluneSettings::TrelluneConfig());
    keepUpToDate(m_board.get(), Change::Line, [this] { lookForResult(); });
}

void TrelluneManager::lookForResult()
{
    // The minimum date means that no participation is saved, so there is no archived board to
    // load.
    if (const DateTime date = saves().GetLeaderboardParticipationDate(); date != DateTime::minimum())
        m_board->LoadArchived(date);
}

void TrelluneManager::PlayTestEvent(const TrelluneConfig &config, int levelsWon, EventPhase phase)
{
    m_testEvent = config;
    // Must come before the first call of saves() below, or the test would write to the player's
    // own progress.
    m_testSaves = std::make_shared<TrelluneDataHandler>(SaveTexts());
    saves().ChangeActiveConfigId(config.eventConfig.id, serverTime());
    saves().RegisterVictory(language(), levelsWon, 0);
    // Noted after RegisterVictory, as in countVictory, so that TakeLevelCompleted finds the same
    // level and reports the win. With no levels won there is nothing to report.
    if (levelsWon > 0)
        m_won = currentLevel();
    if (phase == EventPhase::Leaderboard)
        saves().RegisterTowerPhaseCompleted(language());
}

// Null if there is neither a test event nor a current one. Callers must check this before they use
// the settings.
const TrelluneConfig *TrelluneManager::Config() const
{
    if (m_testEvent)
        return &*m_testEvent;
    return m_events && m_events->CurrentConfig ? &*m_events->CurrentConfig : nullptr;
}

bool TrelluneManager::HasEnded() const
{
    // Without settings the event counts as ended. A test event without an event handler doesn't
    // end.
    return !Config() || (m_events && m_events->HasEnded());
}

int TrelluneManager::eventId() const
{
    // Falls back to the id in the saves when no settings are loaded, so that seeds and analytics
    // still get an event id.
    return Config() ? Config()->eventConfig.id : saves().GetAtiveConfigId();
}

void TrelluneManager::update()
{
    if (!m_events)
        return;
    // Lives are added even when the result can't be shown at the moment.
    regenerateLives();
    const GameManager *game = GameManager::Instance();
    const bool isOnTheWay = game && game->loadingScreen && game->loadingScreen->isActive();
    if (!isOnTheWay && !MainMenuController::IsCovered()) // on the way, for example, while a game is loading
        tellResult();                                    // it may have arrived after the menu opened
}

bool TrelluneManager::tellResult()
{
    const AnnouncementManager *announcements = AnnouncementManager::Instance();
    // m_resultPopup keeps a second popup from opening over the first. The return value tells
    // whether a popup is really open now.
    if (!m_result || m_resultPopup || !announcements || !announcements->CanAnnounce())
        return false;
    showResult(*m_result);
    return m_resultPopup;
}

// --- Progress ---

int TrelluneManager::GetCurrentLevel() const
{
    return saves().GetCurrentLevel(language());
}

EventPhase TrelluneManager::GetEventPhase() const
{
    return saves().GetEventPhase(language());
}

RewardsData TrelluneManager::GetRewardData() const
{
    return {.currentProgress = saves().GetRewardProgress(language()),
            .currentTier = saves().GetRewardTier(language()),
            .addedPoints = saves().GetAddedRewardPoints(language()),
            .configs = Config() ? Config()->rewardsConfig : QList<RewardConfig>()};
}

RewardsData TrelluneManager::CountRewardPoints()
{
    const DoneByItself dueAnyway;
    // The saves receive the counted state, but the caller gets the one from before. Calling
    // CountAll() on it leads from the old state to the saved one. A second call finds no added
    // points left to move.
    const RewardsData before = GetRewardData();
    RewardsData counted = before;
    counted.CountAll();
    saves().SetRewardsProgress(language(), counted.currentProgress, counted.currentTier, counted.addedPoints);
    return before;
}

void TrelluneManager::OweTowerReward()
{
    const QString key = towerKey(language()), event = QString::number(eventId());
    // The tower of this event was already rewarded in this language, so a repeated call does
    // nothing.
    if (rewardMark(key) == event)
        return;
    // The debt and its mark belong together: a debt without the mark could be given twice, and a
    // mark without the debt would lose the reward. Needs settings with a tower reward, which
    // countVictory checks first.
    const SaveAsOne together;
    TowerPrize.Owe(Config()->towerReward->reward);
    setRewardMark(key, event);
}

void TrelluneManager::TowerRewardCollected()
{
    // The phase changes only once, so a repeated call doesn't report the tower to analytics again.
    if (GetEventPhase() == EventPhase::Leaderboard)
        return;
    saves().RegisterTowerPhaseCompleted(language());
    AnalyticsHandler::OnTowerCompleted(language(), eventId());
}

bool TrelluneManager::TakeLevelCompleted()
{
    // Clears the note while reading it, so a win is reported once. If the current level has
    // changed since, the note is dropped and the answer is false.
    return std::exchange(m_won, std::nullopt) == currentLevel();
}

// --- Levels ---

QStringList TrelluneManager::words() const
{
    const GameManager *game = GameManager::Instance();
    if (!game)
        return loadLanguageWords(defaultLanguageName()).endless;
    // Newly added languages play with the default words. GetTutorial must make the same choice, so
    // that tutorial and puzzles are in one language.
    return game->IsNewAddedLanguage() ? game->DefaultEndlessWords() : game->EndlessWords;
}

CrosswordPuzzle TrelluneManager::MakePuzzle() const
{
    const int level = GetCurrentLevel();
    if (!Config())
        return CrosswordPuzzle(levelSeed(eventId(), level), words(), {});
    // An event that repeats another one uses that event's id for the seed. With levelsOf 7, event
    // 12 draws its levels from the seeds of event 7. The same puzzles also need the same words and
    // level settings.
    return CrosswordPuzzle(levelSeed(Config()->levelsOf.value_or(eventId()), level), words(),
                           Config()->levelConfig(level));
}

// Moves saved right after a purchase don't have the id of their puzzle.
TrelluneManager::LevelInProgress TrelluneManager::ResumeLevel(const CrosswordPuzzle &puzzle)
{
    const QString savedId = saves().GetCurrentGenerationId(language());
    const QList<Swap> swaps = saves().GetCurrentSwapsHistory(language()).value_or(QList<Swap>());
    // An empty history passes, so purchases without any swaps are kept. Swaps without an id are
    // checked against the puzzle itself.
    const bool isOfThisPuzzle =
        (savedId.isEmpty() || savedId == puzzle.generationId()) &&
        std::all_of(swaps.begin(), swaps.end(), [&](const Swap &swap) { return puzzle.accepts(swap); });
    if (!isOfThisPuzzle) {
        // Discards the old swaps and purchases and saves the id of the new puzzle, so the level
        // starts afresh.
        saves().ClearLevelData(language(), puzzle.generationId());
        return {};
    }
    return {swaps, saves().GetCurrentPurchasedSwaps(language()), saves().GetCurrentEGPCount(language())};
}

void TrelluneManager::UpdateSwapsHistory(const CrosswordPuzzle &puzzle, const QList<Swap> &swaps)
{
    // The id is saved with the swaps because ResumeLevel uses it to tell whether they belong to
    // the puzzle.
    saves().SetCurrentLevelHistory(language(), puzzle.generationId(), swaps);
}

int TrelluneManager::LevelFinished(bool victory, const CrosswordPuzzle &puzzle)
{
    const SaveAsOne together;
    // Read before countVictory, which moves the saved level on. Analytics counts levels from 1,
    // the saves from 0.
    const int level = GetCurrentLevel();
    saves().ClearLevelData(language(), {});
    AnalyticsHandler::OnLevelFinished(language(), eventId(), victory, level + 1, puzzle.TotalSwaps,
                                      puzzle.remainingSwaps());
    if (GameManager *game = GameManager::Instance())
        game->ShouldShowLevelStartInterstitial[QStringLiteral("trellune")] = true;

    if (!victory) {
        EconomyManager *economy = EconomyManager::Instance();
        // The life is paid when the level is lost, not when it starts. With no lives left nothing
        // is taken, so the balance doesn't go below zero.
        if (economy && GetCurrentLivesCount() > 0)
            economy->Use({CurrencyIds::TrelluneToken, 1}, Category::Trellune);
        // Checked after the life was taken, so a loss at the full cap starts the clock. A running
        // clock is left alone, or each further loss would delay the next life.
        if (Config() && GetCurrentLivesCount() < Config()->livesConfig->livesSoftCap &&
            saves().GetRegenStamp() == DateTime::minimum())
            saves().SetRegenStamp(serverTime());
        return 0;
    }
    countVictory(level, puzzle);
    return gainSeasonExperience(GameModes::Trellune);
}

// The leaderboard restarts with the next event, so a level that ends after its own event gives no points.
int TrelluneManager::BoardPoints(const CrosswordPuzzle &puzzle) const
{
    // Three swaps left give 4 points, and a win with the last swap still gives 1. In the tower
    // phase the result is 0.
    return GetEventPhase() == EventPhase::Leaderboard && !HasEnded() ? puzzle.remainingSwaps() + 1 : 0;
}

// Saves everything that the victory brings. The result screen and the tower only show it.
void TrelluneManager::countVictory(int level, const CrosswordPuzzle &puzzle)
{
    const int points = puzzle.remainingSwaps() + 1;
    if (BoardPoints(puzzle) > 0 && m_board) {
        m_board->SubmitScore(points);
        if (Config())
            saves().RegisterLeaderboardParticipation(eventId(), serverTime(), Config()->leaderboardConfig->rewards);
    }
    // May include points of the last level, if the player left its result before they were counted.
    RewardsData track = GetRewardData();
    // Tiers that the uncounted points already fill were owed by an earlier victory. With tiers of
    // 5, progress 3 and 2 uncounted points, one tier is owed. A win worth 4 points then fills no
    // further tier, while one worth 6 fills a second, and only that one is new. Counts on a copy,
    // because CountAll() changes the track.
    const qsizetype owedTiers = RewardsData(track).CountAll().size();
    track.addedPoints += points;
    // The points are saved as added but not yet counted. CountRewardPoints moves them to the track
    // later.
    saves().RegisterVictory(language(), level + 1, track.addedPoints);
    // Must follow RegisterVictory: TakeLevelCompleted compares this with the level that is current
    // after the win.
    m_won = currentLevel();
    reportMission(AchievementType::CompleteXTrelluneLevels);
    if (!EconomyManager::Instance() || !Config())
        return;
    // The box is opened here, so its random content is fixed before the player sees it.
    for (const RewardConfig &tier : track.CountAll().mid(owedTiers))
        TrackRewards.Owe(PelGachaBox(tier.rewards).OpenBox());
    if (GetEventPhase() == EventPhase::Leaderboard)
        return;
    // With two floors of two levels, level 1 (from 0) completes the first floor and reports the
    // mission. Level 3 completes the tower and owes its reward instead.
    if (level + 1 == Config()->levelCount())
        OweTowerReward();
    else if ((level + 1) % Config()->levelsPerFloor == 0)
        reportMission(AchievementType::ClearXTowerLevel);
}

// Gives back the life that the lost level cost.
void TrelluneManager::EndGamePurchased(const LevelInProgress &level, int totalSwapsBefore, const QString &payment)
{
    const SaveAsOne together;
    // LevelFinished has cleared the level data, so the swaps and purchases are put back here.
    // ResumeLevel can then continue the same level.
    saves().EndGamePurchased(language(), level.swaps, level.purchases, level.purchasedSwaps);
    if (EconomyManager::Instance())
        SavedLife.GiveAtOnce({{CurrencyIds::TrelluneToken, 1}});
    AnalyticsHandler::OnEndGamePurchase(language(), GetCurrentLevel() + 1, level.purchases, payment, totalSwapsBefore);
}

// --- Lives ---

void TrelluneManager::regenerateLives()
{
    const DateTime stamp = saves().GetRegenStamp();
    // The minimum stamp means that no life is regenerating.
    if (!Config() || stamp == DateTime::minimum() || !EconomyCurrencies::HasConnection())
        return; // offline, the wallet refuses lives: they are added later
    const LivesConfig &lives = *Config()->livesConfig;
    const Regeneration result =
        regenerate(stamp, serverTime(), GetCurrentLivesCount(), lives.livesSoftCap, lives.secondsToRecharge);
    // An unchanged stamp means that there is nothing to save.
    if (result.stamp == stamp)
        return;
    // The new stamp and the lives are saved as one, so the same waiting time can't pay out twice.
    const SaveAsOne together;
    saves().SetRegenStamp(result.stamp);
    if (result.lives > 0)
        EconomyManager::Instance()->Give({CurrencyIds::TrelluneToken, result.lives}, Category::TrelluneRegen);
}

int TrelluneManager::GetCurrentLivesCount() const
{
    if (const EconomyManager *economy = EconomyManager::Instance())
        return economy->GetBalance(CurrencyIds::TrelluneToken);
    return Config() ? Config()->livesConfig->startingLives : 0;
}

TimeSpan TrelluneManager::GetRemainingTimeToNextLife() const
{
    const DateTime stamp = saves().GetRegenStamp();
    // Minus one second means that no countdown is running.
    if (!Config() || stamp == DateTime::minimum() || Config()->livesConfig->secondsToRecharge <= 0)
        return TimeSpan::fromSeconds(-1);
    // With 120 seconds per life and a stamp 90 seconds old, 30 seconds remain. The result can
    // reach zero or less until regenerateLives moves the stamp.
    return stamp.addSeconds(Config()->livesConfig->secondsToRecharge) - serverTime();
}

int TrelluneManager::GetLivesRVAdsPurchases() const
{
    // The count is per day. The first question on a new day resets it in the saves, although this
    // method is const.
    if (saves().GetLastLivesRVAdsPurchasesReset().date() != today())
        saves().ResetLivesRVAdsPurchases();
    return saves().GetLivesRVAdsPurchases();
}

void TrelluneManager::GiveBoughtLives(int count, const QString &payment)
{
    const SaveAsOne together;
    // Without an economy, as on a screen opened alone, the purchase is only logged.
    if (EconomyManager::Instance())
        BoughtLives.GiveAtOnce({{CurrencyIds::TrelluneToken, count}});
    else
        DebugUtils::Log(QStringLiteral("[Trellune] Rewarding player with +%1 lives!").arg(count));
    AnalyticsHandler::OnLivesPurchased(language(), eventId(), GetCurrentLevel() + 1, payment);
    // Only lives paid for with an ad count towards the daily number.
    if (payment == u"RVAd")
        saves().IncreaseLivesRVAdsPurchases();
}

void TrelluneManager::OutOfLivesPlayRequested()
{
    AnalyticsHandler::OnOutOfLives(language(), eventId(), GetCurrentLevel() + 1);
}

// --- Tutorial and hints ---

std::optional<TutorialConfig> TrelluneManager::GetTutorial() const
{
    // Needs a running game, unlike language(), which has a fallback.
    return tutorialFor(tutorials(),
                       GameManager::Instance()->IsNewAddedLanguage() ? GameManager::DefaultLanguageName() : language());
}

void TrelluneManager::TutorialCompleted()
{
    saves().SetTutorialAsCompleted();
}

void TrelluneManager::RegisterTutorialStep(const QString &stepName)
{
    AnalyticsHandler::OnTutorialStepCompleted(language(), eventId(), stepName);
}

bool TrelluneManager::ShowHelpPopup()
{
    // Returns true once and then false, because the popup is marked as opened before the caller
    // shows it.
    if (saves().WasHelpPopupOpened())
        return false;
    saves().SetHelpPopupOpened();
    return true;
}

void TrelluneManager::SaveHintUsage(const QString &hintId, const QString &payment, Hints::HintPaymentType type,
                                    const CrosswordPuzzle &puzzle)
{
    // For these two types `payment` is also the id of a balance in the wallet, which goes to
    // analytics as it stands at this call. Other types report 0.
    const bool isFromWallet = type == Hints::HintPaymentType::Inventory || type == Hints::HintPaymentType::Currency;
    AnalyticsHandler::OnHintUsed(language(), eventId(), hintId, payment, GetCurrentLevel() + 1, puzzle.CurrentSwaps,
                                 puzzle.TotalSwaps, isFromWallet ? EconomyManager::Instance()->GetBalance(payment) : 0);
    saves().SaveHintUsage(hintId, type);
}

} // namespace Pelmora::Trellune
