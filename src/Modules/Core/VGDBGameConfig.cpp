/*
 * Orders the modules of a game description and empties their parameter values.
 */
#include "Modules/Core/VGDBGameConfig.h"

#include <algorithm>

namespace Vantigo::inline Core {

namespace {

void sort(QList<VGDBModuleSettings> &modules)
{
    // False sorts before true: mandatory modules get (false, false), optional ones (false, true),
    // and the core (true, ...) comes last even if mandatory. Equal modules keep their order.
    std::ranges::stable_sort(modules, {}, [](const VGDBModuleSettings &module) {
        return std::pair(module.id == QLatin1String(VGDBGameConfig::LastModuleId), !module.is_mandatory);
    });
}

void removeValues(QList<VGDBModuleSettings> &modules)
{
    for (VGDBModuleSettings &module : modules) {
        for (VGDBModuleParameter &parameter : module.parameters)
            parameter.value.clear();
        // Recursion reaches submodules at every depth.
        removeValues(module.submodules);
    }
}

} // namespace

void VGDBGameConfig::SortModules()
{
    for (VGDBModuleSettings &module : modules)
        sort(module.submodules);
    sort(modules);
}

void VGDBGameConfig::RemoveParameterValues()
{
    removeValues(modules);
}

} // namespace Vantigo::inline Core
