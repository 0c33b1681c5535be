#pragma once

#include "Engine/DateTime.h"
#include "Engine/View.h"
#include "Core/Core.h"
#include "SaveData/Records/GameMode.h"

#include <QUrl>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora::Leaderboard {

// The page of the boards: one tab for each mode, the best players, and the player's own place below them. While events
// are switched on it shows theirs. Template "Leaderboard/LeaderboardPanel".
class LeaderboardPanel : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool loading MEMBER m_loading NOTIFY changed)
    Q_PROPERTY(QVariantList tabs READ tabs NOTIFY changed) // of {mode, name, icon, open}
    Q_PROPERTY(int mode READ mode NOTIFY changed)
    Q_PROPERTY(QVariantList rows READ rows NOTIFY changed)
    Q_PROPERTY(QVariantMap own READ own NOTIFY changed)
    Q_PROPERTY(QString unrankedMessage READ unrankedMessage NOTIFY changed)
    Q_PROPERTY(QUrl flag READ flag NOTIFY changed)
    Q_PROPERTY(QString timer MEMBER m_timer NOTIFY ticked)
    Q_PROPERTY(bool isOutOfTime MEMBER m_isOutOfTime NOTIFY ticked)

public:
    using View::View;

    Q_INVOKABLE void ShowEntries(int mode); // a tap on its tab
    Q_INVOKABLE void OpenRewardsPopup(int rank);
    Q_INVOKABLE void ShowInfoPopup();
    Q_INVOKABLE void Play(); // the selected mode, to earn a place

signals:
    void changed();
    void ticked();

protected:
    void enabled() override;
    void disabled() override;

private:
    int mode() const { return int(m_currentGameMode); }
    QVariantList tabs() const;
    QVariantList rows() const;
    QVariantMap own() const;
    QString unrankedMessage() const;
    static QUrl flag();

    void refresh(); // the boards have changed
    void display();
    Task<> followTheClock();
    double UpdateTimer(); // answers when to look again, in seconds
    DateTime shownEnd() const;

    GameMode m_currentGameMode = GameMode::Invalid;
    bool m_loading = true;
    QString m_timer;
    bool m_isOutOfTime = false;
};

} // namespace Pelmora::Leaderboard
