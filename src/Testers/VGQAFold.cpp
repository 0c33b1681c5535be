/*
 * Sets the height to the head alone or head plus content: animated after a toggle, directly after
 * new measures.
 */
#include "Testers/VGQAFold.h"

#include "Modules/Tools/ViewAnimation.h"

namespace Vantigo {

void VGQAFold::created()
{
    connect(this, &VGQAFold::expandedChanged, this, &VGQAFold::fold);
    connect(this, &VGQAFold::measuresChanged, this, &VGQAFold::follow);
    follow();
}

void VGQAFold::fold()
{
    constexpr double Seconds = 0.2;
    ViewAnimation::AnimateRectHeight(this, wantedHeight(), Seconds);
}

void VGQAFold::follow()
{
    // A running animation heads for the old height, so it is started again.
    if (ViewAnimation::GetCurrentHeightAnimation(this).isRunning())
        fold();
    else
        setHeight(wantedHeight());
}

} // namespace Vantigo
