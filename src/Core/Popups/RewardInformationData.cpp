/*
 * Looks up the localization key of a reward's name in a fixed table. The match is exact, including
 * upper and lower case, and a key without a row gives an empty optional, so callers have to handle
 * that case. Several rows share one name, so a name can't be traced back to its key.
 */
#include "Core/Popups/RewardInformationData.h"

#include <algorithm>
#include <iterator>

namespace Pelmora::RewardInformationData {

std::optional<RewardInformation> GetRewardInformation(const QString &rewardKey)
{
    // Built once, at the first call, and only read after that.
    static const RewardInformation table[] = {
        {"GEM", "reward_name_gem"},
        {"HINT_REVEAL_KEYBOARD", "reward_name_hint"},
        {"HINT_REVEAL_LETTER", "reward_name_hint"},
        {"HINT_REVEAL_KEYBOARD_CORRECT", "reward_name_hint"},
        {"HINT_VQ_REVEAL_RANDOM_WORD", "reward_name_hint"},
        {"HINT_VQ_REVEAL_WORD_COUNT", "reward_name_hint"},
        {"HINT_QZ_AUTO_SWAP", "reward_name_hint"},
        {"HINT_QZ_UNDO", "reward_name_hint"},
        {"ENERGY", "reward_name_energy"},
        {"UNLIMITED_LIVES", "reward_name_unlimited_lives"},
        {"THEME", "reward_name_theme"},
        {"THEME_SHARD_TOKEN", "reward_name_theme_shard"},
        {"PLAYER_AVATAR", "reward_name_avatar"},
        {"PLAYER_TITLE", "reward_name_title"},
        {"EXCHANGE_CHIP", "reward_name_exchange_chip"},
        {"EVENT_TOKEN_QZ", "ceremony_title_EVENT_TOKEN_QZ"},
        {"EVENT_TOKEN_VQ", "reward_name_key"},
    };
    const auto found = std::find_if(std::begin(table), std::end(table),
                                    [&](const RewardInformation &each) { return each.rewardKey == rewardKey; });
    // The result holds a copy of the row, so a caller can change it without affecting the table.
    return found == std::end(table) ? std::nullopt : std::optional(*found);
}

} // namespace Pelmora::RewardInformationData
