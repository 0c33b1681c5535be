#pragma once

#include "Core/Widgets/AnimatedButton.h"

namespace Pelmora {

// A counter of lives, with the time until the next one or the rest of the unlimited lives. If no lives are left,
// tapping it offers more. Template "Economy/LivesCounter".
class EnergyController : public AnimatedButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString balance READ balance NOTIFY changed)
    Q_PROPERTY(QString refillTime READ refillTime NOTIFY changed) // empty if no life is regenerating
    Q_PROPERTY(bool unlimitedLivesActive READ unlimitedLivesActive NOTIFY changed)

public:
    explicit EnergyController(QQuickItem *parent = nullptr);

    QString balance() const { return m_balance; }
    QString refillTime() const { return m_refillTime; }
    bool unlimitedLivesActive() const { return m_unlimitedLivesActive; }

signals:
    void changed();

protected:
    void created() override;
    void enabled() override;

private:
    void OpenShop();
    void showBalance(const QString &format);
    void showUnlimitedLives(int secondsLeft);
    void endUnlimitedLives();
    Task<> followRefill();

    QString m_balance;
    QString m_refillTime;
    bool m_unlimitedLivesActive = false;
};

} // namespace Pelmora
