#include "PlayerStats/ProfileCatalogues.h"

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

template<typename Entry>
std::optional<Entry> entryWithId(const QList<Entry> &entries, int id)
{
    for (const Entry &entry : entries) {
        if (entry.ID == id)
            return entry;
    }
    return {};
}

template<typename Entry>
bool isEarned(const Entry &entry)
{
    return AchievementsManager::IsAchievementCompleted(entry.RequiredAchievement);
}

bool isUnlocked(const PlayerAvatar &avatar, const QList<int> &unlockedIds)
{
    return unlockedIds.contains(avatar.ID) ||
           (avatar.RequiredAchievement.AchievementType != AchievementType::Free && isEarned(avatar));
}

bool isUnlocked(const PlayerTitle &title, const QList<int> &unlockedIds)
{
    return unlockedIds.contains(title.ID) || isEarned(title);
}

} // namespace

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

int BadgeData::GetUnlockedBadgeCount() const
{
    return int(std::count_if(badgeData.begin(), badgeData.end(), isEarned<Badge>));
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

bool PlayerTitleData::IsTitleUnlocked(int id) const
{
    const auto title = GetTitleByID(id);
    return title && isUnlocked(*title, saved<PlayerStatsDataHandler>().GetUnlockedTitles());
}

} // namespace Pelmora
