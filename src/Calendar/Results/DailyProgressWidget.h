#pragma once

#include "Classic/Results/EndGameWidget.h"
#include "Core/Popups/UIElements.h"

#include <QVariantList>

namespace Pelmora {

// On the results of today's words: the player's progress with all of them. Template "Calendar/DailyProgressWidget".
class DailyProgressWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList marks MEMBER m_marks NOTIFY filled) // by word length: {length, won, lost}
    Q_PROPERTY(double progress MEMBER m_progress NOTIFY filled)

public:
    using EndGameWidget::EndGameWidget;

    bool ShouldInstantiate() override;
    Task<> UpdateWidgetUi(bool animated) override;
    void HandleWidgetClicked() override;

signals:
    void filled();

private:
    void fill(int hiddenLength);
    void offerReward();

    QVariantList m_marks;
    double m_progress = 0;
    UIElements m_popups;
};

} // namespace Pelmora
