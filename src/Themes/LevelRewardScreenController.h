#pragma once

#include "Core/Core.h"
#include "Economy/RewardData.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// A reward for few guesses, in return for an ad. Template "Themes/LevelReward".
class LevelRewardScreenController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString icon MEMBER m_icon NOTIFY changed)
    Q_PROPERTY(int amount MEMBER m_amount NOTIFY changed)
    Q_PROPERTY(bool canGet MEMBER m_canGet NOTIFY changed)

public:
    using View::View;

    Task<> SetupRewardScreen(Reward reward); // finishes when the player has taken or declined it
    Q_INVOKABLE void GetReward();
    Q_INVOKABLE void ClosePanel();

signals:
    void changed();

protected:
    void enabled() override;
    void disabled() override;

private:
    void closeByKey();
    void setCanGet(bool can);

    Reward m_reward;
    QString m_icon;
    int m_amount = 0;
    bool m_canGet = true;
    Reply<bool> m_closed;
};

} // namespace Pelmora
