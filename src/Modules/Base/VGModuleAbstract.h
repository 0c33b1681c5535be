#pragma once

#include "Modules/Base/VGModule.h"

namespace Vantigo::inline Core {

// The base of every module M, with its callbacks C and its settings S:
//
//     class VGAdjust : public VGModuleAbstract<VGAdjust, VGModuleCallbacks, VGAdjustSettings>
//     {
//     public:
//         VGModule *Parent() const override { return &VGMMPManager::Instance(); }
//         QString EventName() const override { return QStringLiteral("Adjust"); }
//         QString RemoteConfigKey() const override { return QStringLiteral("VGAdjust"); }
//
//     protected:
//         void InitializeModule() override;
//     };
//
// If several modules share code, put it in a class derived from VGModule and pass that as Base.
template<typename M, typename C, typename S, typename Base = VGModule>
class VGModuleAbstract : public Base, public VGSingleton<M>
{
public:
    S *Settings() const override { return S::settings(); }
    C &Callbacks() override { return m_callbacks; }

private:
    C m_callbacks;
};

} // namespace Vantigo::inline Core
