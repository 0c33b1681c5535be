#include "Core/Lookups/WalletSource.h"

namespace Pelmora {

WalletSource &WalletSource::instance()
{
    static auto *source = new WalletSource; // outlives every screen that listens
    return *source;
}

} // namespace Pelmora
