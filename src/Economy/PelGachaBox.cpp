#include "Economy/PelGachaBox.h"

#include "Engine/Device.h"

#include <algorithm>
#include <limits>

namespace Pelmora {

QList<PelResource> PelGachaBox::OpenBox() const
{
    if (m_bundles.isEmpty())
        return {};
    qint64 total = 0;
    for (const PelWeightedBundle &entry : m_bundles)
        total += std::max(0, entry.weight);
    qint64 drawn = randomInt(0, int(std::min<qint64>(total, std::numeric_limits<int>::max())));
    for (const PelWeightedBundle &entry : m_bundles) {
        const int weight = std::max(0, entry.weight);
        if (drawn < weight)
            return entry.bundle;
        drawn -= weight;
    }
    return m_bundles.first().bundle; // if all weights are 0
}

} // namespace Pelmora
