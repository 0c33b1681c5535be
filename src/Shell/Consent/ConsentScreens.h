#pragma once

namespace Pelmora {

// Hands over the popups that ask the player about privacy, or say that this can't be done now. Comes after the service
// modules were made.
void addConsentScreens();

} // namespace Pelmora
