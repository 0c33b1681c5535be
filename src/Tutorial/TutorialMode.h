#pragma once

#include "Shell/ModeRecord.h"

namespace Pelmora {

const ModeRecord &tutorialMode();

} // namespace Pelmora
