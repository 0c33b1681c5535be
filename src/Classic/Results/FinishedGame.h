#pragma once

#include "Core/Core.h"

#include <QString>

namespace Pelmora {

// What the results need from the mode that was played. A mode that derives from this in addition to BaseGameController
// can share its game, and has a title above the enlarged board.
class FinishedGame
{
public:
    virtual ~FinishedGame() = default;

    virtual QString ResultTitle() const = 0;
    virtual QString ResultPicture() const { return {}; } // URL; shown before the title
    virtual void ShareResult() = 0;
    virtual bool CanBeShared() const { return true; }
    virtual int PreviewRows() const { return 6; }

    // For the continue button, in modes with a next level.
    virtual bool MayContinue() const { return true; }
    virtual void ShowInterAndContinue() {}
};

} // namespace Pelmora
