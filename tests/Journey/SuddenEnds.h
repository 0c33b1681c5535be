#pragma once

#include "Journey/Belongings.h"

#include <QObject>
#include <QTemporaryDir>

#include <optional>
#include <random>
#include <vector>

// Finds out what sudden ends would have left, while the game plays on: the device is copied just before single writes,
// which is all that a killed game would leave. Later each copy is read as the next start would find it. It must be
// wholly as before the change that the write was part of, or as after it.
//
//     SuddenEnds ends(device, phone); // the game is open
//     ... play ...
//     stop();
//     EXPECT_EQ(ends.torn(), QStringList());
//     ends.restoreLatest(); // and play on from there
class SuddenEnds : public QObject
{
public:
    // The phone's data folder is, or lies in, the device's folder, which may hold services and other phones, too.
    SuddenEnds(const QString &device, const QString &phone);
    ~SuddenEnds() override;

    int count() const { return int(m_moments.size()); }
    bool looksAtAll = false;       // or at changes of balances, and at some of the others
    void setPaused(bool isPaused); // while the disk is full, a device holds less than the game knows
    void comeNow();                // between two writes

    // --- No game runs ---
    QStringList torn() const;
    void restoreLatest() const;

private:
    struct Moment
    {
        QString copy;
        Belongings before, after;
    };

    void beforeWrite();
    void endChange(); // no more than one frame, or one touch, lies between its first write and this
    bool isWorthALook() const;
    void copyDevice();

    QString m_device, m_phone;
    QTemporaryDir m_copies;
    std::vector<Moment> m_moments;
    std::optional<Belongings> m_settled; // at the end of the last change; none while no game is open
    qint64 m_wealth = 0;                 // at that moment
    int m_changes = 0;
    int m_writes = 0; // of the change that goes on
    int m_lastDeal = 0;
    bool m_isCopied = false; // before one of them
    bool m_isPaused = false;
    std::mt19937 m_random; // the game's own dice roll as without this
};
