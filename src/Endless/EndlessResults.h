#pragma once

#include "Classic/Results/EndGameButton.h"
#include "Classic/Results/EndGameWidget.h"

namespace Pelmora {

// The guesses of an endless level, and how good that is. Template "Endless/EndlessStatisticsWidget".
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
    static double GetPercentage(int attempts); // another one each time, within what the guesses deserve

signals:
    void filled();

private:
    QString title;
    int attempts = 0;
    int percentage = 0;
};

// On to the next level. Template "Endless/EndlessContinueButton".
class EndlessContinueButton : public EndGameButton
{
    Q_OBJECT
    QML_ELEMENT

public:
    using EndGameButton::EndGameButton;
    void Initialize(EndGameScreen *endGameScreen) override;
};

} // namespace Pelmora
