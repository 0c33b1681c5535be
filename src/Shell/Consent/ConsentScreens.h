#pragma once

namespace Pelmora {

// Registers the popups that ask the player about privacy, or say that this isn't possible now. Call it after the
// service modules are created.
void addConsentScreens();

} // namespace Pelmora
