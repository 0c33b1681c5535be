#pragma once

#include "Classic/Results/EndGameWidget.h"
#include "Core/Board/WordPanelController.h"

namespace Pelmora {

// Spells out the answer after a loss, unless the player can try the word again. Template "Classic/CorrectWordWidget".
class CorrectWordWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::WordPanelController *wordPanel MEMBER wordPanel)

public:
    using EndGameWidget::EndGameWidget;

    bool ShouldInstantiate() override;
    Task<> UpdateWidgetUi(bool animated) override;

private:
    WordPanelController *wordPanel = nullptr;
};

} // namespace Pelmora
