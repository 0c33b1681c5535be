/*
 * Fills in the reward's details and announces them before the popup becomes active, so it opens
 * with current values.
 */
#include "Missions/MissionRewardPopup.h"

#include "Engine/Texts.h"

namespace Pelmora {

void MissionRewardPopup::EnablePopup(const MissionReward &reward, const MissionRewardData &data)
{
    m_title = text(data.Title);
    m_icon = data.Icon;
    m_amount = reward.RewardAmount;
    emit changed();
    setActive(true);
}

} // namespace Pelmora
