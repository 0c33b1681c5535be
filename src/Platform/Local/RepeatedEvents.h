#pragma once

#include "Engine/DateTime.h"
#include "Engine/Json.h"

namespace Pelmora::Platform::Local {

// Keeps the lists of both event games and of the gift trail going. When one is used up its events come again, with new
// dates and with ids of their own, so that nobody's progress belongs to them; `levelsOf` tells whose levels they have.
// What is written down stays as it is; the repeats of the next two months stand behind it.
void addRepeatedEvents(Engine::OrderedMap<QString, Engine::RawJson> &settings, const Engine::DateTime &now);

} // namespace Pelmora::Platform::Local
