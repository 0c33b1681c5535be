#pragma once

#include "Classic/LevelBar/LevelBar.h"
#include "Classic/Results/EndGameWidget.h"

namespace Pelmora {

// The player's progress in the tutorial, and the gift of the level. Template "Tutorial/ProgressWidget".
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

// Shown after the last level. Template "Tutorial/EndWidget".
class FTUETutorialEndWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT

public:
    using EndGameWidget::EndGameWidget;
    bool ShouldInstantiate() override;
};

} // namespace Pelmora
