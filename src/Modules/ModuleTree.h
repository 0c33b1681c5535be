#pragma once

namespace Vantigo {

// Creates all service modules. They start in the next frame. endInstances() deletes them.
void createModules();

} // namespace Vantigo
