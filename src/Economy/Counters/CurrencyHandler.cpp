#include "Economy/Counters/CurrencyHandler.h"

#include "Economy/EconomyManager.h"

namespace Pelmora {

CurrencyHandler::CurrencyHandler(QQuickItem *parent) : AnimatedButton(parent)
{
    connect(this, &AnimatedButton::clicked, this, &CurrencyHandler::react);
    if (const EconomyManager *economy = EconomyManager::Instance())
        connect(economy, &EconomyManager::OnBalanceChanged, this, [this](const QString &currencyId) {
            if (currencyId == m_currencyId)
                refresh();
        });
}

void CurrencyHandler::SetUp(const QString &currencyId, std::optional<QColor> customColor,
                            std::function<void()> clickCallback)
{
    m_currencyId = currencyId;
    m_labelColor = customColor.value_or(QColor());
    m_clickCallback = std::move(clickCallback);
    refresh();
}

void CurrencyHandler::EnableClickAction(bool enable)
{
    m_reacts = enable;
}

void CurrencyHandler::enabled()
{
    AnimatedButton::enabled();
    refresh();
}

void CurrencyHandler::setCurrencyId(const QString &currencyId)
{
    m_currencyId = currencyId;
    refresh();
}

void CurrencyHandler::refresh()
{
    const EconomyManager *economy = EconomyManager::Instance();
    m_balance = economy ? economy->GetBalance(m_currencyId) : 0;
    emit changed();
}

void CurrencyHandler::react()
{
    if (!m_reacts)
        return;
    if (m_clickCallback)
        m_clickCallback();
    else if (economySources().openShop)
        economySources().openShop({});
}

} // namespace Pelmora
