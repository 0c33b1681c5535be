/*
 * Turns finished games into experience, levels, rewards and profile items. The constructor loads
 * the tables and listens for game results; a win adds experience to the saved total, and a
 * level-up, which is a separate call, spends it. Rewards of reached levels are collected once and
 * then either granted directly or offered and claimed. Level, experience and claimed items are
 * kept in PlayerStatsDataHandler, so the methods read them anew instead of caching them.
 */
#include "PlayerStats/PlayerStatsManager.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/GameEvents/GameResults.h"
#include "Core/GameEvents/MissionReport.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Lookups/WorldIQ.h"
#include "Core/Widgets/TopBar.h"
#include "Economy/CurrencyIds.h"
#include "Economy/OwedBundle.h"
#include "Engine/Saves.h"
#include "Engine/Scenes.h"
#include "Engine/SettingsFile.h"
#include "PlayerStats/AchievementsManager.h"
#include "PlayerStats/PlayerLevelController.h"
#include "SaveData/Base/ProgressSaved.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"

#include <QCryptographicHash>
#include <QtEndian>

#include <algorithm>
#include <cstdlib>

namespace Pelmora {

namespace {

// Shared by the result listener and the two game-over signals, so that games count the same way
// whichever route reports them.
void noteGame()
{
    saved<MainDataHandler>().GameEnded();
}

// Picks an index from a seed, with the same result on every device. The list must not be empty.
qsizetype placeFromSeed(const QString &seed, qsizetype count)
{
    // The output of SHA-256 is fixed by its standard, whereas qHash may give other values in
    // another Qt version.
    const QByteArray hash = QCryptographicHash::hash(seed.toUtf8(), QCryptographicHash::Sha256);
    // Reads the first four bytes as little-endian whatever the byte order of the device, which
    // keeps the result the same everywhere.
    const qint64 number = qFromLittleEndian<qint32>(hash.constData());
    // The remainder has the sign of the number, hence std::abs: -7 with a count of 5 gives -2 and
    // then index 2.
    return qsizetype(std::abs(number % qint64(count)));
}

// Offering, claiming and granting all use this one bundle, so that claiming finds what was
// offered.
constexpr OwedBundle LevelRewards{"LevelRewards", Category::LevelComplete};

// A reward type without a branch of its own is paid in gems, so a new type needs one here if it
// should give something else.
PelResource resourceOf(const LevelCompleteReward &reward)
{
    QString currency = CurrencyIds::GemsKey; // also for shards and badges
    if (reward.RewardType == LevelCompleteRewardType::BombHint)
        currency = CurrencyIds::HintKeyboardKeys;
    else if (reward.RewardType == LevelCompleteRewardType::BoosterHint)
        currency = CurrencyIds::HintRandomLetter;
    return {currency, reward.Amount};
}

} // namespace

PlayerStatsManager::PlayerStatsManager(QObject *parent)
    : QObject(parent),
      playerLevelProgressData(readSettingsFile<PlayerLevelProgressData>(QStringLiteral("PlayerLevels.json"))),
      playerBadgeData(readSettingsFile<BadgeData>(QStringLiteral("Badges.json"))),
      playerAvatarData(readSettingsFile<PlayerAvatarData>(QStringLiteral("Avatars.json"))),
      playerTitleData(readSettingsFile<PlayerTitleData>(QStringLiteral("Titles.json")))
{
    // Looks up the manager on each call instead of capturing `this`, because the function is
    // stored outside this object and can be called when there is no manager. An empty result means
    // that there is no level to show.
    TopBar::PlayerLevel = []() -> std::optional<int> {
        const PlayerStatsManager *manager = Instance();
        if (!manager || !RemoteConfigManager::PlayerStatsEnabled() || !manager->CanGetXP())
            return {};
        return manager->GetActiveLevelData().Level;
    };
    GameResults::instance().listen(ResultListener::WorldRank, this, [](const GameResult &result) {
        if (result.didWin)
            WorldIQ::IncreaseWorldIQ(result.guessesLeft);
    });
    GameResults::instance().listen(ResultListener::PlayerLevel, this, [this](const GameResult &result) {
        AddedXPAmountForLastLevel = 0; // reset it, because it may be from an earlier game
        // A win at the first attempt passes 0 wrong guesses and so earns the first bonus of the
        // list.
        if (result.didWin && RemoteConfigManager::PlayerStatsEnabled())
            OnLevelCompleted(result.mode, result.attempts - 1);
        // Outside the condition, so that lost games count too, as do games played while levels are
        // disabled.
        noteGame();
    });
    // The signals are connected only here, so GameEventsManager has to exist before this object is
    // created.
    if (const GameEventsManager *games = GameEventsManager::Instance()) {
        connect(games, &GameEventsManager::OnTrelluneGameOver, this, noteGame);
        connect(games, &GameEventsManager::OnSeltraneGameOver, this, noteGame);
    }
    startTask(this, countPlayedMinutes());
}

// Adds the amount per word and the bonus to the saved experience. With 10 per word and bonuses of
// 5, 3 and 1, a win after one wrong guess gives 13 and a win after four gives 10. The level stays
// as it is until OnPlayerLevelUp is called.
void PlayerStatsManager::OnLevelCompleted(GameMode gameMode, int remainingTries)
{
    const PlayerLevelProgressData &levels = playerLevelProgressData;
    // This return leaves AddedXPAmountForLastLevel untouched, which is why the result listener
    // sets it to 0 beforehand.
    if (!levels.CanGetXP(gameMode))
        return;
    AddedXPAmountForLastLevel = levels.GetXpRewardPerWord(gameMode) +
                                levels.GetXpRewardBonusPerRemainingTries(gameMode, std::max(0, remainingTries));
    saved<PlayerStatsDataHandler>().SavePlayerXP(
        cappedSum(saved<PlayerStatsDataHandler>().GetPlayerXP(), AddedXPAmountForLastLevel));
    if (gameMode == GameMode::WordRun)
        reportMission(AchievementType::GetScoreOfXInWordrun, AddedXPAmountForLastLevel);
}

bool PlayerStatsManager::CanGetXP() const
{
    const auto *game = Scenes::instance().find<BaseGameController>();
    return !game || playerLevelProgressData.CanGetXP(game->CurrentGameMode);
}

LevelProgressData PlayerStatsManager::GetActiveLevelData() const
{
    return GetLevelData(saved<PlayerStatsDataHandler>().GetPlayerLevel());
}

LevelProgressData PlayerStatsManager::GetLevelData(int level) const
{
    return playerLevelProgressData.GetActiveLevelProgressData(level);
}

// On the last level the answer is no whatever the experience, so experience keeps adding up there
// without being spent.
bool PlayerStatsManager::CheckCanLevelUp() const
{
    return !playerLevelProgressData.IsLastLevel(saved<PlayerStatsDataHandler>().GetPlayerLevel()) &&
           saved<PlayerStatsDataHandler>().GetPlayerXP() >= GetActiveLevelData().RequiredXPToComplete;
}

// The QPointer becomes null when the widget is deleted, and the level then no longer counts as
// rising.
bool PlayerStatsManager::IsLevelRising() const
{
    return ActiveLevelController && ActiveLevelController->IsPlayerLeveledUp;
}

// With 130 experience and 100 required, the player gets the next level and keeps 30. To climb
// several levels, call it again while CheckCanLevelUp is true.
void PlayerStatsManager::OnPlayerLevelUp()
{
    if (!CheckCanLevelUp())
        return;
    // Has to be read before the new level is saved. Afterwards GetActiveLevelData returns the next
    // level, and the wrong amount would be subtracted.
    const int required = GetActiveLevelData().RequiredXPToComplete;
    // The two saves belong together: a new level with the old experience would let the same
    // experience pay for another level.
    const SaveAsOne together;
    saved<PlayerStatsDataHandler>().SavePlayerLevel(saved<PlayerStatsDataHandler>().GetPlayerLevel() + 1);
    saved<PlayerStatsDataHandler>().SavePlayerXP(saved<PlayerStatsDataHandler>().GetPlayerXP() - required);
}

// Goes through the entries up to the saved level and records each one as it takes its rewards. A
// second call therefore returns nothing for them, so the caller has to offer or grant what it
// receives, or the player loses it.
QList<LevelCompleteReward> PlayerStatsManager::GetUnclaimedLevelCompleteRewards()
{
    const SaveAsOne together;
    QList<LevelCompleteReward> rewards;
    // The entry of the current level is included. A saved level beyond the table is cut to the
    // last entry, and an empty table gives -1, so that the loop doesn't run.
    const int last = std::min(saved<PlayerStatsDataHandler>().GetPlayerLevel(),
                              int(playerLevelProgressData.levelProgressData.size()) - 1);
    for (int i = 0; i <= last; ++i) {
        const LevelProgressData level = GetLevelData(i);
        if (saved<PlayerStatsDataHandler>().GetCompletedLevelIDs()->contains(level.Level))
            continue;
        rewards += level.LevelCompleteRewards;
        saved<PlayerStatsDataHandler>().SaveCompletedLevelID(level.Level);
    }
    return rewards;
}

QString PlayerStatsManager::GetLevelCompleteRewardTypeSprite(LevelCompleteRewardType type) const
{
    return playerLevelProgressData.GetLevelRewardTypeSprite(type);
}

void PlayerStatsManager::GrantLevelReward(const LevelCompleteReward &reward)
{
    LevelRewards.GiveAtOnce({resourceOf(reward)});
}

void PlayerStatsManager::OfferLevelRewards(const QList<LevelCompleteReward> &rewards)
{
    for (const LevelCompleteReward &reward : rewards)
        LevelRewards.Owe({resourceOf(reward)});
}

void PlayerStatsManager::ClaimLevelRewards()
{
    LevelRewards.Give(OwedBundle::Show::Unseen); // the level-up screen has already shown them
}

// Sets `requiredLevel` in either case. A feature that is not in the table gets 0 and counts as
// open. With a target of 5, a player shown level 4 is locked out and one shown level 5 is not.
bool PlayerStatsManager::IsFeatureLocked(LockedFeatureType type, int &requiredLevel) const
{
    const auto feature = playerLevelProgressData.GetLockedFeature(type);
    requiredLevel = feature ? feature->TargetLevelToUnlock : 0;
    return feature && GetActiveLevelData().Level < requiredLevel;
}

// Counts full minutes only: the rest is lost when the game is closed.
Task<> PlayerStatsManager::countPlayedMinutes()
{
    // The loop has no end, but co_await suspends it, so the thread is free between the minutes.
    for (;;) {
        co_await seconds(60);
        saved<PlayerStatsDataHandler>().SaveGameplayTime(1);
        reportMission(AchievementType::PlayXMinutes);
    }
}

// Saves once immediately and then registers the same function for later saves. It captures nothing
// and looks up the manager on each run, because the registration is not tied to the manager's
// lifetime.
void PlayerStatsManager::KeepWhatIsEarned()
{
    const auto save = [] {
        const PlayerStatsManager *stats = Instance();
        if (stats && GameManager::Instance()) {   // otherwise the game is closing
            stats->playerAvatarData.SaveEarned(); // first, because badges and titles count avatars
            stats->playerBadgeData.SaveEarned();
            stats->playerTitleData.SaveEarned();
        }
    };
    save(); // for progress made before this was saved
    onProgressSaved(save);
}

// Counts avatars whose achievement is completed now as well as those already saved as unlocked.
int PlayerStatsManager::GetUnclaimedAvatarCount() const
{
    const QList<int> claimed = saved<PlayerStatsDataHandler>().GetAllClaimedAvatarIDs();
    const QList<PlayerAvatar> unlocked = playerAvatarData.GetUnlockedAvatar();
    return int(std::count_if(unlocked.begin(), unlocked.end(),
                             [&](const PlayerAvatar &avatar) { return !claimed.contains(avatar.ID); }));
}

int PlayerStatsManager::GetUnclaimedBadgeCount() const
{
    const QStringList claimed = saved<PlayerStatsDataHandler>().GetAllClaimedBadges();
    const QList<Badge> &badges = playerBadgeData.GetAllBadges();
    // IsEarned is also true for claimed badges, so they have to be left out separately.
    return int(std::count_if(badges.begin(), badges.end(),
                             [&](const Badge &badge) { return !claimed.contains(badge.Name) && badge.IsEarned(); }));
}

int PlayerStatsManager::GetUnlockedBadgeCount() const
{
    return playerBadgeData.GetUnlockedBadgeCount();
}

QString PlayerStatsManager::GetCurrentSelectedAvatar() const
{
    const auto avatar = playerAvatarData.GetCurrentSelectedAvatar();
    // Reached when the saved ID is not in the table. The method called here takes a list position,
    // unlike the one in PlayerAvatarData, which compares IDs, so 0 means the first avatar.
    return avatar ? avatar->ProfilePicture : GetAvatarByID(0);
}

QString PlayerStatsManager::GetAvatarByID(int avatarID) const
{
    const QList<PlayerAvatar> &avatars = playerAvatarData.playerAvatars;
    // It can come from another player's leaderboard entry.
    const bool exists = avatarID >= 0 && avatarID < avatars.size();
    // If the list is empty, value() returns a default avatar, whose picture name is empty.
    return avatars.value(exists ? avatarID : 0).ProfilePicture;
}

// The choice also depends on the length of the list, so adding an avatar to the settings can
// change the pictures of players who were shown one before.
QString PlayerStatsManager::GetRandomAvatar(const QString &randomSeed) const
{
    const QList<PlayerAvatar> &avatars = playerAvatarData.playerAvatars;
    // placeFromSeed divides by the count, so an empty list must be handled before the call.
    return avatars.isEmpty() ? QString() : avatars[placeFromSeed(randomSeed, avatars.size())].ProfilePicture;
}

QString PlayerStatsManager::GetRandomTitle(const QString &randomSeed) const
{
    const QList<PlayerTitle> &titles = playerTitleData.playerTitles;
    return titles.isEmpty() ? QString() : titles[placeFromSeed(randomSeed, titles.size())].TitleName;
}

} // namespace Pelmora
