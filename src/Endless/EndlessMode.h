/*
 * Gives access to the one shared record that describes endless mode.
 */
#pragma once

#include "Shell/ModeRecord.h"

namespace Pelmora {

const ModeRecord &endlessMode();

} // namespace Pelmora
