#include "Journey/SuddenEnds.h"

#include "Economy/EconomyManager.h"
#include "Engine/FrameLoop.h"
#include "Shell/GameManager.h"
#include "Support/KilledPlayer.h"

#include <QDir>

#include <filesystem>

namespace fs = std::filesystem;
using namespace Pelmora;

namespace {

bool isGameOpen()
{
    return GameManager::Instance() && GameManager::Instance()->IsInitialized;
}

qint64 wealth()
{
    qint64 sum = 0;
    for (const BalanceRecord &balance : EconomyManager::Instance()->currencies->Data.data().playerBalances)
        sum += balance.Balance;
    return sum;
}

void removeAllIn(const fs::path &folder)
{
    for (const fs::directory_entry &entry : fs::directory_iterator(folder))
        fs::remove_all(entry.path());
}

// Copies a device as if it had been switched off, so without the running game's lock.
void copyOff(const fs::path &from, const fs::path &to, fs::copy_options how = fs::copy_options::none)
{
    fs::copy(from, to, fs::copy_options::recursive | how);
    for (const fs::directory_entry &entry : fs::recursive_directory_iterator(to)) {
        if (entry.path().filename() == "Playing.lock")
            fs::remove(entry.path());
    }
}

} // namespace

SuddenEnds::SuddenEnds(const QString &device, const QString &phone)
    : m_device(device), m_phone(phone), m_settled(Belongings::inGame()), m_wealth(wealth())
{
    beforeEachWrite([this] { beforeWrite(); });
    FrameLoop::instance().everyFrame(this, [this](double) { endChange(); });
}

SuddenEnds::~SuddenEnds()
{
    beforeEachWrite({});
}

void SuddenEnds::setPaused(bool isPaused)
{
    m_isPaused = isPaused;
    m_settled.reset(); // much may change before it resumes
}

// Gifts are often marked a moment after they are given, so the change after a deal counts as well.
bool SuddenEnds::isWorthALook() const
{
    constexpr int OneOf = 8;
    return looksAtAll || wealth() != m_wealth || m_changes == m_lastDeal + 1 || m_changes % OneOf == 0;
}

// Copies the device before one write of each change, each write with the same probability.
void SuddenEnds::beforeWrite()
{
    if (m_isPaused || !m_settled || !isGameOpen())
        return;
    ++m_writes;
    if (isWorthALook() && (!m_isCopied || m_random() % unsigned(m_writes) == 0))
        copyDevice();
}

void SuddenEnds::endChange()
{
    if (!isGameOpen()) { // it is restarting
        m_settled.reset();
        m_writes = 0;
        m_isCopied = false;
        return;
    }
    if (m_isPaused || (m_settled && m_writes == 0))
        return;
    const Belongings now = Belongings::inGame();
    if (m_isCopied)
        m_moments.push_back({m_copies.filePath(QString::number(count())), *m_settled, now});
    if (wealth() != m_wealth)
        m_lastDeal = m_changes;
    m_settled = now;
    m_wealth = wealth();
    m_writes = 0;
    m_isCopied = false;
    ++m_changes;
}

void SuddenEnds::comeNow()
{
    endChange();
    copyDevice();
    m_writes = 1;
    endChange();
}

// Files are replaced, never modified, so hard links are enough.
void SuddenEnds::copyDevice()
{
    const fs::path path = m_copies.filePath(QString::number(count())).toStdString();
    fs::remove_all(path);
    copyOff(m_device.toStdString(), path, fs::copy_options::create_hard_links);
    m_isCopied = true;
}

QStringList SuddenEnds::torn() const
{
    const QString phone = QDir(m_device).relativeFilePath(m_phone);
    QStringList all;
    for (const Moment &moment : m_moments) {
        const QTemporaryDir scratch; // reading completes unfinished changes
        copyOff(QDir(moment.copy).filePath(phone).toStdString(), scratch.path().toStdString());
        all += Belongings::tornBetween(Belongings::onPhone(scratch.path()), moment.before, moment.after);
    }
    return all;
}

void SuddenEnds::restoreLatest() const
{
    removeAllIn(m_device.toStdString());
    copyOff(m_moments.back().copy.toStdString(), m_device.toStdString());
}
