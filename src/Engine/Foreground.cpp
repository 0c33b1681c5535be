/*
 * One flag for the whole process, true until setInFront() changes it.
 */
#include "Engine/Foreground.h"

namespace Engine {

static bool isGameInFront = true;

bool isInFront()
{
    return isGameInFront;
}

void setInFront(bool isInFront)
{
    isGameInFront = isInFront;
}

} // namespace Engine
