#pragma once

#include "Journey/Belongings.h"

#include <QObject>
#include <QTemporaryDir>

#include <optional>

// Ends the game as if it were killed, without a second process: before some write the device is copied, and the game
// plays on until it is known what the write was part of.
//
//     SuddenEnd end(folder, SuddenEnd::Anywhen, 3); // before the fourth write from now on
//     ... play until end.hasCome() ...
//     stop();
//     end.restoreDevice();
//     EXPECT_EQ(end.torn(Belongings::onPhone(...)), QStringList());
class SuddenEnd : public QObject
{
public:
    enum When { Anywhen, InADeal }; // InADeal: counts only the writes of changes that move a balance
    SuddenEnd(const QString &device, When when, int writesToLive);
    ~SuddenEnd() override;

    void comeNow(); // between two writes
    bool hasCome() const { return m_after.has_value(); }
    void restoreDevice() const;
    QStringList torn(const Belongings &found) const; // nothing when it is all as before the change, or as after it

private:
    void copyDevice();

    QString m_device;
    QTemporaryDir m_copy;
    bool m_isCopied = false;
    std::optional<Belongings> m_before, m_after;
    qint64 m_wealth;
};
