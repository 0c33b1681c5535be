#pragma once

#include "Modules/Base/VGSingleton.h"

#include <QObject>

namespace Vantigo::inline Tools {

// Asks the player to update if the publisher requires a newer version: once per run, after the consent questions. The
// game sets Show to open its own popup.
class VGUpdatePopup : public QObject, public VGSingleton<VGUpdatePopup>
{
public:
    VGUpdatePopup();

    std::function<void()> Show;

    bool ActivatePopup(); // returns whether the popup was opened
    bool IsAppUpToDate() const;
    bool IsClosable() const; // if false, the game can't be played without the update
    void GoToStore() const;

private:
    bool m_wasShown = false;
};

} // namespace Vantigo::inline Tools
