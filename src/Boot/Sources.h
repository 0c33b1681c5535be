#pragma once

namespace Pelmora {

// Lower floors ask those above them through small tables of functions. These functions fill the tables, each as soon as
// the data it needs is loaded.
void connectPopups();
void connectSaves();      // after the saves are loaded
void connectEconomy();    // after the wallet and the player's progress are created
void disconnectSources(); // before those are destroyed

} // namespace Pelmora
