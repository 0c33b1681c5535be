/*
 * Builds the services that a player's progress depends on and puts a PlayerStatsManager on top of
 * them. SetUp() starts the saves, then the economy, runs the frame loop for a second and creates
 * the manager last. TearDown() removes the manager and the global hooks again.
 */
#pragma once

#include "Core/GameEvents/MissionReport.h"
#include "Economy/EconomyManager.h"
#include "Engine/Files.h"
#include "Platform/LocalServicesFixture.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"

#include <gmock/gmock.h>

// A new player who is online and has an empty wallet. Tests can change the remote settings.
class ProgressFixture : public LocalServicesFixture
{
protected:
    ProgressFixture() { config.firebaseValue = nullptr; } // only use the settings that are shipped with the game

    void SetUp() override
    {
        using namespace Pelmora;
        LocalServicesFixture::SetUp();
        // Has to precede the saves, which would otherwise use another folder.
        setDataDirectory(device.path());
        economySources() = {};
        // Looks the key up at the time of the call, so a test can change settings later. A missing
        // key gives no value, which differs from an empty one.
        config.publisherValue = [this](const QString &key) {
            return settings.contains(key) ? std::optional(settings.value(key)) : std::nullopt;
        };
        settings[QStringLiteral("PlayerStatsEnabled")] = QStringLiteral("1");
        startTask(&saves, saves.Initialize());
        startTask(&economy, economy.Initialize());
        Engine::FrameLoop::instance().advance(1);
        ASSERT_TRUE(economy.initialized);
        stats = std::make_unique<PlayerStatsManager>();
    }
    void TearDown() override
    {
        // The manager goes while the services it was built on still exist.
        stats.reset();
        Pelmora::onMissionReport({});
        Pelmora::economySources() = {};
        LocalServicesFixture::TearDown();
    }

    Pelmora::PlayerStatsDataHandler &saved() { return *saves.PlayerStatsDataHandler; }
    int gems() const { return economy.GetBalance(QStringLiteral("GEM")); }
    static void wait(double seconds) { Engine::FrameLoop::instance().advance(seconds); }

    QTemporaryDir device;
    QHash<QString, QString> settings;
    Pelmora::RemoteConfigManager config;
    Pelmora::GameManager game;
    Pelmora::SaveDataManager saves;
    Pelmora::EconomyManager economy;
    std::unique_ptr<Pelmora::PlayerStatsManager> stats;
};
