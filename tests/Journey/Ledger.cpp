/*
 * Compares what the player has before and after an action and fails the test if a balance moved
 * without a reason. gameStarted() listens to store and ads and takes the first snapshot, which
 * check() needs because it dereferences m_last. The callbacks merely note purchases and ads;
 * check() weighs them against the differences between two snapshots and then makes the new
 * snapshot the baseline. checkPurchases() relies on the redeemed ids that earlier checks
 * collected, while checkDebts() looks at the present state alone.
 */
#include "Journey/Ledger.h"

#include "Economy/CurrencyIds.h"
#include "Engine/Preferences.h"
#include "Modules/Monetization/VGMediation.h"
#include "Platform/BillingStore.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Services.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/InFront.h"

#include <gtest/gtest.h>

#include <QRegularExpression>

using namespace Pelmora;

namespace {

// Facts that merely follow from a change of the balances, so they don't explain it.
const QRegularExpression &consequences()
{
    // The lookahead leaves out OwedCardGame, so a change there still counts as a reason. The first
    // group must start the key, the other alternatives match anywhere in it.
    static const QRegularExpression paths(QStringLiteral(
        "^(wallet|Owed(?!CardGame)|HandledPurchases)|resourceUsages|activeDailyMissions/\\d+/CurrentValue|unlocked"
        "(Badges|Titles)|unclaimedAvatarIDs"));
    return paths;
}

std::string joined(const QStringList &lines)
{
    return lines.mid(0, 12).join(QStringLiteral("\n  ")).toStdString();
}

} // namespace

void Ledger::gameStarted()
{
    connect(Platform::services().billing.get(), &Platform::BillingStore::transactionsChanged, this,
            [this](const QList<Platform::BillingTransaction> &transactions) {
                for (const Platform::BillingTransaction &each : transactions) {
                    using State = Platform::BillingTransaction::State;
                    if (each.state == State::Purchased || each.state == State::Restored)
                        m_paid.insert(each.id);
                }
            });
    connect(&Platform::Local::Screen::instance(), &Platform::Local::Screen::adStarted, this,
            [this](const Platform::Local::TestAd &ad) {
                m_hasSeenAd = m_hasSeenAd || ad.format == Platform::AdFormat::Rewarded;
            });
    Vantigo::VGMediation::Callbacks().OnRewardReceived.add(this,
                                                           [this](const Vantigo::VGAdInfo &) { m_looksAtAd = 2; });
    m_looksAtAd = 0;
    m_last = Belongings::inGame();
}

void Ledger::check(const QStringList &blindPresses)
{
    const Belongings now = Belongings::inGame();
    QStringList gained, spent;
    for (const QLatin1String currency : CurrencyIds::All) {
        const int change = now.balance(currency) - m_last->balance(currency);
        if (change != 0) {
            (change > 0 ? gained : spent) << QStringLiteral("%1 %2").arg(change).arg(currency);
            // Counts the checks in which a balance moved, not the amounts.
            ++movements[(change > 0 ? u'+' : u'-') + QString(currency)];
        }
    }
    const Belongings::Facts facts = now.facts();
    // The facts are sorted by key, so those with this prefix lie side by side. Ids stay in
    // m_redeemed even if the saved data drop them later.
    for (auto fact = facts.lowerBound(QStringLiteral("HandledPurchases"));
         fact != facts.end() && fact.key().startsWith(u"HandledPurchases"); ++fact)
        m_redeemed.insert(fact.value());

    const Belongings::Facts before = m_last->facts();
    QStringList reasons, claimed;
    for (auto fact = facts.begin(); fact != facts.end(); ++fact) {
        const QString was = before.value(fact.key());
        if (was == fact.value() || fact.key().contains(consequences()))
            continue;
        const QString line = QStringLiteral("%1: %2 > %3").arg(fact.key(), was, fact.value());
        reasons << line;
        // A step from "false" to "true" passes, as both read as 0 and the new value isn't "false".
        // A reset, such as 3 > 0 or "true" > "false", is a reason but no claim.
        if (fact.key().contains(Belongings::claims()) && fact.value().toLongLong() >= was.toLongLong() &&
            fact.value() != u"false")
            claimed << line;
    }
    for (auto fact = before.begin(); fact != before.end(); ++fact) {
        if (!facts.contains(fact.key()) && !fact.key().contains(consequences()))
            reasons << QStringLiteral("%1: %2 > nothing").arg(fact.key(), fact.value());
    }
    const bool isTrade = !gained.isEmpty() && !spent.isEmpty();
    // Until it is finished, the tutorial gives away the hints that it explains.
    const bool isLesson =
        !saved<FtueTutorialDataHandler>().GetPlayerReachedEndOfContent(GameManager::Instance()->SelectedLanguageName());
    // The ad is used up only if something was gained and none of the other grounds holds;
    // otherwise it stays valid for a later gain.
    const bool hasPaid =
        isTrade || isLesson || m_paid != m_paidAtLastCheck || (!gained.isEmpty() && std::exchange(m_hasSeenAd, false));
    EXPECT_TRUE((gained + spent).isEmpty() || !reasons.isEmpty() || hasPaid)
        << "nothing says what it was for:\n  " << joined(gained + spent);
    // Each claim is among the reasons too, so a larger number of reasons means that something else
    // changed with it: one claim and one new item give 2 > 1.
    EXPECT_TRUE(claimed.isEmpty() || !gained.isEmpty() || reasons.size() > claimed.size())
        << "claimed, but not given:\n  " << joined(claimed);
    EXPECT_TRUE(blindPresses.isEmpty() || (spent.isEmpty() && m_paid == m_paidAtLastCheck))
        << "spent " << joined(spent) << " though nobody had seen " << joined(blindPresses);
    const bool paysForNextWish = Engine::Preferences::instance().getInt(QStringLiteral("AdsWatchedAhead")) > 0;
    // A watched ad sets the counter to 2: the first check without a change lowers it to 1, the
    // second to 0 and fails. Checks with something in front don't count.
    if (!gained.isEmpty() || facts != before || paysForNextWish)
        m_looksAtAd = 0;
    else if (m_looksAtAd > 0 && !IsSomethingInFront() && --m_looksAtAd == 0) // some rewards arrive in the next frame
        ADD_FAILURE() << "an ad was watched to its end, and has brought nothing";
    m_paidAtLastCheck = m_paid;
    m_last = now;
}

void Ledger::forget()
{
    // Otherwise checkPurchases() would wait for purchases that the reset phone no longer knows.
    m_paid = m_paidAtLastCheck;
    m_looksAtAd = 0;
}

void Ledger::checkDebts()
{
    const Belongings::Facts facts = Belongings::inGame().facts();
    QStringList open;
    for (auto fact = facts.begin(); fact != facts.end(); ++fact) {
        static const QRegularExpression debts(QStringLiteral("^(Owed|UnknownPurchases)"));
        if (fact.key().contains(debts))
            open << fact.key() + QStringLiteral(": ") + fact.value();
    }
    EXPECT_TRUE(open.isEmpty()) << "won or paid for, but never given:\n  " << joined(open);
}

void Ledger::checkPurchases() const
{
    // Only check() fills m_redeemed, so it must have run after the last purchase was handed out.
    EXPECT_EQ((m_paid - m_redeemed).values(), QStringList()) << "paid for, but never given";
}
