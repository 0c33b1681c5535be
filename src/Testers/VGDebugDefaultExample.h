/*
 * Offers clearing the testers' console as a static function without arguments.
 */
#pragma once

#include "Testers/VGDebugConsole.h"

namespace Vantigo {

struct VGDebugDefaultExample
{
    static void ClearConsole() { VGDebugConsole::Instance().Clear(); }
};

} // namespace Vantigo
