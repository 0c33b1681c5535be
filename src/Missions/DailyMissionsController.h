#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QPointer>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The page of the weekly missions. Template "Missions/MissionsPage".
class DailyMissionsController : public View
{
    Q_OBJECT
    QML_ELEMENT
    // In the saved order, so that each row keeps its mission; `order` is its position on the page. A claimed mission
    // keeps its position until the player has stopped tapping, so that the next tap doesn't hit another row.
    Q_PROPERTY(QVariantList missions READ missions NOTIFY changed)
    Q_PROPERTY(QVariantMap week READ week NOTIFY changed)
    Q_PROPERTY(QString timeLeft READ timeLeft NOTIFY ticked)
    Q_PROPERTY(bool isFirstWeek READ isFirstWeek NOTIFY changed)

public:
    using View::View;

    QPointer<QQuickItem> firstClaim; // the button that the guide points new players to
    Q_INVOKABLE void OfferToGuide(QQuickItem *claimButton) { firstClaim = claimButton; }

    Q_INVOKABLE void GoToMission(int place);
    Q_INVOKABLE void SkipMissionWithAds(int place);
    Q_INVOKABLE void ClaimMission(int place);
    Q_INVOKABLE void SaveWeeklyReward();

signals:
    void changed();
    void ticked();

protected:
    void enabled() override;
    void disabled() override;

private:
    void missionClaimed();
    void arrange();
    Task<> arrangeSoon();
    QVariantList missions() const;
    static QVariantMap week();
    static QString timeLeft();
    bool isFirstWeek() const { return m_isFirstWeek; } // with nothing claimed yet: the page shows an introduction
    Task<> followTheClock();

    QList<int> m_places; // the position of each mission
    bool m_isFirstWeek = false;
    TaskHandle m_arranging;
    bool m_isWatching = false;
};

} // namespace Pelmora
