#pragma once

#include "Modules/Base/VGModule.h"

namespace Vantigo::inline Core {

// Starts some modules manually. Add them before they are created normally, or they join their parent twice.
//
//     VGModuleInitializer initializer;
//     initializer.AddModule(&VGAdjust::Instance());
//     ...
//     initializer.ForceInit();
class VGModuleInitializer
{
public:
    void AddModule(VGModule *module)
    {
        m_modules.push_back(module);
        module->SetManualInit();
    }
    void ForceInit()
    {
        for (VGModule *module : m_modules) {
            module->UnlockManualInit();
            module->Register();
        }
        for (VGModule *module : m_modules)
            module->Prepare();
        for (VGModule *module : m_modules)
            module->Initialize();
    }
    void Clear() { m_modules.clear(); }

private:
    std::vector<VGModule *> m_modules;
};

} // namespace Vantigo::inline Core
