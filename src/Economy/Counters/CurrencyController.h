#pragma once

#include "Economy/Counters/CurrencyHandler.h"

namespace Pelmora {

// The counter of gems or exchange chips on a screen; a tap opens the store. It is switched off in a game without an
// economy. Template "Economy/BalanceCounter".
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
