/*
 * Runs a SaveDataManager on a temporary directory, with local services and a listener that gathers
 * log lines. SetUp prepares the directory and the languages before it calls start(), which a test
 * can call again to load the same files with a new manager. The path and file helpers look at what
 * was written, and wait lets time pass in the frame loop.
 */
#pragma once

#include "Engine/Device.h"
#include "Engine/Files.h"
#include "Engine/Log.h"
#include "Engine/Saves.h"
#include "Platform/LocalServicesFixture.h"
#include "SaveData/MainDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

#include <gmock/gmock.h>

using namespace Pelmora;
using testing::HasSubstr;
using testing::Not;

inline const QString EN = QStringLiteral("English");

// The save data of a new player on a separate device, in English, Russian and Korean.
class SaveDataFixture : public LocalServicesFixture
{
protected:
    void SetUp() override
    {
        LocalServicesFixture::SetUp();
        setDataDirectory(m_device.path());
        QList<LanguageInfo> languages(3);
        languages[0].languageName = QStringLiteral("English");
        languages[1].languageName = QStringLiteral("Russian");
        languages[2].languageName = QStringLiteral("Korean");
        languages[2].difficulties = {2, 3};
        game.languageInfo = languages;
        startTask(&game, game.SetLanguageCoroutine(QStringLiteral("English")));
        stopTasks(&game);
        // The listener captures this, so TearDown has to remove it before the fixture is gone.
        setLogListener([this](LogLevel, const QString &line) { log.append(line); });
        start();
    }
    void TearDown() override
    {
        manager.reset();
        setLogListener({});
        LocalServicesFixture::TearDown();
    }

    // Restarts the game with the data on the device.
    SaveDataManager &start()
    {
        // The old manager goes before the log is cleared, so what it logs while closing doesn't
        // count for the new one.
        manager.reset();
        log.clear();
        finishSaves();
        manager = std::make_unique<SaveDataManager>();
        startTask(manager.get(), manager->Initialize());
        return *manager;
    }

    static QString path(const QString &name)
    {
        return SaveDataManager::SaveDataDirectory() + QStringLiteral("/%1_SaveData.json").arg(name);
    }
    // A file that can't be read gives "(none)", so a test can compare the text directly.
    static std::string file(const QString &name) { return readFile(path(name)).value_or("(none)").toStdString(); }
    static void wait(double seconds) { FrameLoop::instance().advance(seconds); }

    // Declared before the manager and so destroyed after it.
    QTemporaryDir m_device;
    GameManager game;
    std::unique_ptr<SaveDataManager> manager;
    QStringList log;
};
