/*
 * Contains the profile changes that first search a list, touch two fields or convert a date. Most
 * of them open the record with edit(), while two change it in another way and then call
 * SaveData(true) themselves. Lists are searched from the front, and the first match is used.
 */
#include "SaveData/PlayerStatsDataHandler.h"

#include <algorithm>

namespace Pelmora {

void PlayerStatsDataHandler::SavePlayerName(const QString &name)
{
    const auto stats = edit();
    stats->playerName = name;
    // Counted even if the name is the same as before, so the caller compares them first if that
    // matters.
    addTo(stats->playerNameChangeCount);
}

void PlayerStatsDataHandler::SaveUnlockedTitle(int id)
{
    // Looks before editing, so a title that is already unlocked leaves the record untouched.
    if (!GetUnlockedTitles()->contains(id))
        edit()->unlockedTitles.append(id);
}

void PlayerStatsDataHandler::SaveUnlockedAvatarID(int id)
{
    const auto stats = edit();
    if (!stats->unclaimedAvatarIDs.contains(id))
        stats->unlockedAvatarIDs.append(id);
}

int PlayerStatsDataHandler::GetTotalResourceUsage(const QString &currencyId) const
{
    const auto stats = read();
    for (const PelResource &usage : stats->resourceUsages) {
        if (usage.id == currencyId)
            return usage.amount;
    }
    // A currency that was never used has no entry and counts as 0.
    return 0;
}

void PlayerStatsDataHandler::SetTotalResourceUsage(const PelResource &resource)
{
    const auto stats = edit();
    QList<PelResource> &usages = stats->resourceUsages;
    const auto usage =
        std::find_if(usages.begin(), usages.end(), [&](const auto &use) { return use.id == resource.id; });
    // The first use of a currency adds an entry and later ones add to it: 30 and then 20 make 50.
    if (usage == usages.end())
        usages.append(resource);
    else
        addTo(usage->amount, resource.amount);
}

void PlayerStatsDataHandler::SetActiveDailyMissionProgress(AchievementType achievementType, int progress)
{
    const auto stats = edit();
    for (DailyMission &mission : stats->activeDailyMissions) {
        if (mission.requiredAchievement.AchievementType == achievementType) {
            // The progress isn't limited to the mission's goal here.
            addTo(mission.CurrentValue, progress);
            // Stops at the first match, so a second mission of the same type gets nothing. Without
            // a match no mission changes.
            return;
        }
    }
}

DateTime PlayerStatsDataHandler::GetLastMissionResetDate() const
{
    const auto stats = find();
    // The date is saved as text. Text that isn't a number is converted to 0, so it also leads to
    // the minimum date.
    return stats ? DateTime::fromPacked(stats->missionsResetDate.toLongLong())
                 : DateTime::minimum(); // 0 is read as the minimum date
}

void PlayerStatsDataHandler::SaveMissionResetDate(const DateTime &date)
{
    // Written as decimal digits, which GetLastMissionResetDate() converts back.
    edit()->missionsResetDate = QString::number(date.toPacked());
}

void PlayerStatsDataHandler::AddNewLinkedDeviceID(const QString &id)
{
    // Keeps an id from being listed twice.
    if (!GetAllLinkedDeviceIDs()->contains(id))
        edit()->allLinkedDeviceIDs.append(id);
}

void PlayerStatsDataHandler::RemoveLinkedDeviceID(const QString &id)
{
    // The id is removed directly from the live list and not through edit(), so saving has to be
    // requested here. If the id isn't found, nothing is saved.
    if (GetAllLinkedDeviceIDs()->removeOne(id))
        SaveData(true);
}

void PlayerStatsDataHandler::SetCanGetForceUpdateReward(bool flag)
{
    // Uses ensure() and not edit(), since the next line does the saving.
    ensure()->canGetForceUpdateReward = flag;
    SaveData(true);
}

} // namespace Pelmora
