/*
 * Gives access to the one shared record of the levels mode.
 */
#pragma once

#include "Shell/ModeRecord.h"

namespace Pelmora {

const ModeRecord &normalMode();

} // namespace Pelmora
