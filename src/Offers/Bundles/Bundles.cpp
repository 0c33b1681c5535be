#include "Offers/Bundles/Bundles.h"

#include "Engine/SettingsFile.h"

namespace Pelmora {

const Bundles &bundles()
{
    static const Bundles all = readSettingsFile<Bundles>(QStringLiteral("Bundles.json"));
    return all;
}

} // namespace Pelmora
