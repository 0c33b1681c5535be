#pragma once

#include "Classic/LevelBar/LevelBar.h"
#include "Classic/Results/EndGameWidget.h"

namespace Pelmora {

// How far the tutorial has come, and the gift of its level. Template "Tutorial/ProgressWidget".
class FTUETutorialProgressEndGameWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::LevelBarController *barController MEMBER barController)

public:
    using EndGameWidget::EndGameWidget;
    void Setup() override;
    Task<> UpdateWidgetUi(bool animated) override;

private:
    LevelBarController *barController = nullptr;
};

// After the last level. Template "Tutorial/EndWidget".
class FTUETutorialEndWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT

public:
    using EndGameWidget::EndGameWidget;
    bool ShouldInstantiate() override;
};

} // namespace Pelmora
