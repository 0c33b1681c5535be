#pragma once

#include "Core/Widgets/AnimatedButton.h"

#include <QColor>

#include <functional>
#include <optional>

namespace Pelmora {

// A counter that shows one currency of the wallet. Tapping it opens the shop. Screens use the template
// `CurrencyCounter`, and set the currency there or with SetUp().
class CurrencyHandler : public AnimatedButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString currencyId READ currencyId WRITE setCurrencyId NOTIFY changed)
    Q_PROPERTY(int balance READ balance NOTIFY changed)
    Q_PROPERTY(QColor labelColor READ labelColor NOTIFY changed) // invalid = default colour

public:
    explicit CurrencyHandler(QQuickItem *parent = nullptr);

    // Without a callback, tapping it opens the shop.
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
