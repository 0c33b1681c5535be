/*
 * Holds the details of one reward for display and closes on request.
 */
#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Missions/DailyMissionsData.h"

namespace Pelmora {

// Shows the reward of a mission. Template "Missions/MissionRewardPopup".
class MissionRewardPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString rewardTitle MEMBER m_title NOTIFY changed)
    Q_PROPERTY(QString icon MEMBER m_icon NOTIFY changed)
    Q_PROPERTY(int amount MEMBER m_amount NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    void EnablePopup(const MissionReward &reward, const MissionRewardData &data);
    // Only hides the popup; no reward is given here.
    Q_INVOKABLE void ClaimReward() { setActive(false); } // without an animation

signals:
    void changed();

private:
    // The finished text, not the text key that MissionRewardData holds.
    QString m_title;
    QString m_icon;
    int m_amount = 0;
};

} // namespace Pelmora
