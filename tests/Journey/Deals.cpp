/*
 * Gives the tables of deals their common tools: balances as text that can be compared before and
 * after a deal, and taps on items found by name. Signing in and watching an ad run on the player's
 * waits.
 */
#include "Journey/Deals.h"

#include "Economy/EconomyManager.h"
#include "Engine/Stage.h"
#include "Platform/Accounts.h"
#include "Platform/Services.h"
#include "SaveData/SaveDataManager.h"

#include <QQuickWindow>

using namespace Pelmora;

// Does nothing until a test replaces it, so deals can call it unconditionally.
std::function<void()> meanwhile = [] {};

QString count(int number)
{
    return QString::number(number);
}

QString gems()
{
    return count(EconomyManager::Instance()->GetBalance("GEM"));
}

QString wallet()
{
    QStringList balances;
    for (const QLatin1String id : CurrencyIds::All)
        balances.append(count(EconomyManager::Instance()->GetBalance(id)));
    return balances.join(u',');
}

QStringList wallets()
{
    return {wallet()};
}

// Searches depth first and returns the first visible match, or null if there is none.
static QQuickItem *findItem(QQuickItem *root, const QString &objectName)
{
    if (root->objectName() == objectName && root->isVisible())
        return root;
    for (QQuickItem *child : root->childItems()) {
        if (QQuickItem *found = findItem(child, objectName))
            return found;
    }
    return nullptr;
}

void tapItem(const char *objectName)
{
    Player::tap(findItem(Stage::instance().window()->contentItem(), objectName));
}

void watchAd(const char *button)
{
    tapItem(button);
    Player::wait(1);
    // Runs one second into the ad, before its reward can be due.
    meanwhile();
    Player::wait(5);
}

static Task<> signIn()
{
    co_await Platform::services().accounts->signInAnonymously();
}

void openStore()
{
    startTask(EconomyManager::Instance(), signIn());
    Player::wait(5);
}
