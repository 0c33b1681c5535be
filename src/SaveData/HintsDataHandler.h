#pragma once

#include "Core/GameLogic/HintType.h"
#include "SaveData/Base/BaseDataHandler.h"

namespace Pelmora {

struct HintsUsageData
{
    QString date;                         // "yyyyMMdd" of the last reset of the two counts that follow
    int freePurchases = 0;                // paid with a rewarded ad on that day
    OrderedMap<HintType, int> purchases;  // paid with an ad or gems on that day
    OrderedMap<HintType, int> totalUsage; // ever, however paid
    FIELDS(date, freePurchases, purchases, totalUsage)
};

// How the hints of the classic modes are used.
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
    int GetTotalHintsUsage() const // achievements don't count the correct letters of the keyboard
    {
        return GetTotalHintUsageByType(HintType::RevealRandomLetter) +
               GetTotalHintUsageByType(HintType::RevealRandomWord) +
               GetTotalHintUsageByType(HintType::RevealWordCount) +
               GetTotalHintUsageByType(HintType::RevealKeyboardIncorrectLetters);
    }
};

} // namespace Pelmora
