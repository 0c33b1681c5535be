#pragma once

namespace Pelmora {

// Hands over the popups that ask the player about privacy. Comes after the service modules were made.
void addConsentScreens();

} // namespace Pelmora
