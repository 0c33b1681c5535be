/*
 * Gives an economy test its own storage folder and local services, and drives the manager by
 * advancing the frame loop by hand. A test calls startEconomy() before it uses the manager, and
 * run() to finish a task. The hooks in economySources() and the mission callback are global and
 * may capture the test, so teardown clears them.
 */
#pragma once

#include "Core/GameEvents/MissionReport.h"
#include "Economy/EconomyManager.h"
#include "Engine/Files.h"
#include "Engine/Saves.h"
#include "Platform/Accounts.h"
#include "Platform/CloudEconomy.h"
#include "Platform/LocalServicesFixture.h"

#include <QTemporaryDir>

namespace Pelmora {

// An empty wallet on an online phone with new services. There are no screens, so bundles are completed immediately.
class EconomyFixture : public LocalServicesFixture
{
protected:
    void SetUp() override
    {
        setDataDirectory(m_device.path());
        LocalServicesFixture::SetUp();
        economySources() = {};
    }
    void TearDown() override
    {
        // The manager goes first, while the services it uses are still there.
        economy.reset();
        stopTasks(this);
        economySources() = {};
        onMissionReport({});
        LocalServicesFixture::TearDown();
    }

    void signIn() { ASSERT_TRUE(answerOf(Platform::services().accounts->signInAnonymously())); }

    // Starts the economy again, and stops whatever it was doing.
    void startEconomy()
    {
        economy.reset();
        // Pending writes end before the new manager loads its data.
        finishSaves();
        economy = std::make_unique<EconomyManager>();
        run(economy->Initialize());
        ASSERT_TRUE(economy->initialized);
    }

    void run(Task<> task)
    {
        const TaskHandle running = startTask(this, std::move(task));
        // 100 steps of 0.1 seconds: a task that hangs fails after ten seconds of loop time instead
        // of blocking the run.
        for (int i = 0; running.isRunning() && i < 100; ++i)
            FrameLoop::instance().advance(0.1);
        EXPECT_FALSE(running.isRunning()) << "it never ended";
    }

    qint64 cloudBalance(const QString &currencyId)
    {
        for (const auto &balance : answerOf(Platform::services().cloudEconomy->getBalances(20)).value) {
            if (balance.currencyId == currencyId)
                return balance.balance;
        }
        // Tells a missing currency from a balance of 0.
        return -1;
    }

    std::unique_ptr<EconomyManager> economy;

private:
    QTemporaryDir m_device;
};

} // namespace Pelmora
