#pragma once

#include "Journey/Belongings.h"

#include <QObject>
#include <QTemporaryDir>

#include <optional>
#include <random>
#include <vector>

// Finds out what sudden ends would leave behind, while the game plays on: it copies the device just before single
// writes, which is the state a killed game would leave. Later it reads each copy as the next start would. Each must
// match the state before or after the change that the write belonged to, never a mixture.
//
//     SuddenEnds ends(device, phone); // the game is open
//     ... play ...
//     stop();
//     EXPECT_EQ(ends.torn(), QStringList());
//     ends.restoreLatest(); // and play on from there
class SuddenEnds : public QObject
{
public:
    // `phone` is the phone's data folder: `device` itself or a folder in it. `device` may also hold services and other
    // phones.
    SuddenEnds(const QString &device, const QString &phone);
    ~SuddenEnds() override;

    int count() const { return int(m_moments.size()); }
    bool looksAtAll = false;       // otherwise at changes of balances and some of the others
    void setPaused(bool isPaused); // for example while the disk is full and lacks what the game knows
    void comeNow();                // between two writes

    // --- While no game runs ---
    QStringList torn() const;
    void restoreLatest() const;

private:
    struct Moment
    {
        QString copy;
        Belongings before, after;
    };

    void beforeWrite();
    void endChange(); // at most one frame, or one touch, after the first write of a change
    bool isWorthALook() const;
    void copyDevice();

    QString m_device, m_phone;
    QTemporaryDir m_copies;
    std::vector<Moment> m_moments;
    std::optional<Belongings> m_settled; // after the last change; empty while no game is open
    qint64 m_wealth = 0;                 // at that moment
    int m_changes = 0;
    int m_writes = 0; // in the current change
    int m_lastDeal = 0;
    bool m_isCopied = false; // before one of these writes
    bool m_isPaused = false;
    std::mt19937 m_random; // its own, so that the game's random numbers stay the same
};
