#pragma once

#include "Journey/Belongings.h"

#include <QObject>
#include <QSet>

#include <map>
#include <optional>

// Checks what a player receives and pays: nothing is given twice, nothing is taken for nothing, each purchase arrives.
class Ledger : public QObject
{
public:
    void gameStarted(); // starts listening to the phone's store
    // Call it after each action of the player. `blindPresses` are buttons pressed before the player could see them:
    // they must not have cost anything.
    void check(const QStringList &blindPresses = {});
    void forget(); // forgets purchases since the last check, when the phone was reset to that moment
    bool awaitsPurchase() const { return !m_redeemed.contains(m_paid); }
    void checkPurchases() const;
    static void checkDebts(); // in the menu and online: every debt must have been paid

    std::map<QString, int> movements; // how often each balance went up or down, for statistics

private:
    std::optional<Belongings> m_last;
    QSet<QString> m_paid, m_paidAtLastCheck; // purchases in the phone's store
    QSet<QString> m_redeemed;
    bool m_hasSeenAd = false; // an ad that pays for the next reward
    int m_looksAtAd = 0;      // checks left until an ad that was watched to its end must have given something
};
