#pragma once

namespace Pelmora::Hints {

// How the player paid for a hint in the two event games. (The classic modes have their own type.)
enum class HintPaymentType {
    Inventory, // a hint that the player already owned
    RVAd,      // a rewarded ad
    Currency,
    Test, // free, for testing
};

} // namespace Pelmora::Hints
