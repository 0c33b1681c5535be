#pragma once

#include "Classic/EndGamePanel/EndGamePanelController.h"
#include "Classic/ExtraTries/EndGamePurchaseController.h"
#include "Classic/HowToPlay/InstructionPopupLocalisation.h"
#include "Classic/Results/EndGameScreen.h"
#include "Core/GameLogic/BaseGameController.h"
#include "Core/Widgets/TopBar.h"
#include "Economy/Hints/ClassicHintsController.h"

#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The parts that all classic screens have, for ClassicController. The template `ClassicScene` lays them out; each
// mode's scene contains it and names its result widgets.
class ClassicScreen : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::WordPanelController *wordPanel MEMBER wordPanel)
    Q_PROPERTY(Pelmora::KeyboardController *keyboard MEMBER keyboard)
    Q_PROPERTY(Pelmora::SubmitButton *submitButton MEMBER submitButton)
    Q_PROPERTY(QQuickItem *message MEMBER message)
    Q_PROPERTY(QQuickItem *ownBackground MEMBER ownBackground)
    Q_PROPERTY(Pelmora::TopBar *topBar MEMBER topBar)
    Q_PROPERTY(Pelmora::ClassicHintsController *hintBar MEMBER hintBar)
    Q_PROPERTY(Pelmora::EndGameScreen *results MEMBER results)
    Q_PROPERTY(Pelmora::EndGamePanelController *cheer MEMBER cheer)
    Q_PROPERTY(Pelmora::EndGamePurchaseController *offer MEMBER offer)
    Q_PROPERTY(Pelmora::InstructionPopupLocalisation *howToPlay MEMBER howToPlay)
    Q_PROPERTY(Pelmora::LevelCompleteScreen *levelComplete MEMBER levelComplete)

public:
    using QQuickItem::QQuickItem;

    WordPanelController *wordPanel = nullptr;
    KeyboardController *keyboard = nullptr;
    SubmitButton *submitButton = nullptr;
    QQuickItem *message = nullptr;
    QQuickItem *ownBackground = nullptr; // of the mode; may be empty
    TopBar *topBar = nullptr;
    ClassicHintsController *hintBar = nullptr;
    EndGameScreen *results = nullptr;
    EndGamePanelController *cheer = nullptr;
    EndGamePurchaseController *offer = nullptr; // null in modes that cannot be lost
    InstructionPopupLocalisation *howToPlay = nullptr;
    LevelCompleteScreen *levelComplete = nullptr;

    // While something covers the mode's background, a plain dark colour takes its place.
    void HideBackground() { ownBackground->setVisible(false); }
    void RestoreBackground() { ownBackground->setVisible(true); }
};

} // namespace Pelmora
