#pragma once

#include "Economy/OwedBundle.h"
#include "Engine/Record.h"

#include <QObject>
#include <QSet>

namespace Pelmora {

class EconomyManager;

struct Debt
{
    QString id;
    Category category = Category::Shop;
    QList<PelResource> bundle;
    FIELDS(id, category, bundle)
};

QList<Debt> savedDebts();
void saveDebts(const QList<Debt> &debts); // in this change, see SaveAsOne

// Pays what the player is owed, exactly once. While a screen may still hand it over it waits; whatever is left when the
// menu opens, and whatever the wallet has refused, is paid as soon as the wallet takes it again.
class OwedPayments : public QObject
{
    Q_OBJECT

public:
    explicit OwedPayments(EconomyManager &manager);

    // Whether there was something, and the wallet took it: `finished` comes then when the player has seen it.
    bool Pay(const QString &id, OwedBundle::Show show, const std::function<void()> &finished,
             const QStringList &boxes = {});
    void PayLater(const QString &id);  // no screen does
    void PayInMenu(const QString &id); // when the player is there: not over a game
    void PayAllLater();
    bool canPay() const; // the wallet takes it, and the player would see it

private:
    void startPaying();
    Task<> payWhenPossible();

    EconomyManager &m_manager;
    QSet<QString> m_due;
    QSet<QString> m_dueInMenu;
    TaskHandle m_paying;
};

} // namespace Pelmora
