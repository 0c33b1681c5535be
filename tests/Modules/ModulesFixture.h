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

// A device on which the game was just installed. A test makes the modules that it needs by Instance(), sets what the
// remote switches say, and lets time pass:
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

    // The game is ended and opened again: what was stored is still there, and no module is.
    void restart()
    {
        Vantigo::endInstances();
        log.clear();
    }

    static void wait(double seconds) { Engine::FrameLoop::instance().advance(seconds); }

    // Real requests take real time: lets both kinds pass until it has happened, ten seconds of the game in one.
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
