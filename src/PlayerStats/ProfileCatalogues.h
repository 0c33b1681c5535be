#pragma once

#include "SaveData/Records/DailyMission.h"

#include <QString>

#include <optional>

// The avatars, badges and titles for player profiles: assets/Settings/Avatars.json, Badges.json and Titles.json. All
// lists keep the order of the files. Earned items are saved, because the counters that they depend on can be reset
// later, for example by an event, a new season or another language.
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
    QString ProfilePicture; // icon names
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
    QList<PlayerAvatar> GetUnlockedAvatar() const; // earned or bought, without free ones
    std::optional<PlayerAvatar> GetAvatarByID(int id) const;
    bool IsAvatarUnlocked(int id) const;
    void SaveEarned() const; // the player can then claim them
};

struct Badge
{
    QString Name;
    QString ActiveSprite;
    QString DisabledSprite;
    Pelmora::RequiredAchievement RequiredAchievement;
    FIELDS(Name, ActiveSprite, DisabledSprite, RequiredAchievement)

    bool IsEarned() const; // whether or not it is claimed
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
