#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Shell/NextAd.h"

#include <QObject>

#include <functional>
#include <optional>

namespace Pelmora {

// What a reset costs: a rewarded ad if it is free, otherwise gems.
struct ResetPayment
{
    bool isFree = false;
    int price = 0;
    bool isPossible() const; // without the economy, no gems can be spent
    bool operator==(const ResetPayment &) const = default;
};

// Lets the player try a lost daily word again. All listeners are notified of every reset: connect to both signals for
// one reset, and disconnect from both on either.
class ResetLevelManager : public QObject, public Service<ResetLevelManager>
{
    Q_OBJECT

public:
    using QObject::QObject;

    ResetPayment GetPaymentMethod(); // for the next reset; restarts the count on a new day
    ResetPayment GetPaymentMethod(const DateTime &wordDate);
    // What players without the season pass pay for a past day that the pass opened for this player. A reset never costs
    // more.
    std::function<std::optional<int>(const DateTime &wordDate)> PriceWithoutPass = [](auto &) { return std::nullopt; };
    // Charges the payment that the player was shown, even if another one is due by now.
    void ResetLevelData(const DateTime &wordDate, int difficulty, const ResetPayment &shown);

signals:
    void OnSuccessCallback();
    void OnFailCallback();

private:
    void reset(const QString &language, const DateTime &wordDate, int difficulty, const DateTime &asked);

    const QString placement = QStringLiteral("ResetLevel");
    bool m_paying = false;
    NextAd m_nextAd;
};

} // namespace Pelmora
