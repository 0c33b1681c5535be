/*
 * Copies a device's folder just before a chosen write and later puts that copy back, as if the
 * game had been killed there. The write hook counts down and copies, while a callback in each
 * frame refreshes the belongings until the copy exists and then records them once more as the
 * state after the change. Torn belongings can be looked for only once both states are known.
 */
#include "Journey/SuddenEnd.h"

#include "Economy/EconomyManager.h"
#include "Engine/FrameLoop.h"
#include "Support/KilledPlayer.h"

#include <filesystem>

namespace fs = std::filesystem;

static qint64 wealth()
{
    qint64 sum = 0;
    const auto *economy = Pelmora::EconomyManager::Instance();
    if (economy && economy->currencies) {
        for (const Pelmora::BalanceRecord &balance : economy->currencies->Data.data().playerBalances)
            sum += balance.Balance;
    }
    return sum;
}

SuddenEnd::SuddenEnd(const QString &device, When when, int writesToLive)
    : m_device(device), m_before(Belongings::inGame()), m_wealth(wealth())
{
    beforeEachWrite([this, when, writesToLive]() mutable {
        // The sum is refreshed once a frame, so a difference means that a balance has moved since
        // then.
        if (when == InADeal && wealth() == m_wealth)
            return;
        // With writesToLive at 1, the first write gives 0 and passes; the second gives -1 and is
        // preceded by the copy.
        if (--writesToLive < 0 && !m_isCopied)
            copyDevice();
    });
    // Comes first in each frame, so that no more than one frame, or one touch, lies between the two.
    Engine::FrameLoop::instance().everyFrame(this, [this](double) {
        m_wealth = wealth();
        if (!m_isCopied)
            m_before = Belongings::inGame();
        else if (!m_after)
            m_after = Belongings::inGame();
    });
}

SuddenEnd::~SuddenEnd()
{
    beforeEachWrite({});
}

void SuddenEnd::comeNow()
{
    m_before = m_after = Belongings::inGame();
    copyDevice();
}

void SuddenEnd::copyDevice()
{
    m_isCopied = true;
    fs::copy(m_device.toStdString(), m_copy.path().toStdString(),
             fs::copy_options::recursive | fs::copy_options::overwrite_existing);
}

void SuddenEnd::restoreDevice() const
{
    const fs::path device = m_device.toStdString();
    // Files that are not in the copy would otherwise survive the restore.
    for (const fs::directory_entry &entry : fs::directory_iterator(device))
        fs::remove_all(entry.path());
    fs::copy(m_copy.path().toStdString(), device, fs::copy_options::recursive);
    for (const fs::directory_entry &entry : fs::recursive_directory_iterator(device)) {
        if (entry.path().filename() == "Playing.lock") // of a game that is no more
            fs::remove(entry.path());
    }
}

QStringList SuddenEnd::torn(const Belongings &found) const
{
    return Belongings::tornBetween(found, *m_before, *m_after);
}
