/*
 * Turns the avatar catalogue and the save into the lists that the avatar page shows, and handles
 * wearing, buying and collecting. Refresh() describes the avatars of the open tab, notes for each
 * type whether something can be collected, and emits changed(). The click handlers ask
 * GetAvatarState() again, so a click is judged by the save and not by what the page still shows.
 * Buying and collecting emit unlocked() without refreshing, so the lists stay as they were until
 * Refresh() is called.
 */
#include "Profile/PlayerAvatarController.h"

#include "Economy/EconomyManager.h"
#include "Economy/UniversalPopupManager.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "PlayerStats/AchievementsManager.h"
#include "PlayerStats/PlayerLevelController.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

#include <QPointer>

#include <algorithm>

namespace Pelmora {

namespace {

// The loops over the types run from 0 to Premium, so a type added after it would get no news and
// wouldn't count in mostInTab().
constexpr int TypeCount = int(AvatarType::Premium) + 1;

const PlayerAvatarData &catalogueOfAvatars()
{
    return PlayerStatsManager::Instance()->playerAvatarData;
}

// The condition that unlocks the avatar. Avatars for sale show their price instead.
QString conditionOf(const PlayerAvatar &avatar, AvatarState state)
{
    if (avatar.RequiredAchievement.AchievementType == AchievementType::Locked)
        return text(QStringLiteral("avatar_coming_soon"));
    if (state != AvatarState::Locked || avatar.RequiredAchievement.IsPurchasableAchievement())
        return {};
    return AchievementsManager::GetGoalTranslation(avatar.RequiredAchievement);
}

QVariantMap describe(const PlayerAvatar &avatar)
{
    const AvatarState state = PlayerAvatarController::GetAvatarState(avatar);
    const RequiredAchievement &condition = avatar.RequiredAchievement;
    const bool forSale = state == AvatarState::Locked && condition.IsPurchasableAchievement();
    // An achievement of type Locked keeps the avatar locked on the page whatever the save says
    // about it.
    const bool isLocked = state == AvatarState::Locked || condition.AchievementType == AchievementType::Locked;
    return {{"id", avatar.ID},
            {"picture", isLocked && !avatar.LockedAvatar.isEmpty() ? avatar.LockedAvatar : avatar.ProfilePicture},
            {"locked", isLocked},
            {"waits", state == AvatarState::UnClaimed},
            {"price", forSale ? condition.GetPurchaseAmount() : 0},
            {"forSale", forSale},
            {"condition", conditionOf(avatar, state)},
            {"selected", avatar.ID == saved<PlayerStatsDataHandler>().GetPlayerAvatarID()}};
}

} // namespace

// Free avatars count as claimed without an entry in the save. For the others the claimed list
// comes first, then the unlocked list. An id that is unlocked and doesn't wait is Claimed even if
// the claimed list lacks it: with 7 only in the unlocked list, avatar 7 can be worn.
AvatarState PlayerAvatarController::GetAvatarState(const PlayerAvatar &avatar)
{
    const int id = avatar.ID;
    if (avatar.RequiredAchievement.AchievementType == AchievementType::Free ||
        saved<PlayerStatsDataHandler>().GetAllClaimedAvatarIDs()->contains(id))
        return AvatarState::Claimed;
    const bool waits = saved<PlayerStatsDataHandler>().GetAllUnclaimedAvatarIDs()->contains(id);
    if (saved<PlayerStatsDataHandler>().GetAllUnlockedAvatarIDs()->contains(id))
        return waits ? AvatarState::UnClaimed : AvatarState::Claimed;
    if (AchievementsManager::IsAchievementCompleted(avatar.RequiredAchievement)) {
        // Both entries belong together: with only the unlocked one saved, the next call would
        // return Claimed and there would be nothing to collect.
        const SaveAsOne together;
        saved<PlayerStatsDataHandler>().SaveUnlockedAvatarID(id);
        if (!waits)
            saved<PlayerStatsDataHandler>().SaveUnclaimedAvatarID(id);
        return AvatarState::UnClaimed;
    }
    return waits ? AvatarState::UnClaimed : AvatarState::Locked;
}

// Goes by the claimed list alone and doesn't look at the unclaimed one. An unlocked avatar is news
// until its id is saved as claimed.
bool PlayerAvatarController::IsAnyAvatarUnclaimed(AvatarType type)
{
    const QList<int> claimed = saved<PlayerStatsDataHandler>().GetAllClaimedAvatarIDs();
    const QList<PlayerAvatar> unlocked = catalogueOfAvatars().GetUnlockedAvatar();
    return std::any_of(unlocked.begin(), unlocked.end(), [&](const PlayerAvatar &avatar) {
        return avatar.AvatarType == type && !claimed.contains(avatar.ID);
    });
}

void PlayerAvatarController::enabled()
{
    Refresh();
}

// The property is constant, so this covers all tabs and not just the open one: tabs of 12, 30 and
// 8 avatars give 30.
int PlayerAvatarController::mostInTab()
{
    int most = 0;
    for (int type = 0; type < TypeCount; ++type)
        most = std::max(most, int(catalogueOfAvatars().GetAvatarsOfType(AvatarType(type)).size()));
    return most;
}

void PlayerAvatarController::LoadSelectedTypeOfAvatars(int tab)
{
    m_tab = tab;
    Refresh();
}

void PlayerAvatarController::Refresh()
{
    // The avatars come before the news, because describe() can save an avatar as unlocked through
    // GetAvatarState().
    m_avatars.clear();
    for (const PlayerAvatar &avatar : catalogueOfAvatars().GetAvatarsOfType(AvatarType(m_tab)))
        m_avatars.append(describe(avatar));
    m_news.clear();
    for (int type = 0; type < TypeCount; ++type)
        m_news.append(IsAnyAvatarUnclaimed(AvatarType(type)));
    emit changed();
}

void PlayerAvatarController::OnClickedAvatar(int id)
{
    const auto avatar = catalogueOfAvatars().GetAvatarByID(id);
    // An avatar that waits has to be collected before it can be worn.
    if (!avatar || GetAvatarState(*avatar) != AvatarState::Claimed)
        return;
    saved<PlayerStatsDataHandler>().SavePlayerAvatarID(id);
    if (PlayerLevelController *widget = PlayerStatsManager::Instance()->ActiveLevelController)
        widget->RefreshProfilePicture();
    Refresh();
}

void PlayerAvatarController::OnClickedBuyButton(int id)
{
    const auto avatar = catalogueOfAvatars().GetAvatarByID(id);
    if (!avatar || !avatar->RequiredAchievement.IsPurchasableAchievement() ||
        GetAvatarState(*avatar) != AvatarState::Locked)
        return;
    const int price = avatar->RequiredAchievement.GetPurchaseAmount();
    EconomyManager &economy = *EconomyManager::Instance();
    if (economy.GetBalance(CurrencyIds::GemsKey) < price)
        return UniversalPopupManager::EnableMissingDiamondInfoPopup();
    // The controller may be gone when the payment is answered. The purchase is saved even then,
    // since only the signal needs the controller.
    const QPointer<PlayerAvatarController> self(this);
    economy.Use({CurrencyIds::GemsKey, price}, Category::AvatarPurchase, [self, avatar](CurrencyRequest paid) {
        if (!paid)
            return;
        saved<PlayerStatsDataHandler>().SaveUnlockedAvatarID(avatar->ID);
        saved<PlayerStatsDataHandler>().SaveClaimedAvatarID(avatar->ID); // otherwise it would stay ready to collect
        if (self)
            emit self->unlocked(avatar->ID, avatar->ProfilePicture);
    });
}

void PlayerAvatarController::OnClickedClaimButton(int id)
{
    const auto avatar = catalogueOfAvatars().GetAvatarByID(id);
    if (!avatar || GetAvatarState(*avatar) != AvatarState::UnClaimed)
        return;
    {
        // The block ends before the signal, so whoever receives unlocked() finds the avatar
        // claimed and no longer waiting.
        const SaveAsOne together;
        saved<PlayerStatsDataHandler>().RemoveUnclaimedAvatarID(id);
        saved<PlayerStatsDataHandler>().SaveClaimedAvatarID(id);
    }
    emit unlocked(id, avatar->ProfilePicture);
}

} // namespace Pelmora
