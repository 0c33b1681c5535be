/*
 * Keeps debts in the save data and pays them, either directly for a screen or later from a
 * background task. Two sets of ids tell the task what to try: m_due holds debts that a screen
 * couldn't pay, m_dueInMenu those found when the menu was updated. The saved list alone decides
 * what is owed, so an id whose debt is already paid has no effect.
 */
#include "Economy/OwedPayments.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyManager.h"
#include "Economy/PaidRewards.h"
#include "Engine/Json.h"
#include "Engine/Saves.h"
#include "Engine/Scenes.h"
#include "SaveData/RewardMarks.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/MainMenuEvents.h"

namespace Pelmora {

static const QString DebtsKey = QStringLiteral("OwedBundles");

// Whether a game is open instead of the menu. False for a screen opened without the game: no menu follows it.
static bool isOverGame()
{
    const Scenes &scenes = Scenes::instance();
    return scenes.loaded().size() > 1 && !scenes.isLoaded(QStringLiteral("MainMenuScene"));
}

// Text that can't be parsed counts as no debts.
QList<Debt> savedDebts()
{
    return parseJson<QList<Debt>>(rewardMark(DebtsKey).toUtf8()).value_or(QList<Debt>());
}

void saveDebts(const QList<Debt> &debts)
{
    setRewardMark(DebtsKey, debts.isEmpty() ? QString() : QString::fromUtf8(toJson(debts)));
}

OwedPayments::OwedPayments(EconomyManager &manager) : m_manager(manager)
{
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this, [this] {
        if (m_manager.currencies)
            grantMissingPayments();
        PayAllLater();
    });
}

// Returns true if something was given; `finished` is then called here or passed on to the
// presentation. After false the caller has to deal with it. Without a connection the debt stays
// saved and is tried again later.
bool OwedPayments::Pay(const QString &id, OwedBundle::Show show, const std::function<void()> &finished,
                       const QStringList &boxes)
{
    QList<Debt> debts = savedDebts();
    const auto debt = std::find_if(debts.begin(), debts.end(), [&](const Debt &each) { return each.id == id; });
    if (debt == debts.end())
        return false;
    if (!m_manager.currencies || !EconomyCurrencies::HasConnection()) {
        DebugUtils::Log(QStringLiteral("Reward failed to be given due to: NoInternetConnection"));
        PayLater(id);
        return false;
    }
    // Removing the debt and giving its contents belong in one save; otherwise a reward could be
    // lost or paid twice.
    const SaveAsOne together;
    QList<PelResource> bundle;
    for (const PelResource &resource : std::as_const(debt->bundle)) {
        if (m_manager.currencies->RequestAdd(resource))
            bundle.append(resource);
        else // drop it, or it would block the others forever
            DebugUtils::LogError(QStringLiteral("%1 %2 are owed, but no such thing can be given.")
                                     .arg(resource.amount)
                                     .arg(resource.id));
    }
    // Copied first, because erasing the debt invalidates the iterator.
    const Category category = debt->category;
    debts.erase(debt);
    saveDebts(debts);
    // Whoever pays the debt takes it off both lists, so the task doesn't try it again.
    m_due.remove(id);
    m_dueInMenu.remove(id);
    if (bundle.isEmpty())
        return false;
    const auto seen = [finished](CurrencyRequest) { finished(); };
    if (show == OwedBundle::Show::InBoxes) {
        m_manager.GiveBundle(boxes, bundle, category, seen);
    } else if (show == OwedBundle::Show::Flying) {
        m_manager.GiveRevisedBundle(bundle, category, seen);
    } else {
        for (const PelResource &resource : std::as_const(bundle))
            m_manager.Give(resource, category);
        finished();
    }
    return true;
}

void OwedPayments::PayLater(const QString &id)
{
    m_due.insert(id);
    startPaying();
}

void OwedPayments::startPaying()
{
    if (!m_paying.isRunning())
        m_paying = startTask(this, payWhenPossible());
}

void OwedPayments::PayAllLater()
{
    for (const Debt &debt : savedDebts())
        m_dueInMenu.insert(debt.id);
    startPaying();
}

// Without a GameManager or a loading screen, nothing counts as loading.
bool OwedPayments::canPay() const
{
    const GameManager *game = GameManager::Instance();
    const bool isLoading = game && game->loadingScreen && game->loadingScreen->isActive();
    return m_manager.currencies && EconomyCurrencies::HasConnection() && !isLoading;
}

Task<> OwedPayments::payWhenPossible()
{
    constexpr double SecondsBetweenLooks = 0.5;
    while (true) {
        if (isOverGame())
            m_dueInMenu.clear(); // the next menu takes up all debts
        // Debts that a screen tried to pay go first. The choice is made anew in each round,
        // because both sets can change during the pause.
        QSet<QString> &due = m_due.isEmpty() ? m_dueInMenu : m_due;
        if (due.isEmpty())
            co_return;
        if (canPay()) {
            const QString next = *due.cbegin();
            // Removed before paying: if the connection is lost, Pay() puts the id into m_due
            // again, and a later removal could delete that retry.
            due.remove(next);
            Pay(next, OwedBundle::Show::Flying, [] {});
        }
        // Pause, so that rewards don't fly at the same time, and screens can pay their own in the meantime.
        co_await realSeconds(SecondsBetweenLooks);
    }
}

} // namespace Pelmora
