/*
 * Holds three answers that start out as accepted; ads and age together form the consent, while
 * statistics stand apart.
 */
#pragma once

#include "Modules/Base/Event.h"

namespace Vantigo::inline UserConsent {

// The player's answers about privacy.
struct VGGDPRStatus
{
    bool TargetedAdvertisingAccepted = true;
    bool AnalyticsAccepted = true;
    bool IsAboveAgeLimit = true;

    bool IsFullyAccepted() const { return TargetedAdvertisingAccepted && IsAboveAgeLimit; }

    // Leaves AnalyticsAccepted as it was, unlike the overload below, which copies all three
    // answers.
    void SetGDPRValues(bool accepted) { TargetedAdvertisingAccepted = IsAboveAgeLimit = accepted; }
    void SetGDPRValues(const VGGDPRStatus &other) { *this = other; }

    bool operator==(const VGGDPRStatus &) const = default;

    static VGGDPRStatus FullyAccepted() { return {}; }
    static VGGDPRStatus Refused() { return {false, true, false}; }
};

} // namespace Vantigo::inline UserConsent
