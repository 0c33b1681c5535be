#pragma once

#include "Classic/Results/EndGameWidget.h"

namespace Pelmora {

// The number of guesses in an endless level, and how good it is. Template "Endless/EndlessStatisticsWidget".
class EndlessStatisticsWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER title NOTIFY filled)
    Q_PROPERTY(int attempts MEMBER attempts NOTIFY filled)
    Q_PROPERTY(int percentage MEMBER percentage NOTIFY filled)

public:
    using EndGameWidget::EndGameWidget;

    Task<> UpdateWidgetUi(bool animated) override;
    static double GetPercentage(int attempts); // random, within a range that depends on the guesses

signals:
    void filled();

private:
    QString title;
    int attempts = 0;
    int percentage = 0;
};

} // namespace Pelmora
