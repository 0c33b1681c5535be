#pragma once

// The game's own code lives in the namespace Pelmora and uses the engine by bare names. Where two features have types
// of one name, each keeps its own in a namespace of the feature.
namespace Engine {}
namespace Pelmora {
using namespace Engine;
}
