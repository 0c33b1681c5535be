#pragma once

#include "Core/Core.h"

#include <QString>

namespace Pelmora {

// What the results ask of the mode whose game they show. A mode that derives from this beside BaseGameController can be
// shared, and names its game above the large board; one that does not has neither.
class FinishedGame
{
public:
    virtual ~FinishedGame() = default;

    virtual QString ResultTitle() const = 0;
    virtual QString ResultPicture() const { return {}; } // URL; stands before the title
    virtual void ShareResult() = 0;
    virtual bool CanBeShared() const { return true; }
    virtual int PreviewRows() const { return 6; }

    // The continue button, in modes with a next level.
    virtual bool MayContinue() const { return true; }
    virtual void ShowInterAndContinue() {}
};

} // namespace Pelmora
