/*
 * Nothing is shown here and the answer is false, so `finished` isn't called.
 */
#include "Economy/EconomySources.h"
namespace Pelmora {
bool showRewardsPanel(const RewardsShow &)
{
    return false;
}
} // namespace Pelmora
