/*
 * Declares the tab as a small state machine over a page it doesn't own. The template sets the
 * page's name and the icon; the state and the last notice then supply what is shown, all announced
 * by one signal.
 */
#pragma once

#include "Engine/Tween.h"
#include "Engine/View.h"
#include "Tabs/Panel.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// One tab of the bar. Template "Tabs/MenuTab".
class BottomPanelBotton : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString panelName MEMBER m_panelName)
    Q_PROPERTY(QQuickItem *icon MEMBER m_icon)
    Q_PROPERTY(State currentState READ GetCurrentState NOTIFY changed)
    Q_PROPERTY(bool hasNews READ hasNews NOTIFY changed)
    Q_PROPERTY(bool hasBonus READ hasBonus NOTIFY changed)
    Q_PROPERTY(QString lock READ lock NOTIFY changed)
    Q_PROPERTY(QString timeLeft READ timeLeft NOTIFY changed) // empty while the page is open
    Q_PROPERTY(bool awaitsTime READ awaitsTime NOTIFY changed)

public:
    enum State { Locked, Unavailable, Selected, Unselected };
    Q_ENUM(State)

    using View::View;

    const QString &panelName() const { return m_panelName; }
    State GetCurrentState() const { return m_state; }
    // Tells the bar to refresh this tab each second: 59 minutes left count, 60 don't and are
    // refreshed once a minute.
    bool countsSeconds() const { return m_notice.timeLeft && m_notice.timeLeft->totalHours() < 1; }

    Q_INVOKABLE void OpenPanel(); // a tap on it
    void Refresh();               // asks the page what its tab should show

signals:
    void changed();

protected:
    void enabled() override;
    void disabled() override;

private:
    // In these states a tap does nothing, and just Refresh() can open the tab again.
    bool isClosed() const { return m_state == Locked || m_state == Unavailable; }
    bool hasNews() const { return m_notice.hasNews; }
    bool hasBonus() const { return m_notice.hasBonus; }
    QString lock() const { return m_notice.lock; }
    QString timeLeft() const;
    bool awaitsTime() const { return m_state == Unselected && m_notice.awaitsTime; }
    void SetState(State state);

    QString m_panelName;
    QQuickItem *m_icon = nullptr;
    State m_state = Unselected;
    // Becomes null when the page is destroyed, for instance the home page, which belongs to the
    // bar.
    QPointer<Panel> m_panel;
    // The page's answer at the last Refresh(); the getters read this copy and don't ask again.
    TabNotice m_notice;
    Tween m_motion;
};

} // namespace Pelmora
