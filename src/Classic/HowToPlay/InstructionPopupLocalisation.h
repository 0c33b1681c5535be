#pragma once

#include "Core/Board/WordPanelController.h"
#include "Core/Popups/SimplePopup.h"

namespace Pelmora {

// How to play, explained with a letter of the player's own script in the three colours. Scenes place the template
// `HowToPlay`.
class InstructionPopupLocalisation : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        QList<QQuickItem *> tiles MEMBER m_tiles) // boards of one letter: right place, wrong place, not in the word

public:
    using SimplePopup::SimplePopup;

    void EnableInstructionPopup() { setActive(true); }
    void DisableInstructionPopup() { Hide(); }

protected:
    void UpdatePopupContents() override;

private:
    QList<QQuickItem *> m_tiles;
};

} // namespace Pelmora
