#pragma once

#include "Engine/Record.h"
#include "Modules/Base/VGModule.h"

namespace Vantigo::inline MMP {

// What brought the player to the game. Any of it may be missing.
struct VGAttributionInfo
{
    QString network;
    QString adgroup;
    QString campaign;
    QString creative;
    QString trackerName;
    QString trackerToken;
    FIELDS(network, adgroup, campaign, creative, trackerName, trackerToken)
};

class VGMMPCallbacks : public VGModuleCallbacks
{
public:
    Event<const QString &> OnDeferredDeepLink; // the link that the player followed before the game was installed
    Event<const VGAttributionInfo &> OnAttributionChanged;

    void Clear() override;
};

// The attribution services, for everybody else.
class VGMMP
{
public:
    static VGMMPCallbacks &Callbacks();
};

} // namespace Vantigo::inline MMP
