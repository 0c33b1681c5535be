#pragma once

#include "Core/Core.h"

#include <QObject>
#include <QString>

#include <functional>

namespace Pelmora {

// The player's currencies as the core sees them. The economy fills the functions once, at start-up, and sends the
// signal for each balance that changed; until then every balance is 0 and nothing can be bought.
class WalletSource : public QObject
{
    Q_OBJECT

public:
    static WalletSource &instance();

    std::function<int(const QString &currencyId)> GetBalance;
    std::function<void()> OpenStore;
    // `category` is the economy's reason for the spend. Answers once: whether it was paid.
    std::function<void(const QString &currencyId, int amount, int category, std::function<void(bool paid)> answer)> Use;

    int Balance(const QString &currencyId) const { return GetBalance ? GetBalance(currencyId) : 0; }

signals:
    void OnBalanceChanged(const QString &currencyId);
};

} // namespace Pelmora
