#pragma once

#include "Classic/Results/EndGameWidget.h"

namespace Pelmora {

// On the results of a daily word: the points that it brought. Template "Calendar/DailyPointRewardWidget".
class DailyPointRewardWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int points MEMBER m_points NOTIFY filled) // 0 after a loss

public:
    using EndGameWidget::EndGameWidget;

    bool ShouldInstantiate() override { return !IsReplay; }
    Task<> UpdateWidgetUi(bool animated) override;

signals:
    void filled();

private:
    int m_points = 0;
};

} // namespace Pelmora
