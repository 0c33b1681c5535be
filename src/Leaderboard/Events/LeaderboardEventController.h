#pragma once

#include "Engine/View.h"
#include "Leaderboard/LeaderboardEventManager.h"

#include <QStringList>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora::Leaderboard {

// All events that run or will come, each on a card with its prizes and the player's place. It covers the main menu.
// Template "Leaderboard/LeaderboardEvents".
class LeaderboardEventController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *backButton MEMBER m_backButton)
    // Of {mode, name, description, icon, state, rewards, own, unrankedMessage}.
    Q_PROPERTY(QVariantList cards READ cards NOTIFY changed)
    Q_PROPERTY(QStringList timers READ timers NOTIFY ticked) // one for each card

public:
    using View::View;

    static void Open(); // over the main menu; not without any event
    static bool IsOpen();

    Q_INVOKABLE void ClosePanel();
    Q_INVOKABLE void GoToEvent(int mode);

signals:
    void changed();
    void ticked();

protected:
    void enabled() override;
    void disabled() override;

private:
    void FetchEventPanels();
    QVariantList cards() const;
    QStringList timers() const;

    QQuickItem *m_backButton = nullptr;
    LeaderboardEventManager::Configs m_events;
};

} // namespace Pelmora::Leaderboard
