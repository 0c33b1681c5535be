#pragma once

#include "Core/Core.h"
#include "Core/Text/DateChecker.h"
#include "Engine/View.h"

#include <QVariantList>
#include <QVariantMap>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// What the player has achieved in the current language. Template "Profile/StatisticsPage".
class PlayerStatsController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool thisWeek MEMBER m_thisWeek NOTIFY changed)
    Q_PROPERTY(QVariantMap overall MEMBER m_overall NOTIFY changed) // {played, winRate, average}
    Q_PROPERTY(QList<int> lengths READ lengths NOTIFY changed)
    Q_PROPERTY(int length MEMBER m_length NOTIFY changed)
    Q_PROPERTY(QVariantMap daily MEMBER m_daily NOTIFY changed)      // {sameDay, later}
    Q_PROPERTY(QVariantMap run MEMBER m_run NOTIFY changed)          // {best, current, words, winRate, average}
    Q_PROPERTY(QVariantList guesses MEMBER m_guesses NOTIFY changed) // {count, share}, from one guess on

public:
    static constexpr int MostGuesses = 8; // that have a bar

    using View::View;

    Q_INVOKABLE void UpdateOverallStatsData(bool thisWeek);
    Q_INVOKABLE void UpdateDailyPuzzleStatsData(int length);

signals:
    void changed();

protected:
    void enabled() override;

private:
    static QList<int> lengths();
    void updateClassicModeStatsData();

    bool m_thisWeek = false;
    int m_length = 0;
    QVariantMap m_overall;
    QVariantMap m_daily;
    QVariantMap m_run;
    QVariantList m_guesses;
};

} // namespace Pelmora
