#pragma once

#include "Core/Popups/SimplePopup.h"

#include <QVariantList>

namespace Pelmora {

// Sells the premium track. Template "SeasonPass/SeasonPopup".
class BattlePassPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString price READ price NOTIFY changed) // "--" if the store has none
    Q_PROPERTY(bool canBuy READ canBuy NOTIFY changed)
    Q_PROPERTY(QVariantList rewards READ rewards CONSTANT) // given at once: {icon, text}

public:
    using SimplePopup::SimplePopup;

    Q_INVOKABLE void buy();

signals:
    void changed();

protected:
    void created() override;
    void UpdatePopupContents() override { HandleIAP(); }

private:
    void HandleIAP();
    QString price() const { return m_price.isEmpty() ? QStringLiteral("--") : m_price; }
    bool canBuy() const { return !m_price.isEmpty() && !m_buying; }
    static QVariantList rewards();

    QString m_price;
    bool m_buying = false;
};

} // namespace Pelmora
