#pragma once

#include "Core/Widgets/AnimatedButton.h"

#include <QColor>

#include <functional>
#include <optional>

namespace Pelmora {

// The counter of one currency: it follows the wallet, and a tap leads to the store. Screens place the template
// `CurrencyCounter`, and name the currency there or with SetUp().
class CurrencyHandler : public AnimatedButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString currencyId READ currencyId WRITE setCurrencyId NOTIFY changed)
    Q_PROPERTY(int balance READ balance NOTIFY changed)
    Q_PROPERTY(QColor labelColor READ labelColor NOTIFY changed) // invalid: the usual one

public:
    explicit CurrencyHandler(QQuickItem *parent = nullptr);

    // Without a callback a tap opens the store.
    void SetUp(const QString &currencyId, std::optional<QColor> customColor = {},
               std::function<void()> clickCallback = {});
    void EnableClickAction(bool enable);

    QString currencyId() const { return m_currencyId; }
    int balance() const { return m_balance; }
    QColor labelColor() const { return m_labelColor; }

signals:
    void changed();

protected:
    void enabled() override;

private:
    void setCurrencyId(const QString &currencyId);
    void refresh();
    void react();

    QString m_currencyId;
    int m_balance = 0;
    QColor m_labelColor;
    std::function<void()> m_clickCallback;
    bool m_reacts = true;
};

} // namespace Pelmora
