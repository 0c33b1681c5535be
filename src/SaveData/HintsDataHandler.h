#pragma once

#include "Core/GameLogic/HintType.h"
#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

struct HintsUsageData
{
    QString date;                         // day of the last reset of the next two counts, as "yyyyMMdd"
    int freePurchases = 0;                // paid for with a rewarded ad on that day
    OrderedMap<HintType, int> purchases;  // paid for with an ad or gems on that day
    OrderedMap<HintType, int> totalUsage; // all-time, whatever the payment
    FIELDS(date, freePurchases, purchases, totalUsage)
};

// Hint usage in the classic modes.
class HintsDataHandler : public SingleRecordHandler<HintsUsageData>
{
public:
    explicit HintsDataHandler(const DataSource &source) : SingleRecordHandler(QStringLiteral("hints_usage"), source) {}

    QString GetLastHintUsageDate() const { return valueOr(&HintsUsageData::date, QStringLiteral("")); }
    void SetLastHintUsageDate(const QString &date) { edit()->date = date; }
    int GetFreePurchases() const { return read()->freePurchases; }
    void SetFreePurchases(int purchases) { edit()->freePurchases = purchases; }
    void IncrementFreePurchases() { addTo(edit()->freePurchases); }

    bool UsesForTypeExist(HintType type) const { return read()->purchases.contains(type); }
    int GetHintsPurchasedByType(HintType type) const { return read()->purchases.value(type); }
    void SetHintsPurchasedByType(HintType type, int purchases) { edit()->purchases[type] = purchases; }
    void IncrementHintsPurchasedByType(HintType type) { addTo(edit()->purchases[type]); }

    int GetTotalHintUsageByType(HintType type) const { return read()->totalUsage.value(type); }
    void IncreaseTotalHintUsageByType(HintType type) { addTo(edit()->totalUsage[type]); }
    int GetTotalHintsUsage() const // for achievements, which ignore the hint that reveals correct keys
    {
        return GetTotalHintUsageByType(HintType::RevealRandomLetter) +
               GetTotalHintUsageByType(HintType::RevealRandomWord) +
               GetTotalHintUsageByType(HintType::RevealWordCount) +
               GetTotalHintUsageByType(HintType::RevealKeyboardIncorrectLetters);
    }
};

} // namespace Pelmora
