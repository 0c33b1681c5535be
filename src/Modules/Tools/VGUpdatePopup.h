#pragma once

#include "Modules/Base/VGSingleton.h"

#include <QObject>

namespace Vantigo::inline Tools {

// Asks the player to update when the publisher names a newer version: once in a run, after the questions about consent.
// How it looks is the game's: Show is called to open it.
class VGUpdatePopup : public QObject, public VGSingleton<VGUpdatePopup>
{
public:
    VGUpdatePopup();

    std::function<void()> Show;

    bool ActivatePopup(); // whether it opened
    bool IsAppUpToDate() const;
    bool IsClosable() const; // false: the game cannot be played without the update
    void GoToStore() const;

private:
    bool m_wasShown = false;
};

} // namespace Vantigo::inline Tools
