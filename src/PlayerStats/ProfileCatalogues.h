#pragma once

#include "SaveData/Records/DailyMission.h"

#include <QString>

#include <optional>

// What players can put on their profile: assets/Settings/Avatars.json, Badges.json and Titles.json. All answers keep
// the order of the files. What a counter has earned is saved as earned, and stays when the counter is cleared: with an
// event, a season, a day or another language.
namespace Pelmora {

class ProfileTerms
{
    Q_GADGET

public:
    enum class AvatarType { Normal, Special, Collection, Premium };
    Q_ENUM(AvatarType)
    enum class TitleCategory { Classic, Resources, Trellune, Seltrane, Multiplayer };
    Q_ENUM(TitleCategory)
};
using AvatarType = ProfileTerms::AvatarType;
using TitleCategory = ProfileTerms::TitleCategory;

struct PlayerAvatar
{
    int ID = 0;
    Pelmora::AvatarType AvatarType = Pelmora::AvatarType::Normal;
    QString ProfilePicture; // names of icons
    QString LockedAvatar;
    Pelmora::RequiredAchievement RequiredAchievement;
    FIELDS(ID, AvatarType, ProfilePicture, LockedAvatar, RequiredAchievement)
};

struct PlayerAvatarData
{
    QList<PlayerAvatar> playerAvatars;
    FIELDS(playerAvatars)

    const QList<PlayerAvatar> &GetAllPlayerAvatars() const { return playerAvatars; }
    std::optional<PlayerAvatar> GetCurrentSelectedAvatar() const;
    QList<PlayerAvatar> GetAvatarsOfType(AvatarType type) const;
    QList<PlayerAvatar> GetUnlockedAvatar() const; // earned or bought; free ones don't count
    std::optional<PlayerAvatar> GetAvatarByID(int id) const;
    bool IsAvatarUnlocked(int id) const;
    void SaveEarned() const; // they wait to be claimed
};

struct Badge
{
    QString Name;
    QString ActiveSprite;
    QString DisabledSprite;
    Pelmora::RequiredAchievement RequiredAchievement;
    FIELDS(Name, ActiveSprite, DisabledSprite, RequiredAchievement)

    bool IsEarned() const; // claimed or not
};

struct BadgeData
{
    QList<Badge> badgeData;
    FIELDS(badgeData)

    const QList<Badge> &GetAllBadges() const { return badgeData; }
    int GetUnlockedBadgeCount() const;
    void SaveEarned() const;
};

struct PlayerTitle
{
    int ID = 0;
    QString TitleName;
    Pelmora::TitleCategory TitleCategory = Pelmora::TitleCategory::Classic;
    Pelmora::RequiredAchievement RequiredAchievement;
    FIELDS(ID, TitleName, TitleCategory, RequiredAchievement)
};

struct PlayerTitleData
{
    QList<PlayerTitle> playerTitles;
    FIELDS(playerTitles)

    const QList<PlayerTitle> &GetPlayerTitles() const { return playerTitles; }
    QList<PlayerTitle> GetPlayerTitles(TitleCategory category) const;
    int GetUnlockedPlayerTitleCount(TitleCategory category) const;
    std::optional<PlayerTitle> GetTitleByID(int id) const;
    QList<PlayerTitle> GetUnlockedTitles() const;
    bool IsTitleUnlocked(int id) const;
    void SaveEarned() const;
};

} // namespace Pelmora
