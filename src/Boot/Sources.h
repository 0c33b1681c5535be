#pragma once

namespace Pelmora {

// Lower floors ask those above them through small tables of functions. Here they are filled, each when what it reads is
// there.
void connectPopups();
void connectSaves();      // after the saves were loaded
void connectEconomy();    // after the wallet and the player's progress were made
void disconnectSources(); // before these go

} // namespace Pelmora
