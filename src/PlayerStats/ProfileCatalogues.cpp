/*
 * Decides which avatars, badges and titles the player has, and saves newly earned ones. An item
 * counts as unlocked if it is recorded in the save or if its achievement is completed now, and the
 * counts and filters build on that test. The SaveEarned methods record completed achievements, so
 * that an item remains unlocked when its counter falls back later. The tables themselves are only
 * read; all changes go to PlayerStatsDataHandler.
 */
#include "PlayerStats/ProfileCatalogues.h"

#include "Engine/Saves.h"
#include "PlayerStats/AchievementsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

#include <algorithm>

namespace Pelmora {

namespace {

template<typename Entry, typename Condition>
QList<Entry> entriesWhere(const QList<Entry> &entries, Condition condition)
{
    QList<Entry> result;
    std::copy_if(entries.begin(), entries.end(), std::back_inserter(result), condition);
    return result;
}

// Returns a copy of the first entry with the ID, or nothing if there is none.
template<typename Entry>
std::optional<Entry> entryWithId(const QList<Entry> &entries, int id)
{
    for (const Entry &entry : entries) {
        if (entry.ID == id)
            return entry;
    }
    return {};
}

bool isFree(const RequiredAchievement &condition)
{
    return condition.AchievementType == AchievementType::Free;
}

// A free avatar passes only if its ID was saved, so callers that should offer free avatars have to
// handle them separately.
bool isUnlocked(const PlayerAvatar &avatar, const QList<int> &unlockedIds)
{
    const RequiredAchievement &condition = avatar.RequiredAchievement;
    return unlockedIds.contains(avatar.ID) ||
           (!isFree(condition) && AchievementsManager::IsAchievementCompleted(condition));
}

// Unlike for avatars, free titles are not singled out here: their condition goes to
// AchievementsManager like the others.
bool isUnlocked(const PlayerTitle &title, const QList<int> &unlockedIds)
{
    return unlockedIds.contains(title.ID) || AchievementsManager::IsAchievementCompleted(title.RequiredAchievement);
}

} // namespace

// Empty if the saved ID is not in the table. PlayerStatsManager then shows the first avatar.
std::optional<PlayerAvatar> PlayerAvatarData::GetCurrentSelectedAvatar() const
{
    return GetAvatarByID(saved<PlayerStatsDataHandler>().GetPlayerAvatarID());
}

QList<PlayerAvatar> PlayerAvatarData::GetAvatarsOfType(Pelmora::AvatarType type) const
{
    return entriesWhere(playerAvatars, [&](const PlayerAvatar &avatar) { return avatar.AvatarType == type; });
}

QList<PlayerAvatar> PlayerAvatarData::GetUnlockedAvatar() const
{
    // Read once here, so that the filter doesn't fetch the saved list again for each avatar.
    const QList<int> ids = saved<PlayerStatsDataHandler>().GetAllUnlockedAvatarIDs();
    return entriesWhere(playerAvatars, [&](const PlayerAvatar &avatar) { return isUnlocked(avatar, ids); });
}

std::optional<PlayerAvatar> PlayerAvatarData::GetAvatarByID(int id) const
{
    return entryWithId(playerAvatars, id);
}

bool PlayerAvatarData::IsAvatarUnlocked(int id) const
{
    const auto avatar = GetAvatarByID(id);
    return avatar && isUnlocked(*avatar, saved<PlayerStatsDataHandler>().GetAllUnlockedAvatarIDs());
}

// Records each newly earned avatar as unlocked and, if needed, as waiting to be claimed. Free
// avatars are skipped, because there is nothing to earn.
void PlayerAvatarData::SaveEarned() const
{
    const QList<int> known = saved<PlayerStatsDataHandler>().GetAllUnlockedAvatarIDs();
    for (const PlayerAvatar &avatar : playerAvatars) {
        // The check of the achievement comes last, so it is skipped for free and already saved
        // avatars.
        if (isFree(avatar.RequiredAchievement) || known.contains(avatar.ID) || !isUnlocked(avatar, known))
            continue;
        // Both lists have to be saved together. The next run skips avatars that are known as
        // unlocked, so one that was saved only there would never become claimable.
        const SaveAsOne together;
        saved<PlayerStatsDataHandler>().SaveUnlockedAvatarID(avatar.ID);
        // An avatar that is already waiting or claimed must not be offered a second time.
        if (!saved<PlayerStatsDataHandler>().GetAllUnclaimedAvatarIDs()->contains(avatar.ID) &&
            !saved<PlayerStatsDataHandler>().GetAllClaimedAvatarIDs()->contains(avatar.ID))
            saved<PlayerStatsDataHandler>().SaveUnclaimedAvatarID(avatar.ID);
    }
}

// A saved or claimed badge stays earned whatever its achievement says now. The achievement is
// evaluated only if neither list has the name.
bool Badge::IsEarned() const
{
    return saved<PlayerStatsDataHandler>().GetAllSavedBadges()->contains(Name) ||
           saved<PlayerStatsDataHandler>().GetAllClaimedBadges()->contains(Name) ||
           AchievementsManager::IsAchievementCompleted(RequiredAchievement);
}

int BadgeData::GetUnlockedBadgeCount() const
{
    // The ranges version accepts a pointer to a member function and calls it on each badge;
    // std::count_if would need a lambda.
    return int(std::ranges::count_if(badgeData, &Badge::IsEarned));
}

void BadgeData::SaveEarned() const
{
    for (const Badge &badge : badgeData) {
        // IsEarned is also true for a claimed badge that is missing from the saved list, so such a
        // badge is added here as well.
        if (!saved<PlayerStatsDataHandler>().GetAllSavedBadges()->contains(badge.Name) && badge.IsEarned())
            saved<PlayerStatsDataHandler>().SaveBadge(badge.Name);
    }
}

QList<PlayerTitle> PlayerTitleData::GetPlayerTitles(Pelmora::TitleCategory category) const
{
    return entriesWhere(playerTitles, [&](const PlayerTitle &title) { return title.TitleCategory == category; });
}

int PlayerTitleData::GetUnlockedPlayerTitleCount(Pelmora::TitleCategory category) const
{
    const QList<int> ids = saved<PlayerStatsDataHandler>().GetUnlockedTitles();
    return int(std::count_if(playerTitles.begin(), playerTitles.end(), [&](const PlayerTitle &title) {
        return title.TitleCategory == category && isUnlocked(title, ids);
    }));
}

std::optional<PlayerTitle> PlayerTitleData::GetTitleByID(int id) const
{
    return entryWithId(playerTitles, id);
}

QList<PlayerTitle> PlayerTitleData::GetUnlockedTitles() const
{
    const QList<int> ids = saved<PlayerStatsDataHandler>().GetUnlockedTitles();
    return entriesWhere(playerTitles, [&](const PlayerTitle &title) { return isUnlocked(title, ids); });
}

// One save per title is enough, because titles have no step for claiming as avatars do. Free
// titles are not recorded.
void PlayerTitleData::SaveEarned() const
{
    const QList<int> known = saved<PlayerStatsDataHandler>().GetUnlockedTitles();
    for (const PlayerTitle &title : playerTitles) {
        if (!isFree(title.RequiredAchievement) && !known.contains(title.ID) && isUnlocked(title, known))
            saved<PlayerStatsDataHandler>().SaveUnlockedTitle(title.ID);
    }
}

// An ID that is not in the table counts as locked.
bool PlayerTitleData::IsTitleUnlocked(int id) const
{
    const auto title = GetTitleByID(id);
    return title && isUnlocked(*title, saved<PlayerStatsDataHandler>().GetUnlockedTitles());
}

} // namespace Pelmora
