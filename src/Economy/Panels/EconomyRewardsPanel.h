#pragma once

#include "Economy/EconomySources.h"
#include "Engine/View.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

class RewardElement;

// Presents a bundle that is being granted. Boxes shake and open, and rewards jump out. When the player claims them,
// they fly to their counters, which count up. Without boxes, they fly there immediately, over the menu, while the
// player can continue. The panel deletes itself at the end.
class EconomyRewardsPanel : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *boxRow MEMBER m_boxRow)
    Q_PROPERTY(QQuickItem *rewardsLayout MEMBER m_rewardsLayout)
    Q_PROPERTY(QQuickItem *counterLayout MEMBER m_counterLayout)
    Q_PROPERTY(QQuickItem *claimButton MEMBER m_claimButton)
    Q_PROPERTY(QStringList boxes MEMBER m_boxes NOTIFY changed)
    Q_PROPERTY(bool opened MEMBER m_opened NOTIFY changed)
    Q_PROPERTY(bool overMenu READ isOverMenu NOTIFY changed)
    Q_PROPERTY(bool many MEMBER m_many NOTIFY changed) // many rewards, which need more space

public:
    using View::View;

    void Initialize(const RewardsShow &show); // before the grant: it starts from the present balances
    // Adds rewards that come at the same time and would fly past behind the panel. False once the boxes are open.
    bool PutIntoBoxes(const RewardsShow &show);
    Q_INVOKABLE void Claim();

    bool isOverMenu() const { return m_home; }
    static QList<PelResource> Merge(const QList<PelResource> &bundle); // combines amounts of the same currency

signals:
    void changed();

private:
    struct Gain
    {
        PelResource resource;
        RewardElement *element = nullptr; // may be null, like the next one
        QQuickItem *counter = nullptr;
        int balance = 0; // the balance that the counter shows
        int target = 0;
    };

    void addGains(const QList<PelResource> &bundle);
    void createCounters();
    void createRewards();
    Task<> openBoxes();
    Task<> claim();
    Task<> collect();
    Task<> flyToCounter(Gain *gain, QPointF from);
    void countUp(Gain *gain);
    Task<> finish();

    QQuickItem *m_boxRow = nullptr;
    QQuickItem *m_rewardsLayout = nullptr;
    QQuickItem *m_counterLayout = nullptr;
    QQuickItem *m_claimButton = nullptr;
    QStringList m_boxes;
    QPointer<QQuickItem> m_home; // the place in the menu that rewards fly to
    bool m_opened = false;
    bool m_many = false;
    bool m_oneByOne = false;
    std::vector<Gain> m_gains; // fixed once the boxes are open: flights point into it
    std::function<void()> m_finished;
};

} // namespace Pelmora
