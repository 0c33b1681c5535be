#include "Core/Keyboard/KeyboardEvents.h"

namespace Pelmora {

KeyboardEvents &KeyboardEvents::instance()
{
    static auto *events = new KeyboardEvents; // never destroyed: it outlives every screen
    return *events;
}

} // namespace Pelmora
