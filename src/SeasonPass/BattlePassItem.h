#pragma once

#include "SeasonPass/BattlePassSetting.h"

#include <QQuickItem>
#include <QVariantList>

namespace Pelmora {

// One reward on the board of the pass, on the free or on the premium track. Template "SeasonPass/SeasonReward".
class BattlePassItem : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int index MEMBER m_index NOTIFY changed) // of the milestone
    Q_PROPERTY(bool isPremium MEMBER m_isPremium NOTIFY changed)
    Q_PROPERTY(QString icon READ icon NOTIFY changed)
    Q_PROPERTY(QString amount READ amount NOTIFY changed)        // empty when there are several
    Q_PROPERTY(QVariantList rewards READ rewards NOTIFY changed) // {icon, text}
    Q_PROPERTY(bool claimed READ IsRewardClaimed NOTIFY changed)
    Q_PROPERTY(bool canClaim READ canClaim NOTIFY changed)
    Q_PROPERTY(bool locked READ isLocked NOTIFY changed) // until the premium track is bought
    Q_PROPERTY(bool asked MEMBER m_asked NOTIFY changed) // the wallet was asked for it
    Q_PROPERTY(bool bringsAvatar READ bringsAvatar NOTIFY changed)

public:
    explicit BattlePassItem(QQuickItem *parent = nullptr);

    Q_INVOKABLE void ClaimReward();

signals:
    void changed();

private:
    const BattlePassMileStone *mileStone() const; // null until the template has set the index
    QString icon() const;
    QString amount() const;
    QVariantList rewards() const;
    bool IsRewardClaimed() const;
    bool canClaim() const;
    bool isLocked() const;
    bool bringsAvatar() const;
    void letAskAgain();

    int m_index = -1;
    bool m_isPremium = false;
    bool m_asked = false; // until the pass is opened again or the connection is back
};

} // namespace Pelmora
