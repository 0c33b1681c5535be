/*
 * Drives the event page from setup to exit. Initialize fills the top bar, the progress bar and the
 * board, then takes one of three paths: it animates newly won points, starts the tutorial, or
 * shows the page as it stands. A purchase goes through the manager first and only then flies keys
 * and refreshes the board. Alongside, a loop started when the page is enabled updates the time
 * left and brings up the end message once the intro is over. With a null manager, saving and scene
 * changes become log lines, and completed levels are kept in a local list.
 */
#include "Seltrane/LandingPage/LandingPageController.h"

#include "Core/Lookups/Availability.h"
#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Text/FormatUtils.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Engine/TapGuard.h"
#include "Engine/Texts.h"
#include "LiveEvents/EndOfEventPopup.h"
#include "Seltrane/EventHandler.h"
#include "Seltrane/LandingPage/LandingTutorial.h"
#include "Seltrane/LandingPage/MoreKeysPopup.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/ChronoManager.h"

namespace Pelmora::Seltrane::LandingPage {

namespace {

// The keys that fly to a level when it is bought.
constexpr int Keys = 5;
constexpr double SecondsToFly = 0.4;
constexpr double SecondsBetweenKeys = 0.05;

} // namespace

LandingPageController::LandingPageController(QQuickItem *parent) : View(parent) {}

void LandingPageController::enabled()
{
    View::enabled();
    AndroidNativeInput::BackButtonPressed.add(this, &LandingPageController::HandleBackButton);
    startTask(this, followTheEvent());
}

void LandingPageController::disabled()
{
    AndroidNativeInput::BackButtonPressed.remove(this, &LandingPageController::HandleBackButton);
    View::disabled();
}

void LandingPageController::started()
{
    View::started();
    // An empty level list means that Initialize hasn't run yet, so a page that was already set up
    // keeps its config.
    if (!SeltraneManager::Instance() && currentConfig.levels.isEmpty())
        Initialize(nullptr, SeltraneConfig::GetTestConfig(), 0, 0, QStringLiteral("EN"), true);
}

void LandingPageController::Initialize(SeltraneManager *newManager, const SeltraneConfig &config, int progress,
                                       int previouslyRewardedPoints, const QString &playedLanguageId,
                                       bool tutorialRequested)
{
    // These fields come first because the timer, the level getters and the tasks started below
    // read them.
    manager = newManager;
    currentConfig = config;
    currentProgress = progress;
    languageId = playedLanguageId;
    UpdateEventTimer();

    topBarController->Initialize(QStringLiteral("default"));
    topBarController->AddBackButton()->SetUp([this] { CloseLandingPage(); });
    currencyHandler = topBarController->AddCurrencyHandler();
    currencyHandler->SetUp(CurrencyIds::SeltraneToken, {}, [this] { ShowMoreKeysPopup(); });
    HelpButton *help = topBarController->AddHelpButton();
    help->SetUp([this] { ShowHelpPopup(); });

    const int levelCount = int(config.levels.size());
    // The bar is full at as many points as there are levels.
    progressBar->Initialize(config.milestones, currentProgress, levelCount);

    DisableInput(previouslyRewardedPoints > 0);
    if (previouslyRewardedPoints > 0) {
        // This level isn't in the completed list yet; creditPoints adds it with the last point.
        const int finishedLevel = GetUnlockedLevel();
        boardController->Initialize(this, config, finishedLevel, GetCompletedLevels());
        startTask(this, AnimateProgress(finishedLevel, previouslyRewardedPoints));
    } else if (tutorialRequested) {
        help->EnableClickAction(false);
        currencyHandler->EnableClickAction(false);
        // Must come before GetUnlockedLevel below, so that the board is built from the reverted
        // state.
        if (manager)
            manager->RevertUnlockedLevel();
        boardController->Initialize(this, config, GetUnlockedLevel(), GetCompletedLevels());
        // Created after the board is set up, because the tutorial copies the board's picture and
        // later uses its buttons.
        tutorialHandler = createView<Tutorial::TutorialHandler>("Seltrane/LandingTutorial", safeArea);
        tutorialHandler->Initialize(this);
    } else {
        if (GetCompletedLevels().size() >= levelCount)
            boardController->DisplayFinalImage(config);
        else
            boardController->Initialize(this, config, GetUnlockedLevel(), GetCompletedLevels());
        finishedIntroAnimations = true;
    }
}

void LandingPageController::DisableInput(bool disable)
{
    m_takesInput = !disable;
    emit changed();
}

void LandingPageController::FinishMotion()
{
    // Skips ahead only in the animations after a finished level; the tutorial leaves
    // finishedIntroAnimations false, hence the second check.
    if (!finishedIntroAnimations && !tutorialHandler)
        boardController->reveal.finish();
}

// --- Remaining time ---

Task<> LandingPageController::followTheEvent()
{
    for (;;) {
        UpdateEventTimer();
        // The end message waits until the points are credited. The tutorial counts as ready
        // because its path never sets finishedIntroAnimations.
        const bool isReady = finishedIntroAnimations || tutorialHandler;
        if (isReady && !isCovered(this, mapToScene({width() / 2, height() / 2}))) // the shop would hide the message
            TellEnd();
        co_await seconds(0.5);
    }
}

void LandingPageController::UpdateEventTimer()
{
    TimeSpan left;
    if (manager)
        left = manager->EventHandler->GetSchedule().GetEndDateTime() - ChronoManager::Instance()->ServerTime();
    m_timeLeft = FormatUtils::GetFormattedTimeLeft(left);
    emit changed();
}

// Returns false if there is nothing to tell, or the player already knows.
bool LandingPageController::TellEnd()
{
    // The order matters: m_toldEnd is set only when there is a manager and the event has ended, so
    // the first call after the end gets through and later ones return false.
    if (!manager || !manager->EventHandler->HasEnded() || std::exchange(m_toldEnd, true))
        return false;
    // The back button can lead here while an animation still has the input off.
    DisableInput(false);
    auto *popup = createView<EndOfEventPopup>("LiveEvents/EndOfEventPopup", this);
    // When the callback closes the page, TellEnd returns false because m_toldEnd is set, so the
    // main menu loads this time.
    popup->Initialize(text(QStringLiteral("seltrane_name")), manager->EventHandler->IsAnyOpen(), [this] {
        manager->EventHandler->AllowConfigChange();
        CloseLandingPage();
    });
    return true;
}

// --- Levels ---

void LandingPageController::UnlockLevel(const Level &level, QQuickItem *button)
{
    if (!manager) {
        DebugUtils::Log(QStringLiteral("Seltrane Unlock level requested!"));
    } else if (manager->EventHandler->HasEnded()) {
        return; // the player is about to be told that the event has ended
    } else if (!manager->UnlockLevel(level, languageId)) {
        // The purchase can also fail for other reasons, so the popup is offered only if the
        // balance is below the cost.
        if (EconomyManager::Instance()->GetBalance(CurrencyIds::SeltraneToken) < level.cost)
            ShowMoreKeysPopup();
        return;
    }
    startTask(this, animateUnlock(level, button));
}

// The level is a copy because it is read again after the wait, when the caller's reference may be
// gone.
Task<> LandingPageController::animateUnlock(Level level, QPointer<QQuickItem> button)
{
    DisableInput(true);
    if (tutorialHandler)
        tutorialHandler->UnlockRequested();
    flyKeys(button);
    // The last of the 5 keys starts after 4 * 0.05 = 0.2 s and lands at 0.6 s; this waits 0.65 s,
    // so the board changes just after it.
    co_await seconds(SecondsToFly + Keys * SecondsBetweenKeys);
    // The index is looked up in the config because GetUnlockedLevel gives -1 without a manager.
    boardController->Refresh(int(currentConfig.levels.indexOf(level)), GetCompletedLevels());
    DisableInput(false);
    if (tutorialHandler)
        tutorialHandler->UnlockCompleted();
}

void LandingPageController::flyKeys(const QQuickItem *button)
{
    // Gives an item's middle in page coordinates. Both ends of the flight get the same shift of
    // 40, so the path stays parallel to the line between the two middles.
    const auto middle = [this](const QQuickItem *item) {
        return mapFromItem(item, QPointF(item->width() / 2, item->height() / 2)) - QPointF(40, 40);
    };
    for (int i = 0; i < Keys; ++i) {
        QQuickItem *key = createItem("Seltrane/FlyingKey", this);
        key->setPosition(middle(currencyHandler));
        moveTo(key, middle(button), SecondsToFly).delay(i * SecondsBetweenKeys).ease(Ease::InOutSine).onEnd([key] {
            destroyItem(key);
        });
    }
}

void LandingPageController::PlayLevel(const Level &level)
{
    if (tutorialHandler)
        tutorialHandler->LevelStartRequested();
    if (!manager) {
        DebugUtils::Log(QStringLiteral("Seltrane Play requested for level ") + level.GetBoardByLanguageId(languageId));
        return;
    }
    // Not turned on again here: the page is being left for the level.
    DisableInput(true);
    manager->LoadGameplayScene(level);
}

void LandingPageController::PlayConfetti(QQuickItem *place)
{
    // position() is relative to the parent, so the mapping starts from there. An item at (100, 50)
    // of size 40 x 20 gives (120, 60) in its parent.
    emit confetti(mapFromItem(place->parentItem(), place->position() + QPointF(place->width(), place->height()) / 2));
}

// --- Points of a finished level ---

Task<> LandingPageController::AnimateProgress(int unlockedLevelIndex, int rewardedPoints)
{
    co_await boardController->reveal.pause(0.2);
    co_await boardController->revealElement(unlockedLevelIndex);
    co_await creditPoints(unlockedLevelIndex, rewardedPoints);

    // Checked only after creditPoints, which has just recorded the finished level.
    if (GetCompletedLevels().size() < currentConfig.levels.size()) {
        // -1 matches no level index: the finished level no longer counts as the unlocked one.
        boardController->Refresh(-1, GetCompletedLevels());
        DebugUtils::Log(QStringLiteral("Seltrane Progress animation completed with refresh!"));
    } else {
        co_await boardController->revealPicture();
        if (manager)
            manager->RegisterEventCompleted();
        DebugUtils::Log(QStringLiteral("Seltrane Progress animation completed with final reveal!"));
    }
    DisableInput(false);
    finishedIntroAnimations = true;
}

// The gifts have been owed since the level was won. The level is marked as completed when its last point is added.
Task<> LandingPageController::creditPoints(int unlockedLevelIndex, int rewardedPoints)
{
    // Splits the points at each gift. With 2 points shown, 4 won and gifts at 3 and 8, the first
    // round adds 1, saves a remainder of 3 and gives the gift at 3; the second adds the other 3,
    // reaches 6 and completes the level.
    while (rewardedPoints > 0) {
        const Milestone *next = GetNextMilestone(currentProgress);
        const bool reachesGift = next && currentProgress + rewardedPoints >= next->unlockPoints;
        const int increase = reachesGift ? next->unlockPoints - currentProgress : rewardedPoints;
        currentProgress += increase;
        rewardedPoints -= increase;
        // Saved before the animation and the gift, so the stored remainder already leaves out this
        // part if the page goes away midway. -1 means that no level is completed yet.
        SaveProgress(rewardedPoints, increase, rewardedPoints <= 0 ? unlockedLevelIndex : -1);
        co_await boardController->reveal.show(progressBar->AnimateToNewValue(currentProgress));
        if (!reachesGift)
            continue;
        if (!manager) {
            DebugUtils::Log(QStringLiteral("Seltrane Player was rewarded!"));
            continue;
        }
        const Reply<bool> seen;
        EventGifts.Give(OwedBundle::Show::InBoxes, [seen] { seen.send(true); }, {next->iconName});
        // Holds the bar until the gift has been seen, so that two gifts from one win don't
        // overlap.
        co_await seen;
    }
}

// Expects the milestones in ascending order. A gift exactly at `progress` counts as reached, so
// creditPoints moves forward in every round. The pointer leads into currentConfig and is still
// read after a wait, so that list must not change meanwhile. Null after the last gift.
const Milestone *LandingPageController::GetNextMilestone(int progress) const
{
    for (const Milestone &milestone : currentConfig.milestones) {
        if (milestone.unlockPoints > progress)
            return &milestone;
    }
    return nullptr;
}

// --- Saving, with or without a manager ---

void LandingPageController::SaveProgress(int remainingRewardedPoints, int progressIncrease, int completedLevelIndex)
{
    if (manager)
        return manager->SaveProgress(remainingRewardedPoints, progressIncrease, completedLevelIndex);
    DebugUtils::Log(QStringLiteral("Seltrane Progress save requested! Remaining: %1 | Amount: %2")
                        .arg(remainingRewardedPoints)
                        .arg(progressIncrease));
    // Keeps the test list in step with the manager's behaviour: the -1 of a partial save adds
    // nothing.
    if (completedLevelIndex >= 0)
        testCompletedLevels.append(completedLevelIndex);
}

QList<int> LandingPageController::GetCompletedLevels() const
{
    return manager ? manager->GetCompletedLevels() : testCompletedLevels;
}

int LandingPageController::GetUnlockedLevel() const
{
    return manager ? manager->GetUnlockedLevel() : -1;
}

QList<Difficulty> LandingPageController::GetDifficulties() const
{
    return manager ? manager->Difficulties : Difficulty::GetTestDifficulties();
}

void LandingPageController::RegisterTutorialStep(const QString &stepName)
{
    if (manager)
        manager->RegisterTutorialStep(stepName);
    else
        DebugUtils::Log(QStringLiteral("Tutorial step registration requested! Step: ") + stepName);
}

void LandingPageController::RegisterTutorialCompleted()
{
    if (manager)
        manager->LandingTutorialCompleted();
    else
        DebugUtils::Log(QStringLiteral("Seltrane Landing Tutorial Completed register requested!"));
}

void LandingPageController::CloseLandingPage()
{
    if (TellEnd())
        return;
    if (manager)
        manager->LoadMainMenuScene();
    else
        DebugUtils::Log(QStringLiteral("Close LandingPage requested!"));
}

void LandingPageController::HandleBackButton()
{
    // With a popup open, the press must not also leave the page beneath it.
    if (isActiveInHierarchy() && !IsPopupOpen())
        CloseLandingPage();
}

// --- Popups ---

void LandingPageController::ShowMoreKeysPopup()
{
    // A null manager is passed on as test mode. If no feature can give keys, no empty popup
    // appears.
    const auto features = Availability::GetRewardingFeatures(!manager, CurrencyIds::SeltraneToken);
    if (features.isEmpty())
        return;
    elements.GetObjById<MoreKeysPopup>(QStringLiteral("MoreKeysPopup"), QStringLiteral("Seltrane/MoreKeysPopup"), this)
        ->Open(!manager, features);
}

void LandingPageController::ShowHelpPopup()
{
    elements.GetObjById<View>(QStringLiteral("HelpPopup"), QStringLiteral("Seltrane/LandingHelp"), this)
        ->setActive(true);
}

} // namespace Pelmora::Seltrane::LandingPage
