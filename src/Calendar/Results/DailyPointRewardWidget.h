#pragma once

#include "Classic/Results/EndGameWidget.h"

namespace Pelmora {

// On the results of a daily word: the points that it brought, or a cross if it was lost. Template
// "Calendar/DailyPointRewardWidget".
class DailyPointRewardWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int points MEMBER m_points NOTIFY filled) // 0 after a loss
    Q_PROPERTY(bool isLost READ isLost NOTIFY filled)
    Q_PROPERTY(QQuickItem *loss MEMBER Loss) // shown instead of the points after a loss

public:
    using EndGameWidget::EndGameWidget;

    bool ShouldInstantiate() override { return !IsReplay; }
    Task<> UpdateWidgetUi(bool animated) override;

signals:
    void filled();

private:
    bool isLost() const { return !DidWin; }

    int m_points = 0;
    QQuickItem *Loss = nullptr;
};

} // namespace Pelmora
