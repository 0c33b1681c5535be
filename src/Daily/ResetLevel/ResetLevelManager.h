#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QObject>

#include <functional>
#include <optional>

namespace Pelmora {

// What a reset costs: a rewarded ad when it is free, else gems.
struct ResetPayment
{
    bool isFree = false;
    int price = 0;
    bool operator==(const ResetPayment &) const = default;
};

// Gives a lost daily word a fresh board. All who asked hear the outcome of every reset: connect to both signals for
// one reset, and disconnect from both on either.
class ResetLevelManager : public QObject, public Service<ResetLevelManager>
{
    Q_OBJECT

public:
    using QObject::QObject;

    ResetPayment GetPaymentMethod(); // of the next reset; begins the count of a new day
    ResetPayment GetPaymentMethod(const DateTime &wordDate);
    // What a past day costs players without the season pass, which opened it for this player. A reset costs no more.
    std::function<std::optional<int>(const DateTime &wordDate)> PriceWithoutPass = [](auto &) { return std::nullopt; };
    // Takes the payment that the player was shown, even if another would be asked for by now.
    void ResetLevelData(const DateTime &wordDate, int difficulty, const ResetPayment &shown);

signals:
    void OnSuccessCallback();
    void OnFailCallback();

private:
    void reset(const QString &language, const DateTime &wordDate, int difficulty);

    const QString placement = QStringLiteral("ResetLevel");
    bool m_paying = false;
};

} // namespace Pelmora
