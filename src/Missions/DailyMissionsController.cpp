/*
 * Runs the panel of daily missions: it lists them for QML, sorts them, and passes taps on to the
 * game modes, ads and claims. The missions stay in their saved order, and `m_places` only says
 * where each one is displayed. Claims and replaced missions arrive as signals from the manager. A
 * claim shows at once but moves the cards only after the player has stopped touching the screen,
 * while replaced missions are sorted immediately.
 */
#include "Missions/DailyMissionsController.h"

#include "Calendar/DailyWordCalendarReworked.h"
#include "Core/Text/FormatUtils.h"
#include "Daily/DailyWordMode.h"
#include "Engine/TapGuard.h"
#include "Engine/Texts.h"
#include "Missions/DailyMissionsManager.h"
#include "Missions/MissionClaims.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Shell/AdManager.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Tabs/BottomPanelController.h"

#include <QPointer>

namespace Pelmora {

namespace {

QList<DailyMission> activeMissions()
{
    return saved<PlayerStatsDataHandler>().GetActiveDailyMissions();
}

// Missions that can be claimed come first, claimed ones last.
int rankOf(const DailyMission &mission)
{
    return mission.IsClaimed ? 2 : mission.IsCompleted() ? 0 : 1;
}

// Gives the display place of each mission. An open, a claimed and a claimable one have ranks 1, 2
// and 0, so `order` becomes 2, 0, 1 and the result 1, 2, 0. The sort is stable, so missions of
// equal rank keep their saved order.
QList<int> placesInOrder(const QList<DailyMission> &missions)
{
    QList<int> order(missions.size());
    std::iota(order.begin(), order.end(), 0);
    std::stable_sort(order.begin(), order.end(),
                     [&](int a, int b) { return rankOf(missions[a]) < rankOf(missions[b]); });
    QList<int> places(missions.size());
    for (int i = 0; i < order.size(); ++i)
        places[order[i]] = i;
    return places;
}

QString lookOf(DailyMissionCategory category)
{
    using enum MissionTerms::DailyMissionCategory;
    return category == DailyWord || category == Wordrun   ? QStringLiteral("classic")
           : category == Seltrane || category == Trellune ? QStringLiteral("gameModes")
                                                          : QStringLiteral("global");
}

} // namespace

// Can run more than once for the same panel, so the connections are unique; otherwise a single
// claim would be handled several times.
void DailyMissionsController::enabled()
{
    View::enabled();
    connect(DailyMissionsManager::Instance(), &DailyMissionsManager::OnMissionClaimed, this,
            &DailyMissionsController::missionClaimed, Qt::UniqueConnection);
    connect(DailyMissionsManager::Instance(), &DailyMissionsManager::missionsReplaced, this,
            &DailyMissionsController::arrange, Qt::UniqueConnection);
    connect(&Texts::instance(), &Texts::languageChanged, this, &DailyMissionsController::changed, Qt::UniqueConnection);
    arrange();
    emit DailyMissionsManager::Instance()->OnMissionsPanelEnabled();
    startTask(this, followTheClock());
}

void DailyMissionsController::disabled()
{
    // The manager may already be gone here, for example when the game shuts down, so it is
    // checked, unlike in `enabled`.
    if (DailyMissionsManager *manager = DailyMissionsManager::Instance())
        emit manager->OnMissionsPanelDisabled();
    View::disabled();
}

Task<> DailyMissionsController::followTheClock()
{
    while (true) {
        // Emitted before the first wait, so the time left is up to date as soon as the panel
        // opens.
        emit ticked();
        co_await realSeconds(1);
    }
}

// Sorts anew and tells QML. This is the one place that sets `m_places`, so the cards keep their
// positions until it runs.
void DailyMissionsController::arrange()
{
    m_places = placesInOrder(activeMissions());
    m_isFirstWeek = DailyMissionsManager::Instance()->CanEnableTutorial();
    emit changed();
}

// Shows the new state with the cards still in their old places. A further claim stops the pending
// sort and starts the wait again, so several quick claims lead to one move.
void DailyMissionsController::missionClaimed()
{
    emit changed();
    m_arranging.stop();
    m_arranging = startTask(this, arrangeSoon());
}

Task<> DailyMissionsController::arrangeSoon()
{
    constexpr double SecondsToRest = 2 * TapGuard::SecondsToRest;
    co_await realSeconds(SecondsToRest);
    // The fixed pause alone isn't enough: if the player is still tapping when it ends, the cards
    // would move under the finger. Sorting waits until the screen has been untouched for the same
    // length of time.
    co_await until([] { return TapGuard::instance().secondsUntouched() >= SecondsToRest; });
    arrange();
}

// The list follows the saved order, and `order` carries the display place. The functions that take
// a `place` look it up in the saved order, so QML must pass the index in this list and not
// `order`.
QVariantList DailyMissionsController::missions() const
{
    const DailyMissionsManager &manager = *DailyMissionsManager::Instance();
    const QList<DailyMission> all = activeMissions();
    QVariantList shown;
    for (int i = 0; i < all.size(); ++i) {
        const DailyMission &mission = all[i];
        // A mission without objectives gets the target 0 instead of an invalid read.
        const int target = mission.requiredAchievement.Objectives.value(0);
        shown.append(QVariantMap{{"name", manager.GetMissionName(mission)},
                                 {"value", std::min(mission.CurrentValue, target)},
                                 {"target", target},
                                 {"icon", manager.GetMissionRewardDataByType(mission.MissionReward.RewardType).Icon},
                                 {"amount", mission.MissionReward.RewardAmount},
                                 {"completed", mission.IsCompleted()},
                                 {"claimed", mission.IsClaimed},
                                 {"look", lookOf(mission.DailyMissionCategory)},
                                 {"order", m_places.value(i, i)}});
    }
    return shown;
}

QVariantMap DailyMissionsController::week()
{
    // Taken once, so that all values in the map describe the same moment.
    const MissionClaims::Week week = MissionClaims::week();
    return {{"claimed", week.claimed},        {"total", week.total}, {"progress", week.progress()},
            {"daysDone", week.daysDone()},    {"days", week.Days},   {"complete", week.isComplete()},
            {"chestOpen", week.isChestOpen()}};
}

QString DailyMissionsController::timeLeft()
{
    return FormatUtils::GetFormattedTimeLeft(MissionClaims::timeLeft());
}

// --- Input ---

void DailyMissionsController::GoToMission(int place)
{
    // A place outside the list gives a default mission instead of a crash.
    const DailyMission mission = activeMissions().value(place);
    const int length = wordLengthOf(mission.requiredAchievement.AchievementType);
    // Shared by the two event games. The notice is cleared even if no landing page has been set.
    const auto open = [](const std::function<void()> &landingPage, EventDataHandler &saves) {
        saves.DisableNotificationInfo(ChronoManager::Instance()->ServerTime()); // the player has seen the notice
        if (landingPage)
            landingPage();
    };
    // Happens before the category is known, so missions without a page of their own still lead to
    // the home panel.
    BottomPanelController::EnableHomePanelSelection();
    switch (mission.DailyMissionCategory) {
    case DailyMissionCategory::Default:
    case DailyMissionCategory::MainMenu:
        return;
    case DailyMissionCategory::DailyWord:
        // Only missions tied to a word length open the calendar at that length.
        return length > 0 ? DailyWordCalendarReworked::Open(length) : DailyWordCalendarReworked::Open();
    case DailyMissionCategory::Wordrun:
        return GameManager::Instance()->EnterWordRunMode();
    case DailyMissionCategory::Seltrane:
        return open(EventGameLocks::OpenSeltrane, saved<SeltraneDataHandler>());
    case DailyMissionCategory::Trellune:
        return open(EventGameLocks::OpenTrellune, saved<TrelluneDataHandler>());
    }
}

void DailyMissionsController::SkipMissionWithAds(int place)
{
    // Sets the flag and reads its old value in one step, so further taps do nothing while an ad is
    // under way.
    if (std::exchange(m_isWatching, true))
        return;
    // The panel may be destroyed while the ad runs; the pointer then becomes null.
    const QPointer<DailyMissionsController> self(this);
    AdManager::Instance()->ShowRewarded(
        [self, place](bool earned) {
            // Comes before the check of `self`, because a player who earned the reward must get it
            // even if the panel is gone.
            if (earned)
                MissionClaims::complete(place);
            if (!self)
                return;
            // Cleared whether or not the reward was earned, or the player couldn't try again.
            self->m_isWatching = false;
            // Nothing is claimed here: this reuses the delayed sort, since a completed mission
            // moves to the front.
            self->missionClaimed();
            BottomPanelController::RefreshSetup();
        },
        QStringLiteral("SkipMission"));
}

// Doesn't update the panel itself; that happens when `OnMissionClaimed` arrives.
void DailyMissionsController::ClaimMission(int place)
{
    MissionClaims::claim(place);
}

void DailyMissionsController::SaveWeeklyReward()
{
    MissionClaims::claimChest();
}

} // namespace Pelmora
