#pragma once

#include "Core/PelResource.h"

#include <QList>

namespace Pelmora {

struct PelWeightedBundle
{
    int weight = 0;
    QList<PelResource> bundle;
    FIELDS(weight, bundle)
};

// A box of chance: each bundle comes as often as its weight says.
class PelGachaBox
{
public:
    explicit PelGachaBox(QList<PelWeightedBundle> weightedBundlesList) : m_bundles(std::move(weightedBundlesList)) {}

    QList<PelResource> OpenBox() const; // empty when there is nothing in the box

private:
    QList<PelWeightedBundle> m_bundles;
};

} // namespace Pelmora
