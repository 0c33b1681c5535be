/*
 * Shows the player's level and fills its bar, and raises the level when the bar is full.
 * RefreshLabel() is the centre: it compares the experience with what the level requires and starts
 * the fitting animation. If a level is due, the end of that animation calls finishLevel(), which
 * raises the level, hands over the rewards and leads back to RefreshLabel(). This repeats until no
 * further level is due, and only then are the listeners told that the player has levelled up.
 */
#include "PlayerStats/PlayerLevelController.h"

#include "Core/GameEvents/MissionReport.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Engine/Saves.h"
#include "Engine/Scenes.h"
#include "Engine/WrittenNumbers.h"
#include "PlayerStats/AchievementsManager.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/Cloud/DoneByItself.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WorldWatch.h"

namespace Pelmora {

namespace {

QString outOf(int part, int whole)
{
    // With spaces, because there is enough room in the bar.
    return writtenFraction(part, whole).replace(u'/', QStringLiteral(" / "));
}

// No gain gives an empty text, which the template takes as nothing to show.
QString gain(int experience)
{
    return experience > 0 ? writtenGain(experience) : QString();
}

} // namespace

void PlayerLevelController::created()
{
    keepUpToDate(this, Change::Settings, [this] {
        // The flag records that the settings switched the widget off. A widget that was hidden for
        // another reason while the settings allowed it isn't shown by a later change of settings.
        const bool isOff = !RemoteConfigManager::PlayerStatsEnabled();
        if (isOff && isActive())
            setActive(false);
        else if (!isOff && m_isSwitchedOff)
            setActive(true);
        m_isSwitchedOff = isOff;
    });
}

void PlayerLevelController::enabled()
{
    RefreshLabel();
}

// Levels rise only while the player can see it. If the animation is interrupted, it starts again the next time the
// widget is shown.
void PlayerLevelController::disabled()
{
    m_filling.kill();
}

void PlayerLevelController::RefreshLabel()
{
    PlayerStatsManager *stats = PlayerStatsManager::Instance();
    if (!stats || !isActive())
        return;
    stats->ActiveLevelController = this;
    const auto *game = Scenes::instance().find<BaseGameController>();
    const int xp = saved<PlayerStatsDataHandler>().GetPlayerXP();
    const int added = stats->AddedXPAmountForLastLevel;
    const LevelProgressData level = stats->GetActiveLevelData();
    // At least 1, because the experience is divided by it.
    const int required = std::max(1, level.RequiredXPToComplete);
    // Where the bar stood before the last game: with 90 points, 30 of them new, and 100 required,
    // it runs from 0.6 to 0.9. If fewer points are left than were added, this is negative, and
    // fillBar() shows it as 0.
    const double start = double(xp - added) / required;

    m_level = level.Level;
    m_profilePicture = stats->GetCurrentSelectedAvatar();
    m_notifies = !game && stats->CanEnablePlayerProfileNotification();

    // The level itself doesn't rise here, but in finishLevel() when the bar is full. If the
    // animation is stopped before that, the level is still due at the next refresh.
    if (stats->CheckCanLevelUp()) {
        IsPlayerLeveledUp = true;
        // Shows a full bar even if there are more points than required: 130 of 100 are written as
        // 100 of 100.
        m_targetXPText = outOf(required, required);
        m_addedXPText = gain(added);
        emit labelChanged();
        fillBar(start, 1, Ease::Linear, [this] { finishLevel(); });
        return;
    }

    const bool wonGame = game && game->DidPlayerWin;
    // Reads and resets the flag in one step, so only the first refresh after the last new level
    // counts as levelled up.
    const bool leveledUp = std::exchange(IsPlayerLeveledUp, false);
    m_targetXPText = outOf(std::min(xp, required), required);
    // After a new level, the points in that level are shown instead of all that were added: with
    // 20 points left of 50 added, the gain is 20.
    m_addedXPText = wonGame ? gain(leveledUp ? xp : added) : QString();
    emit labelChanged();
    fillBar(start, double(xp) / required, Ease::OutQuad, [this] {
        m_addedXPText.clear();
        emit labelChanged();
    });
    // Without a won game there is nothing to animate, so the bar jumps to its end.
    if (!wonGame) {
        m_filling.complete();
        if (AchievementsManager *achievements = AchievementsManager::Instance())
            achievements->RegisterTutorialButton(AchievementsManager::TutorialStep::GoToProfile, m_profileButton);
    }
    // Comes last, when the labels are up to date and the flag is already false, so the callback
    // sees the finished state.
    if (leveledUp && OnPlayerLeveledUp)
        OnPlayerLeveledUp();
}

void PlayerLevelController::fillBar(double from, double to, Ease ease, std::function<void()> filled)
{
    constexpr double ProgressBarAnimationSeconds = 1;
    const auto show = [this](double progress) {
        m_progress = std::clamp(progress, 0.0, 1.0);
        emit progressChanged();
    };
    // Stops the previous animation, so that two of them never move the bar at once. The start
    // value is then shown immediately, without waiting for the first step of the new one.
    m_filling.kill();
    show(from);
    m_filling = tweenValue(this, from, to, ProgressBarAnimationSeconds, show).ease(ease).onEnd(std::move(filled));
}

// Completing the animation leads to finishLevel(). While the level screen is open, the loop just
// waits, a frame at a time. Closing that screen refreshes the label, which either starts the bar
// for another level or clears the flag and so ends the loop. It also ends if the widget gets
// hidden, as the flag might then stay true.
Task<> PlayerLevelController::ShowNewLevels()
{
    while (IsPlayerLeveledUp && isActiveInHierarchy()) {
        m_filling.complete();
        co_await nextFrame();
    }
}

void PlayerLevelController::finishLevel()
{
    const DoneByItself dueAnyway; // saves the new level together with its rewards, which are owed to the player
    PlayerStatsManager *stats = PlayerStatsManager::Instance();
    // Must be read before OnPlayerLevelUp(), because the active level is the next one after it.
    const QList<LevelCompleteReward> rewards = stats->GetActiveLevelData().LevelCompleteRewards;
    stats->OnPlayerLevelUp();
    emit levelReached();

    auto *game = Scenes::instance().find<BaseGameController>();
    const bool hasScreen = game && game->playerLevelCompleteScreen;
    if (hasScreen)
        game->EnableLevelCompleteScreen([widget = QPointer(this)] {
            // The widget may be gone by the time the player closes the screen, so it is held by a
            // QPointer.
            if (widget)
                widget->RefreshLabel();
        });
    // Reported once for each level, as every new level passes through here.
    reportMission(AchievementType::LevelupXTimes);

    // If the player left the game before the bar was full, there is no screen to claim the rewards on.
    if (!hasScreen) {
        for (const LevelCompleteReward &reward : rewards)
            stats->GrantLevelReward(reward);
        emit stats->OnMainMenuUpdated(); // updates the features that the level unlocks
        // Takes the place of the screen's callback, and starts the next bar if the experience is
        // enough for another level.
        RefreshLabel();
    }
}

// Changes only the picture. Unlike RefreshLabel(), it leaves a running bar alone and also works
// while the widget is hidden.
void PlayerLevelController::RefreshProfilePicture()
{
    if (const PlayerStatsManager *stats = PlayerStatsManager::Instance())
        m_profilePicture = stats->GetCurrentSelectedAvatar();
    emit labelChanged();
}

// The property is CONSTANT, so the template doesn't notice if the mode is registered after it has
// read the value.
bool PlayerLevelController::HasProfile() const
{
    const GameManager *game = GameManager::Instance();
    return game && game->isModeRegistered(QStringLiteral("PlayerProfile"));
}

void PlayerLevelController::OpenPlayerProfile()
{
    if (AnalyticsManager *analytics = AnalyticsManager::Instance())
        analytics->LogVantigoAnalyticsEvent(QStringLiteral("PlayerProfile:Icon:Clicked"), {});
    if (GameManager *game = GameManager::Instance())
        game->LoadPlayerProfileScene();
}

} // namespace Pelmora
