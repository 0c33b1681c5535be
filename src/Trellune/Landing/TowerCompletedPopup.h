/*
 * Declares the popup that holds the tower's reward, and the callback with which its opener
 * continues afterwards.
 */
#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Trellune/TrelluneConfig.h"

#include <QVariantList>

namespace Pelmora::Trellune {

// The reward for the last floor. Stays open until it is collected. Template "Trellune/TowerCompletedPopup".
class TowerCompletedPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString iconName READ iconName NOTIFY changed)
    Q_PROPERTY(QVariantList bundle READ bundle NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    // The callback must not be empty: GiveReward() takes an empty one as already collected and
    // leaves the popup open.
    void Initialize(const TowerReward &reward, std::function<void()> onRewardCollected);
    Q_INVOKABLE void GiveReward();
    Q_INVOKABLE void ShareTowerCompleted();

signals:
    void changed();

protected:
    // Closing collects too, so the opener's callback isn't lost.
    void CloseClicked() override { GiveReward(); }

private:
    QString iconName() const { return m_reward.iconName; }
    QVariantList bundle() const;

    TowerReward m_reward;
    std::function<void()> m_onRewardCollected;
};

} // namespace Pelmora::Trellune
