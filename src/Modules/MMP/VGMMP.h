#pragma once

#include "Engine/Record.h"
#include "Modules/Base/VGModule.h"

namespace Vantigo::inline MMP {

// The advertising campaign that brought the player to the game. Any field may be empty.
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
    Event<const QString &> OnDeferredDeepLink; // a link that the player tapped before installing the game
    Event<const VGAttributionInfo &> OnAttributionChanged;

    void Clear() override;
};

// Events of the attribution services.
class VGMMP
{
public:
    static VGMMPCallbacks &Callbacks();
};

} // namespace Vantigo::inline MMP
