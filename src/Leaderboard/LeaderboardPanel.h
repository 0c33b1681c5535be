#pragma once

#include "Engine/DateTime.h"
#include "Engine/Tween.h"
#include "Engine/View.h"
#include "Core/Core.h"
#include "SaveData/Records/GameMode.h"

#include <QUrl>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora::Leaderboard {

enum class LeaderboardEventType;

// The page of the boards: a tab for each mode, the best players, and the player's own rank below. While events are
// switched on, it shows event boards. It is a page of the menu, or opened over it by LeaderboardManager. Template
// "Leaderboard/LeaderboardPanel".
class LeaderboardPanel : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool loading MEMBER m_loading NOTIFY changed)
    Q_PROPERTY(bool overMenu MEMBER m_isOverMenu NOTIFY changed)
    Q_PROPERTY(QQuickItem *closeButton MEMBER m_closeButton)
    Q_PROPERTY(QVariantList tabs MEMBER m_tabs NOTIFY tabsChanged) // {mode, name, icon, open} each
    Q_PROPERTY(int mode READ mode WRITE setMode NOTIFY changed)    // of the selected tab; Invalid: the first
    Q_PROPERTY(QVariantList rows MEMBER m_rows NOTIFY changed)     // empty while the selected board is loading
    Q_PROPERTY(QVariantMap own MEMBER m_own NOTIFY changed)
    Q_PROPERTY(QString unrankedMessage READ unrankedMessage NOTIFY changed)
    Q_PROPERTY(bool canPlay READ canPlay NOTIFY changed)
    Q_PROPERTY(QUrl flag READ flag NOTIFY changed)
    Q_PROPERTY(QString timer MEMBER m_timer NOTIFY ticked) // until the first of the boards ends
    // Until the selected board ends. At most one of the two is set.
    Q_PROPERTY(QString seasonEnd MEMBER m_seasonEnd NOTIFY ticked)
    Q_PROPERTY(QString eventTimer MEMBER m_eventTimer NOTIFY ticked)
    Q_PROPERTY(bool isOutOfTime MEMBER m_isOutOfTime NOTIFY ticked)
    // Moves the player's row from its previous place to the new one while `climb` goes from 1 to 0. Places count from
    // 0.
    Q_PROPERTY(double climb MEMBER m_climb NOTIFY climbed)
    Q_PROPERTY(int previousPlace MEMBER m_previousPlace NOTIFY climbed)
    Q_PROPERTY(int ownPlace MEMBER m_ownPlace NOTIFY climbed)

public:
    using View::View;

    static DateTime SoonestEnd(); // when the first of its boards ends; the maximum date if unknown

    Q_INVOKABLE void Close(); // only if it was opened over the menu

    Q_INVOKABLE void ShowEntries(int mode);               // when its tab is tapped
    void OpenLeaderboardEvent(LeaderboardEventType type); // the same for an event of a classic mode
    Q_INVOKABLE void OpenRewardsPopup(int rank);
    Q_INVOKABLE void ShowInfoPopup();
    Q_INVOKABLE void Play(); // starts the selected mode

signals:
    void changed();
    void tabsChanged();
    void ticked();
    void climbed();

protected:
    void enabled() override;
    void disabled() override;

private:
    int mode() const { return int(m_currentGameMode); }
    void setMode(int mode) { m_currentGameMode = GameMode(mode); }
    static QVariantList tabs();
    QString unrankedMessage() const;
    bool canPlay() const;
    static QUrl flag();

    void refresh(); // when the boards have changed
    GameMode boardToShow() const;
    void display();
    void fill();
    void showClimb();
    Task<> followTheClock();
    void UpdateTimer();
    DateTime shownEnd() const;

    GameMode m_currentGameMode = GameMode::Invalid;
    bool m_isOverMenu = false;
    QQuickItem *m_closeButton = nullptr;
    bool m_loading = true;
    QVariantList m_tabs;
    QVariantList m_rows;
    QVariantMap m_own;
    QString m_timer;
    QString m_seasonEnd;
    QString m_eventTimer;
    bool m_isOutOfTime = false;
    Tween m_climbing;
    double m_climb = 0;
    int m_previousPlace = 0;
    int m_ownPlace = 0;
};

} // namespace Pelmora::Leaderboard
