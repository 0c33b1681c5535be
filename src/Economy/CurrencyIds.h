#pragma once

#include "Core/Core.h"

#include <QLatin1String>

#include <array>

namespace Pelmora {

// The currencies of the wallet. Ids are case-sensitive.
struct CurrencyIds
{
    static constexpr QLatin1String GemsKey{"GEM"};
    static constexpr QLatin1String HintKeyboardKeys{"HINT_REVEAL_KEYBOARD"}; // marks letters that aren't in the word
    static constexpr QLatin1String HintRandomLetter{"HINT_REVEAL_LETTER"};
    static constexpr QLatin1String HintKeyboardCorrectKeys{"HINT_REVEAL_KEYBOARD_CORRECT"};
    static constexpr QLatin1String SeltraneToken{"EVENT_TOKEN_VQ"}; // shown as keys
    static constexpr QLatin1String SeltraneRandomWordHint{"HINT_VQ_REVEAL_RANDOM_WORD"};
    static constexpr QLatin1String SeltraneWordCountHint{"HINT_VQ_REVEAL_WORD_COUNT"};
    static constexpr QLatin1String TrelluneToken{"EVENT_TOKEN_QZ"}; // shown as lives
    static constexpr QLatin1String TrelluneAutoSwapHint{"HINT_QZ_AUTO_SWAP"};
    static constexpr QLatin1String TrelluneUndoHint{"HINT_QZ_UNDO"};
    static constexpr QLatin1String NormalModeEnergyKey{"ENERGY"}; // shown as lives
    static constexpr QLatin1String ThemeShardTokenKey{"THEME_SHARD_TOKEN"};
    static constexpr QLatin1String ExchangeChipKey{"EXCHANGE_CHIP"};

    // In the order in which a new wallet is saved.
    static constexpr std::array All{GemsKey,
                                    HintKeyboardKeys,
                                    HintRandomLetter,
                                    HintKeyboardCorrectKeys,
                                    SeltraneToken,
                                    SeltraneRandomWordHint,
                                    SeltraneWordCountHint,
                                    TrelluneToken,
                                    TrelluneAutoSwapHint,
                                    TrelluneUndoHint,
                                    NormalModeEnergyKey,
                                    ThemeShardTokenKey,
                                    ExchangeChipKey};
};

// Rewards that are granted like currencies but aren't stored in the wallet.
namespace ItemIds {
inline constexpr QLatin1String RemoveAdsToken{"REMOVE_ADS_TOKEN"};
inline constexpr QLatin1String BlueGiftBox{"GIFT_BOX_BLUE"};
} // namespace ItemIds

} // namespace Pelmora
