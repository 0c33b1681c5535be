#pragma once

#include "Journey/Belongings.h"

#include <QObject>
#include <QSet>

#include <map>
#include <optional>

// Watches what a player gets and pays: nothing comes twice, nothing is taken for nothing, and each purchase arrives.
class Ledger : public QObject
{
public:
    void gameStarted(); // listens to the phone's store
    // After each thing that the player does. What he pressed without having seen it has cost nothing.
    void check(const QStringList &blindPresses = {});
    void forget(); // what was bought since the last check: the phone went back to that moment
    bool awaitsPurchase() const { return !m_redeemed.contains(m_paid); }
    void checkPurchases() const;
    static void checkDebts(); // in the menu, with a line: all of them have been paid

    std::map<QString, int> movements; // how often each balance went up or down, for the figures

private:
    std::optional<Belongings> m_last;
    QSet<QString> m_paid, m_paidAtLastCheck; // sales of the phone's store
    QSet<QString> m_redeemed;
    bool m_hasSeenAd = false; // that pays for the next gift
    int m_looksAtAd = 0;      // until one that was watched to its end must have brought something
};
