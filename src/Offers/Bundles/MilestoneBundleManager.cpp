/*
 * Keeps one milestone bundle on offer at a time. Its state lives in the save data: the index of
 * the current bundle, the last index triggered, the start time, and whether the player has looked
 * at it. refresh() moves this state on by triggering newly reached milestones and clearing an
 * expired bundle, while bundle() and timeLeft() only read it. menuShown() then decides about the
 * popup, so refresh() should run before it.
 */
#include "Offers/Bundles/MilestoneBundleManager.h"

#include "Core/Text/TimeUtilities.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "Offers/OffersSettings.h"
#include "PlayerStats/AchievementsManager.h"
#include "SaveData/MilestoneBundleDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

const MilestoneBundleConfig *MilestoneBundleManager::current() const
{
    const QList<MilestoneBundleConfig> &milestones = bundles().milestones;
    const int id = saved<MilestoneBundleDataHandler>().GetCurrentBundleID();
    // An index outside the list means that nothing is on offer, so a saved index beyond the end of
    // a shortened list gives null too.
    return id >= 0 && id < milestones.size() ? &milestones[id] : nullptr;
}

int MilestoneBundleManager::clearedLevels()
{
    return saved<NormalModeDataHandler>().GetCurrentAbsoluteLevel(GameManager::Instance()->SelectedLanguageName());
}

void MilestoneBundleManager::refresh()
{
    if (!OffersSettings::MilestoneBundleEnabled())
        return;
    CheckMilestoneConditions();
    // A start time that counts as ahead of the clock is replaced by the present, so the full
    // duration runs from this refresh.
    if (TimeUtilities::WasClockAhead(saved<MilestoneBundleDataHandler>().GetCurrentMilestoneTriggerTime()))
        saved<MilestoneBundleDataHandler>().SetCurrentMilestoneTriggerTime(localNow());
    // current() must be checked first: without a milestone timeLeft() is empty and must not be
    // dereferenced.
    if (current() && *timeLeft() <= TimeSpan())
        saved<MilestoneBundleDataHandler>().ClearCurrentBundleID();
}

void MilestoneBundleManager::menuShown()
{
    if (!bundle())
        return;
    const MilestoneBundleConfig *milestone = current();
    const bool endsSoon = timeLeft()->totalHours() <= milestone->HoursLeftToForceShow;
    const int levelsSince = clearedLevels() - saved<MilestoneBundleDataHandler>().GetLastNormalLevelForcedPopup();
    // Either reason is enough. With HoursLeftToForceShow = 12, the popup wants to open on the
    // first visit of a run if 10 hours are left. With ClearedLevelsAmountToForceShow = 5 and the
    // last popup at level 20, it wants to open from level 25 on.
    m_wantsToOpen = (newSession && endsSoon) || levelsSince >= milestone->ClearedLevelsAmountToForceShow;
    // Reached only while a bundle is on offer, so earlier visits without one don't use up the
    // first visit of the run.
    newSession = false;
}

void MilestoneBundleManager::CheckMilestoneConditions()
{
    const QList<MilestoneBundleConfig> &milestones = bundles().milestones;
    // Goes from the last milestone down to the one after the last triggered. If 1 was triggered
    // last and both 2 and 3 are now completed, 3 is chosen, and 2 is never offered because later
    // searches stop above 3.
    for (int id = int(milestones.size()) - 1; id > saved<MilestoneBundleDataHandler>().GetLastTriggeredBundleID();
         --id) {
        if (AchievementsManager::IsAchievementCompleted(milestones[id].TriggerCondition))
            return TriggerMilestone(id);
    }
}

void MilestoneBundleManager::TriggerMilestone(int id)
{
    // The four values describe the same offer and belong together. They replace a bundle that is
    // still running, and the new one counts as not looked at.
    const SaveAsOne together;
    saved<MilestoneBundleDataHandler>().SetCurrentBundleID(id);
    saved<MilestoneBundleDataHandler>().SetLastTriggeredBundleID(id);
    saved<MilestoneBundleDataHandler>().SetCurrentMilestoneTriggerTime(localNow());
    saved<MilestoneBundleDataHandler>().SetCurrentBundleButtonPressed(false);
}

const RewardBundleConfig *MilestoneBundleManager::bundle() const
{
    const MilestoneBundleConfig *milestone = OffersSettings::MilestoneBundleEnabled() ? current() : nullptr;
    // Hides the bundle as soon as its time is up, even if refresh() hasn't cleared the saved index
    // yet.
    return milestone && *timeLeft() > TimeSpan() ? &milestone->bundle : nullptr;
}

std::optional<TimeSpan> MilestoneBundleManager::timeLeft() const
{
    const MilestoneBundleConfig *milestone = current();
    if (!milestone)
        return {};
    return TimeSpan::fromHours(milestone->AvailabilityDurationInHours) -
           TimeUtilities::GetTimeSince(saved<MilestoneBundleDataHandler>().GetCurrentMilestoneTriggerTime());
}

void MilestoneBundleManager::openedByItself()
{
    m_wantsToOpen = false;
    // The levels that menuShown() counts start again from here.
    saved<MilestoneBundleDataHandler>().SetLastNormalLevelForcedPopup(clearedLevels());
}

bool MilestoneBundleManager::hasNews() const
{
    return !saved<MilestoneBundleDataHandler>().GetCurrentBundleButtonPressed();
}

void MilestoneBundleManager::looked()
{
    if (hasNews())
        saved<MilestoneBundleDataHandler>().SetCurrentBundleButtonPressed(true);
}

void MilestoneBundleManager::redeem(const QString &catalogId)
{
    // Searches all milestones and not just the current one, since the payment may arrive after the
    // bundle has expired or a later one has replaced it.
    for (const MilestoneBundleConfig &milestone : bundles().milestones) {
        if (milestone.bundle.CatalogID != catalogId)
            continue;
        giveSoldRewards(milestone.bundle.Rewards, Category::MilestoneBundle);
        // Ends the offer only if it is the one that was bought; otherwise a different bundle that
        // is still running would disappear. Comparing addresses works because both point into the
        // list in bundles().
        if (current() == &milestone)
            saved<MilestoneBundleDataHandler>().ClearCurrentBundleID();
        return;
    }
}

} // namespace Pelmora
