/*
 * Fills the bubble's lists, with the amounts turned into text, and lets it grow from nothing.
 */
#include "Core/Popups/RewardInfoBubble.h"

#include "Engine/Tween.h"
#include "Engine/WrittenNumbers.h"

namespace Pelmora {

void RewardInfoBubble::ShowInfo(const QStringList &itemTypes, const QList<int> &itemAmounts)
{
    constexpr double GrowSeconds = 0.25;
    m_types = itemTypes;
    m_amounts.clear();
    for (const int amount : itemAmounts)
        m_amounts << writtenTimes(amount);
    emit changed();
    setActive(true);
    // A growth left from an earlier call would compete with the new one for the scale.
    killTweens(this);
    setScale(0);
    scaleTo(this, 1, GrowSeconds).ease(Ease::OutBack);
}

} // namespace Pelmora
