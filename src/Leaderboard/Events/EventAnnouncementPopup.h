#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Engine/DateTime.h"
#include "SaveData/Records/LeaderboardEventConfig.h"

#include <QVariantList>

namespace Pelmora::Leaderboard {

// Announces an event that has begun, with its end and the prize for first place. Template
// "Leaderboard/EventAnnouncementPopup".
class EventAnnouncementPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(QString timer MEMBER m_timer NOTIFY ticked)
    Q_PROPERTY(QVariantList bundle MEMBER m_bundle NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    void EnablePanel(const LeaderboardEventConfig &config);
    Q_INVOKABLE void GoToEvent();

signals:
    void changed();
    void ticked();

private:
    Task<> followTheClock(DateTime end);

    QString m_title;
    QString m_timer;
    QVariantList m_bundle;
};

} // namespace Pelmora::Leaderboard
