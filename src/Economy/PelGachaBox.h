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

// A box with a random bundle. Weights determine how likely each one is.
class PelGachaBox
{
public:
    explicit PelGachaBox(QList<PelWeightedBundle> weightedBundlesList) : m_bundles(std::move(weightedBundlesList)) {}

    QList<PelResource> OpenBox() const; // empty if the box has no bundles

private:
    QList<PelWeightedBundle> m_bundles;
};

} // namespace Pelmora
