/*
 * Shows the balance of one currency and reacts to clicks. The balance is a copy that refresh()
 * takes from WalletSource: when the currency is set, when the item is enabled and when the source
 * reports a change of this currency. A click runs the callback from SetUp() or, without one, the
 * store function if it is set.
 */
#include "Core/Widgets/CurrencyHandler.h"

#include "Core/Lookups/WalletSource.h"

namespace Pelmora {

CurrencyHandler::CurrencyHandler(QQuickItem *parent) : AnimatedButton(parent)
{
    connect(this, &AnimatedButton::clicked, this, &CurrencyHandler::react);
    connect(&WalletSource::instance(), &WalletSource::OnBalanceChanged, this, [this](const QString &currencyId) {
        if (currencyId == m_currencyId)
            refresh();
    });
}

void CurrencyHandler::SetUp(const QString &currencyId, std::optional<QColor> customColor,
                            std::function<void()> clickCallback)
{
    m_currencyId = currencyId;
    // An invalid colour stands for "no custom colour".
    m_labelColor = customColor.value_or(QColor());
    m_clickCallback = std::move(clickCallback);
    refresh();
}

void CurrencyHandler::EnableClickAction(bool enable)
{
    // Silences only react(): clicked() is still emitted, so other listeners still run.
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
    m_balance = WalletSource::instance().Balance(m_currencyId);
    emit changed();
}

void CurrencyHandler::react()
{
    if (!m_reacts)
        return;
    if (m_clickCallback)
        m_clickCallback();
    else if (WalletSource::instance().OpenStore)
        WalletSource::instance().OpenStore();
}

} // namespace Pelmora
