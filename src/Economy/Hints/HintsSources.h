#pragma once

#include "Core/Core.h"
#include "Core/GameLogic/HintType.h"

#include <QString>

#include <functional>

namespace Pelmora {

// What the hint buttons ask of others beside the wallet. Filled once, at
// start-up; with nothing filled in, hints cost gems.
struct HintsSources
{
    static HintsSources &instance();

    // The save handler of the hints.
    template<typename Handler>
    void KeepUsageIn(Handler &handler)
    {
        GetLastHintUsageDate = [&handler] { return handler.GetLastHintUsageDate(); };
        SetLastHintUsageDate = [&handler](const QString &date) { handler.SetLastHintUsageDate(date); };
        GetFreePurchases = [&handler] { return handler.GetFreePurchases(); };
        SetFreePurchases = [&handler](int count) { handler.SetFreePurchases(count); };
        IncrementFreePurchases = [&handler] { handler.IncrementFreePurchases(); };
        SetHintsPurchasedByType = [&handler](HintType type, int n) { handler.SetHintsPurchasedByType(type, n); };
        IncrementHintsPurchasedByType = [&handler](HintType type) { handler.IncrementHintsPurchasedByType(type); };
        IncreaseTotalHintUsageByType = [&handler](HintType type) { handler.IncreaseTotalHintUsageByType(type); };
    }

    // Settings.
    std::function<int()> FreeHintsPerDay = [] { return 0; }; // for a rewarded ad each; -1 for no limit
    std::function<int(HintType)> GemPrice = [](HintType type) {
        return type == HintType::RevealRandomLetter ? 100 : 50;
    };
    std::function<bool()> KeyboardCorrectLettersHintEnabled = [] { return true; };

    // Rewarded ads of the placement "Hint". Showing one answers once: whether it was earned.
    std::function<bool()> IsRewardedReady = [] { return false; };
    std::function<void()> RewardedSuggested = [] {};
    std::function<void(std::function<void(bool earned)>)> ShowRewarded;

    std::function<void(HintType)> HintUsed = [](HintType) {}; // for missions and the like

    std::function<QString()> GetLastHintUsageDate = [] { return QString(); };
    std::function<void(const QString &)> SetLastHintUsageDate = [](const QString &) {};
    std::function<int()> GetFreePurchases = [] { return 0; };
    std::function<void(int)> SetFreePurchases = [](int) {};
    std::function<void()> IncrementFreePurchases = [] {};
    std::function<void(HintType, int)> SetHintsPurchasedByType = [](HintType, int) {};
    std::function<void(HintType)> IncrementHintsPurchasedByType = [](HintType) {};
    std::function<void(HintType)> IncreaseTotalHintUsageByType = [](HintType) {};
};

} // namespace Pelmora
