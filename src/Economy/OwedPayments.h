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
void saveDebts(const QList<Debt> &debts); // see SaveAsOne

// Pays what the player is owed, exactly once. Rewards first wait for the screen that presents them. Those that are left
// when the menu opens, or that the wallet refused, are paid as soon as the wallet accepts them.
class OwedPayments : public QObject
{
    Q_OBJECT

public:
    explicit OwedPayments(EconomyManager &manager);

    // Returns false if nothing is owed or the wallet refuses it. Otherwise `finished` is called once the player has
    // seen the reward.
    bool Pay(const QString &id, OwedBundle::Show show, const std::function<void()> &finished,
             const QStringList &boxes = {});
    void PayLater(const QString &id); // for rewards that no screen presents
    void PayAllLater();               // the same for all that is owed, but never during a game
    bool canPay() const;              // the wallet accepts rewards, and the player would see them

private:
    void startPaying();
    Task<> payWhenPossible();

    EconomyManager &m_manager;
    QSet<QString> m_due;
    QSet<QString> m_dueInMenu;
    TaskHandle m_paying;
};

} // namespace Pelmora
