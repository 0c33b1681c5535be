#pragma once

#include "Engine/View.h"
#include "Leaderboard/LeaderboardEventManager.h"

#include <QStringList>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora::Leaderboard {

// All running and upcoming events, each on a card with its prizes and the player's rank. Covers the main menu. Template
// "Leaderboard/LeaderboardEvents".
class LeaderboardEventController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *backButton MEMBER m_backButton)
    // {mode, name, description, icon, state, rewards, own, unrankedMessage} each
    Q_PROPERTY(QVariantList cards READ cards NOTIFY changed)
    Q_PROPERTY(QStringList timers READ timers NOTIFY ticked) // one per card

public:
    using View::View;

    static void Open(); // over the main menu; does nothing if there are no events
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
