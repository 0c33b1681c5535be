/*
 * Plays the message as one chain of tweens that ends by switching the view off.
 */
#include "Core/Popups/MessageController.h"

namespace Pelmora {

void MessageController::ShowMessage()
{
    constexpr double FadeSeconds = 0.6;
    constexpr double StaySeconds = 1;
    // Otherwise the end of the earlier chain could switch off the restarted message.
    m_motion.kill();
    setActive(true);
    setOpacity(0);
    m_motion = inTurn({fadeTo(this, 1, FadeSeconds), pause(StaySeconds), fadeTo(this, 0, FadeSeconds),
                       call(this, [this] { setActive(false); })});
}

} // namespace Pelmora
