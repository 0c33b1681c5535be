#pragma once

namespace Pelmora::Hints {

// How a hint of the two event games was paid. (The classic modes have their own ways.)
enum class HintPaymentType {
    Inventory, // a hint that the player owns
    RVAd,      // a rewarded ad
    Currency,
    Test, // free, outside the game
};

} // namespace Pelmora::Hints
