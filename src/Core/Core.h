#pragma once

// The game's code is in the namespace Pelmora and uses the engine's names without a prefix. If two features have types
// with the same name, each has its own nested namespace.
namespace Engine {}
namespace Pelmora {
using namespace Engine;
}
