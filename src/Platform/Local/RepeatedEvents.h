#pragma once

#include "Engine/DateTime.h"
#include "Engine/Json.h"

namespace Pelmora::Platform::Local {

// Repeats the events of both event games and of the gift trail when their lists run out. Repeats have new dates, and
// new ids so that they don't share progress with the original event; `levelsOf` contains the original id, to find the
// levels. The original events stay in the list, followed by the repeats for the next two months.
void addRepeatedEvents(Engine::OrderedMap<QString, Engine::RawJson> &settings, const Engine::DateTime &now);

} // namespace Pelmora::Platform::Local
