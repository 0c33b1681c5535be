#pragma once

#include "Economy/EconomyManager.h"
#include "Engine/Files.h"
#include "Platform/LocalServicesFixture.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"

#include <gmock/gmock.h>

// A new player with an empty wallet who is online; remote settings as the test sets them.
class ProgressFixture : public LocalServicesFixture
{
protected:
    ProgressFixture() { config.firebaseValue = nullptr; } // it has the settings that come with the game

    void SetUp() override
    {
        using namespace Pelmora;
        LocalServicesFixture::SetUp();
        setDataDirectory(device.path());
        economySources() = {};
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
        stats.reset();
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
