#pragma once

namespace Vantigo {

// Makes every service module; they start in the next frame. endInstances() ends them.
void createModules();

} // namespace Vantigo
