#include "Shell/Notices/MainMenuEvents.h"

namespace Pelmora {

MainMenuEvents &MainMenuEvents::instance()
{
    static MainMenuEvents events;
    return events;
}

} // namespace Pelmora
