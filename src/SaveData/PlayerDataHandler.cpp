/*
 * Holds the parts of the player's data access that need more than one step: the version check, the
 * fallback for a missing version, and the reward marks. The version check depends on its order,
 * because it overwrites the stored version that it compares with.
 */
#include "SaveData/PlayerDataHandler.h"

#include "Platform/Phone.h"
#include "Platform/Services.h"

namespace Pelmora {

bool PlayerDataHandler::IsFirstSessionOfNewVersion()
{
    const QString current = Platform::services().phone->appVersion();
    // The old version must be cached before the new one is stored. If A is stored and B is
    // running, the first call caches A and stores B, and later calls still compare B with A and
    // return true.
    if (_cachedPreviousVersion.isEmpty()) {
        _cachedPreviousVersion = GetPreviousVersion();
        SetPreviousVersion(current);
    }
    return current != _cachedPreviousVersion;
}

QString PlayerDataHandler::GetPreviousVersion() const
{
    const QString stored = read()->previousVersion;
    // Without a stored version the running one is returned, so a new installation isn't taken for
    // an update.
    return stored.isEmpty() ? Platform::services().phone->appVersion() : stored;
}

bool PlayerDataHandler::IsFirstGameSession() const
{
    const auto player = read();
    // Both times start out equal in a new record. PlayerData::loaded() moves the second one on.
    return player->FirstSessionDateTime == player->LastPlayTime;
}

Live<QStringList> PlayerDataHandler::blacklist(QStringList ShareData::*list) const
{
    const auto player = find();
    return player ? Live<QStringList>(player, player->shareData.*list) : Live<QStringList>();
}

qint64 PlayerDataHandler::GetLastPurchaseTimestampForId(const QString &purchaseId) const
{
    return read()->purchasesData.LastPurchaseTimestamps.value(purchaseId);
}

void PlayerDataHandler::SetLastPurchaseTimestampForId(const QString &purchaseId, qint64 timestamp)
{
    edit()->purchasesData.LastPurchaseTimestamps[purchaseId] = timestamp;
}

void PlayerDataHandler::SetRewardMark(const QString &key, const QString &text)
{
    // An unchanged text ends here, before the record is opened for editing. This also covers
    // removing a mark that doesn't exist.
    if (text == GetRewardMark(key))
        return;
    if (text.isEmpty())
        edit()->rewardMarks.remove(key);
    else
        edit()->rewardMarks.insert(key, text);
}

} // namespace Pelmora
