#pragma once

#include "Engine/Files.h"
#include "Engine/FrameLoop.h"
#include "Engine/Preferences.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalServices.h"
#include "Shell/ShellSources.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>

namespace Pelmora {

// An empty data folder, new local services without delay, and no features above the shell.
class ShellFixture : public QObject, public testing::Test
{
protected:
    ShellFixture() : m_dataBefore(dataDirectory())
    {
        setDataDirectory(m_folder.path());
        Preferences::instance().removeAll();
        shellSources() = {};
        Platform::Local::network() = {};
        Platform::Local::network().latency = 0;
        setServices(Platform::Local::makeServices(servicesFolder()));
    }
    ~ShellFixture() override
    {
        Platform::Local::network() = {};
        shellSources() = {};
        setDataDirectory(m_dataBefore);
    }

    QString servicesFolder() const { return m_folder.path() + QStringLiteral("/Services"); }
    static void wait(double seconds) { FrameLoop::instance().advance(seconds); }

    template<typename T>
    T resultOf(Task<T> task, double seconds = 10)
    {
        std::optional<T> result;
        startTask(this, keep(std::move(task), &result));
        wait(seconds);
        EXPECT_TRUE(result) << "the task has not ended";
        return result.value_or(T());
    }

private:
    template<typename T>
    static Task<> keep(Task<T> task, std::optional<T> *result)
    {
        result->emplace(co_await std::move(task));
    }

    QTemporaryDir m_folder;
    QString m_dataBefore;
};

} // namespace Pelmora
