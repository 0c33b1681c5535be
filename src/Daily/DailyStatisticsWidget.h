/*
 * Declares the end screen's statistics panel, whose values are filled in C++ and read by QML
 * through properties.
 */
#pragma once

#include "Classic/Results/EndGameWidget.h"

#include <QPointer>

namespace Pelmora {

class DailyWordController;

// Streaks and wins with words of this length. Template "Daily/DailyStatisticsWidget".
class DailyStatisticsWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER title NOTIFY filled)
    Q_PROPERTY(int currentStreak MEMBER currentStreak NOTIFY filled)
    Q_PROPERTY(int maxStreak MEMBER maxStreak NOTIFY filled)
    Q_PROPERTY(int winRate MEMBER winRate NOTIFY filled) // per cent

public:
    using EndGameWidget::EndGameWidget;

    Task<> UpdateWidgetUi(bool animated) override;
    void HandleWidgetClicked() override;
    void HandleEndGameScreenFinishLoading() override;

signals:
    // The one change signal for all properties, so it has to be emitted after any of them is set.
    void filled();

protected:
    void created() override;

private:
    // Becomes null when the controller is destroyed, which is why each use checks it first.
    QPointer<DailyWordController> _dailyWordController;
    QString title;
    int currentStreak = 0;
    int maxStreak = 0;
    int winRate = 0;
};

} // namespace Pelmora
