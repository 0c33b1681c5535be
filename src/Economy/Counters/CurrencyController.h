#pragma once

#include "Economy/Counters/CurrencyHandler.h"

namespace Pelmora {

// A screen's counter for gems or exchange chips. Tapping it opens the shop. Disabled if the game has no economy.
// Template "Economy/BalanceCounter".
class CurrencyController : public CurrencyHandler
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(CurrencyTypeUI currencyType MEMBER m_currencyType)

public:
    enum CurrencyTypeUI { Gems = 0, ExchangeChips = 10 };
    Q_ENUM(CurrencyTypeUI)

    using CurrencyHandler::CurrencyHandler;

protected:
    void created() override;

private:
    void OpenShop();
    void followSettings();

    CurrencyTypeUI m_currencyType = Gems;
};

} // namespace Pelmora
