#pragma once

#include "Engine/FrameLoop.h"
#include "Engine/Log.h"
#include "Engine/Preferences.h"
#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalServices.h"
#include "Platform/Local/LocalWeb.h"

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QTemporaryDir>
#include <QThread>

// A device with a freshly installed game. Tests create the modules they need with Instance(), set the remote values and
// let time pass:
//
//     VGAdjust::Instance();
//     VGRemoteConfig::OverrideDefaultValue("VGAdjust", 0);
//     wait(1);
class ModulesFixture : public QObject, public testing::Test
{
protected:
    void SetUp() override
    {
        Engine::Preferences::instance().removeAll();
        Pelmora::Platform::Local::network() = {};
        Pelmora::Platform::Local::web() = {};
        Pelmora::Platform::Local::network().latency = 0;
        Pelmora::Platform::setServices(Pelmora::Platform::Local::makeServices(m_folder.path()));
        Engine::setLogListener([this](Engine::LogLevel, const QString &line) { log.append(line); });
    }
    void TearDown() override
    {
        Vantigo::endInstances();
        Engine::setLogListener({});
        Pelmora::Platform::Local::network() = {};
        Pelmora::Platform::Local::web() = {};
    }

    // Restarts the game: saved data stays, all modules are deleted.
    void restart()
    {
        Vantigo::endInstances();
        log.clear();
    }

    static void wait(double seconds) { Engine::FrameLoop::instance().advance(seconds); }

    // For real requests: lets real time pass, and game time ten times as fast, until `happened` returns true. Gives up
    // after 10 real seconds.
    static bool waitFor(const std::function<bool()> &happened)
    {
        QElapsedTimer clock;
        for (clock.start(); !happened() && clock.elapsed() < 10'000;) {
            QThread::msleep(1);
            QCoreApplication::processEvents();
            wait(0.01);
        }
        return happened();
    }

    qsizetype linesWith(const QString &text) const { return log.filter(text).size(); }

    QStringList log;

private:
    QTemporaryDir m_folder;
};
