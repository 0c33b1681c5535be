/*
 * Gives a test fresh local services in a temporary folder and runs coroutines by moving the frame
 * loop by hand. restart makes the services anew over the same folder, so files written there
 * outlast it. The network is a global, so it is reset both before and after a test.
 */
#pragma once

#include "Engine/FrameLoop.h"
#include "Engine/Preferences.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalServices.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>

// New services in their own folder, with no network latency.
class LocalServicesFixture : public QObject, public testing::Test
{
protected:
    void SetUp() override
    {
        Engine::Preferences::instance().removeAll();
        Pelmora::Platform::Local::network() = {};
        Pelmora::Platform::Local::network().latency = 0;
        restart();
    }
    void TearDown() override { Pelmora::Platform::Local::network() = {}; }

    QString folder() const { return m_folder.path(); }
    void restart() { setServices(Pelmora::Platform::Local::makeServices(folder())); }

    template<typename T>
    static Engine::Task<> keep(Engine::Task<T> call, std::optional<T> *answer)
    {
        answer->emplace(co_await std::move(call));
    }

    template<typename T>
    T answerOf(Engine::Task<T> call)
    {
        std::optional<T> answer;
        Engine::startTask(this, keep(std::move(call), &answer));
        Engine::FrameLoop::instance().advance(1);
        // Stops a task that has not answered, because keep would otherwise write through a pointer
        // to a local variable that is gone.
        Engine::stopTasks(this);
        if (answer)
            return *answer;
        ADD_FAILURE() << "no answer came";
        return T();
    }

private:
    QTemporaryDir m_folder;
};
