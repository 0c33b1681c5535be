/*
 * Runs the letter-board event: it decides when the event starts, takes keys for levels, and passes
 * progress, hints and tutorial steps to the saves and the analytics. refresh() is the usual way in
 * and leads to SetUpEvent(), which reads the difficulties and has EventHandler choose the
 * configuration. Until that has happened CurrentConfig() is null, and the methods that use it fall
 * back to -1 or do nothing for it. Progress is stored per selected language, while the two
 * tutorials are completed once for all languages.
 */
#include "Core/GameEvents/MissionReport.h"
#include "SaveData/Cloud/DoneByItself.h"
#include "Seltrane/SeltraneManager.h"
#include "Seltrane/SeltraneSettings.h"
#include "Shell/PlayedGames.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Text/DebugUtils.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Engine/Saves.h"
#include "MainMenu/Testing/CheatModeManager.h"
#include "SaveData/SaveDataManager.h"
#include "Seltrane/AnalyticsHandler.h"
#include "Seltrane/EventHandler.h"
#include "Seltrane/Levels/MatrixUtils.h"
#include "Seltrane/Levels/TutorialConfig.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Shell/WorldWatch.h"

namespace Pelmora::Seltrane {

SeltraneManager::SeltraneManager(QObject *parent) : QObject(parent) {}
SeltraneManager::~SeltraneManager() = default;

SeltraneDataHandler &SeltraneManager::saves()
{
    return saved<SeltraneDataHandler>();
}

// --- Availability ---

void SeltraneManager::Initialize()
{
    // refresh() may run any number of times, since it reuses an existing EventHandler.
    connect(GameEventsManager::Instance(), &GameEventsManager::OnGameModeClosed, this, &SeltraneManager::refresh);
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this, &SeltraneManager::refresh);
    keepUpToDate(this, Change::ServerTime | Change::Settings, [this] { refresh(); });
}

void SeltraneManager::refresh()
{
    bool isOn = RemoteConfigManager::SeltraneIsEnabled();
    // With a cheat manager, ActivateSeltrane must be set, and then either the remote switch or
    // IsSeltraneForced is enough. The remote switch alone doesn't turn the event on.
    if (const CheatModeManager *cheats = CheatModeManager::Instance())
        isOn = cheats->ActivateSeltrane && (isOn || cheats->IsSeltraneForced);
    // Switching off only sets a flag. The handler and its configuration stay, so the event can be
    // switched on again later.
    if (EventHandler)
        EventHandler->IsSwitchedOff = !isOn;
    const auto canBegin = [this] {
        const bool isLearnt = saves().IsGameplayTutorialCompleted() && saves().IsLandingTutorialCompleted();
        // The tutorial settings matter only while one of the two tutorials is still to be played.
        return !IsLocked() &&
               (isLearnt || TutorialConfig::IsTutorialsConfigValid(SeltraneSettings::SeltraneTutorialConfig()));
    };
    // Once there is a handler, canBegin() isn't asked again: a running event goes on even if the
    // tutorial settings become invalid, and they aren't checked and logged at each refresh.
    if (isOn && (EventHandler || canBegin()))
        SetUpEvent();
}

// Skips the checks in refresh(): the switch, the lock and the tutorial settings.
void SeltraneManager::ForceInitialize()
{
    SetUpEvent();
}

bool SeltraneManager::IsLocked() const
{
    // The number of finished games doesn't count when there is a cheat manager.
    if (const CheatModeManager *cheats = CheatModeManager::Instance())
        return !cheats->ActivateSeltrane;
    // With a limit of 10, the event is locked after 9 finished games and open after 10.
    return finishedClassicGames() < SeltraneSettings::SeltraneLockedCount();
}

void SeltraneManager::SetUpEvent()
{
    const QString settings = SeltraneSettings::SeltraneDifficultyConfig();
    const auto difficulties = parseJson<QList<Difficulty>>(settings.toUtf8());
    // Leaves before anything is changed, so earlier difficulties and a running event stay as they
    // were.
    if (!difficulties)
        return DebugUtils::LogError(QStringLiteral("Seltrane Error parsing Difficulty Configuration from Remote."));
    // Set before RefreshEvents(), so that its calls back into this class find the new
    // difficulties.
    Difficulties = *difficulties;
    const bool isFirst = !EventHandler;
    if (isFirst)
        EventHandler = std::make_unique<Seltrane::EventHandler>(*this);
    EventHandler->RefreshEvents(SeltraneSettings::SeltraneConfig()); // calls back, and needs EventHandler to be set
    if (isFirst)
        DebugUtils::Log(QStringLiteral("Seltrane Event Started! True"));
}

// Points into EventHandler and isn't a copy, so check it for null and don't keep it.
const SeltraneConfig *SeltraneManager::CurrentConfig() const
{
    return EventHandler && EventHandler->CurrentConfig ? &*EventHandler->CurrentConfig : nullptr;
}

int SeltraneManager::eventId() const
{
    return CurrentConfig() ? CurrentConfig()->eventConfig.id : -1;
}

// --- Levels and keys ---

bool SeltraneManager::UnlockLevel(const Level &level, const QString &languageId)
{
    const QString board = level.GetBoardByLanguageId(languageId);
    // Tested before the payment, so no keys are spent on a level that can't be shown. The grid
    // itself is dropped, as the letters are saved as a string.
    if (!MatrixUtils::ConvertListToMatrix(board)) {
        DebugUtils::LogError(
            QStringLiteral("Seltrane Level %1 has no board to play in %2").arg(GetLevelIndex(level)).arg(languageId));
        return false;
    }
    EconomyManager *economy = EconomyManager::Instance();
    if (economy->GetBalance(CurrencyIds::SeltraneToken) < level.cost)
        return false;
    // Lives until the method returns, so it spans both the payment and the saved unlock.
    const SaveAsOne together;
    economy->Use({CurrencyIds::SeltraneToken, level.cost}, Category::SeltraneUnlock);
    saves().UnlockLevel(selectedLanguage(), GetLevelIndex(level), board);
    reportMission(AchievementType::RevealXPanelsInSeltrane);
    return true;
}

// Gives back the price of a level that was bought but is still open, then clears it. Without an
// open level, or if its index is outside the current levels, nothing changes.
void SeltraneManager::RevertUnlockedLevel()
{
    const int unlocked = GetUnlockedLevel();
    if (unlocked < 0 || !CurrentConfig() || unlocked >= CurrentConfig()->levels.size())
        return;
    const DoneByItself dueAnyway; // opening the landing page is enough
    // The index and the price have to be read before the next call clears the unlocked level. The
    // price is the one in the current configuration.
    ReturnedKeys.GiveAtOnce({{CurrencyIds::SeltraneToken, CurrentConfig()->levels[unlocked].cost}});
    // The empty board is what makes GetUnlockedLevel() return -1 from now on, so a second call
    // gives no more keys.
    saves().UnlockLevel(selectedLanguage(), -1, {});
}

// A new save has level 0 without a board, although nothing was bought.
int SeltraneManager::GetUnlockedLevel() const
{
    return saves().GetUnlockedLevelBoard(selectedLanguage()).isEmpty()
               ? -1
               : saves().GetUnlockedLevelIndex(selectedLanguage());
}

QList<int> SeltraneManager::GetCompletedLevels() const
{
    return saves().GetCompletedLevels(selectedLanguage());
}

// Compares levels by value, so equal levels share the index of the first. Gives -1 for an unknown
// level or without a configuration.
int SeltraneManager::GetLevelIndex(const Level &level) const
{
    return CurrentConfig() ? int(CurrentConfig()->levels.indexOf(level)) : -1;
}

void SeltraneManager::SaveProgress(int remainingRewardedPoints, int progressIncrease, int completedLevelIndex)
{
    const DoneByItself dueAnyway;
    saves().SaveProgress(selectedLanguage(), remainingRewardedPoints, progressIncrease, completedLevelIndex);
}

void SeltraneManager::SaveFoundWords(const QStringList &foundWords, const QString &randomWordHint)
{
    saves().UpdateUnlockedFoundWords(selectedLanguage(), foundWords, randomWordHint);
}

// Settles a finished level: owes the gifts it reached, records the score, reports it and returns
// the result of gainSeasonExperience().
int SeltraneManager::LevelFinished(const QString &boardSetup, int score, int scorablesCount, int bonusCount)
{
    const DoneByItself dueAnyway(DoneByItself::Upload::Again); // the last word is already saved
    const int points = saves().GetProgressPoints(selectedLanguage());
    for (const Milestone &each : CurrentConfig() ? CurrentConfig()->milestones : QList<Milestone>()) {
        // Each gift is owed once, when the total passes its points. From 4 points with a score of
        // 4, the gifts at 5 and 8 are due, but one at 2 or 4 was due earlier.
        if (points < each.unlockPoints && each.unlockPoints <= points + score) {
            EventGifts.Owe(PelGachaBox(each.rewards).OpenBox()); // the landing page shows them later
            reportMission(AchievementType::OpenXGiftsInSeltrane);
        }
    }
    // Has to follow the loop, which compares the gifts with the points from before this level.
    saves().RegisterLevelComplete(selectedLanguage(), score);
    AnalyticsHandler::OnLevelFinished(selectedLanguage(), eventId(), boardSetup, score, scorablesCount, bonusCount);
    DebugUtils::Log(QStringLiteral("Seltrane Level finished registered! Rewarded points: %1").arg(score));
    m_interstitialPause.stop();
    GameManager::Instance()->ShouldShowLevelStartInterstitial[InterstitialKey] = true;
    reportMission(AchievementType::CompleteXSeltraneLevels);
    AnalyticsHandler::OnLevelCompleted(boardSetup, score);
    return gainSeasonExperience(GameModes::Seltrane);
}

void SeltraneManager::RegisterEventCompleted()
{
    AnalyticsHandler::OnEventCompleted(selectedLanguage(), eventId(), saves().GetProgressPoints(selectedLanguage()));
}

// --- Tutorials ---

void SeltraneManager::RegisterTutorialStep(const QString &stepName)
{
    AnalyticsHandler::OnTutorialStepCompleted(selectedLanguage(), eventId(), stepName);
}

void SeltraneManager::GameplayTutorialCompleted()
{
    saves().RegisterGameplayTutorialAsCompleted();
}

void SeltraneManager::LandingTutorialCompleted()
{
    saves().RegisterLandingTutorialAsCompleted();
}

// --- Hints ---

SeltraneDataHandler::Tiles SeltraneManager::GetRandomWordHintTiles() const
{
    return saves().GetRandomWordHintTiles(selectedLanguage());
}

SeltraneDataHandler::Tiles SeltraneManager::GetWordCountHintTiles() const
{
    return saves().GetWordCountHintTiles(selectedLanguage());
}

void SeltraneManager::SaveHintUsage(const QString &boardSetup, const QString &hintId, const QString &paymentCurrencyId,
                                    Hints::HintPaymentType paymentType, const SeltraneDataHandler::Tiles &hintTiles,
                                    int remainingScorables, int remainingBonus)
{
    using enum Hints::HintPaymentType;
    // Only these two kinds of payment have a balance to report; for others the analytics get 0.
    const bool fromWallet = paymentType == Inventory || paymentType == Currency;
    const int balance = fromWallet ? EconomyManager::Instance()->GetBalance(paymentCurrencyId) : 0;
    AnalyticsHandler::OnHintUsed(selectedLanguage(), eventId(), hintId, paymentCurrencyId, boardSetup,
                                 remainingScorables, remainingBonus, balance);
    saves().SaveHintUsage(selectedLanguage(), hintId, paymentType, hintTiles);
}

} // namespace Pelmora::Seltrane
