#pragma once

#include "Core/Popups/SimplePopup.h"

#include <QVariantList>

namespace Pelmora {

// The player's statistics for daily words of one length; tabs switch to the other lengths. Template
// "Daily/DailyWordStatistics".
class DailyWordStatisticsController : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<int> lengths MEMBER m_lengths NOTIFY changed)
    Q_PROPERTY(int length MEMBER m_length NOTIFY changed)
    Q_PROPERTY(int played MEMBER m_played NOTIFY changed)
    Q_PROPERTY(int winRate MEMBER m_winRate NOTIFY changed) // in percent
    Q_PROPERTY(int streak MEMBER m_streak NOTIFY changed)
    Q_PROPERTY(int maxStreak MEMBER m_maxStreak NOTIFY changed)
    Q_PROPERTY(QVariantList wins MEMBER m_wins NOTIFY changed) // by number of guesses, from one on

public:
    using SimplePopup::SimplePopup;

    void ShowStatistics(const QString &language, int difficulty);
    Q_INVOKABLE void choose(int length);

signals:
    void changed();

private:
    QString m_language;
    QList<int> m_lengths;
    int m_length = 0;
    int m_played = 0;
    int m_winRate = 0;
    int m_streak = 0;
    int m_maxStreak = 0;
    QVariantList m_wins;
};

} // namespace Pelmora
