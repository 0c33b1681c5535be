/*
 * Runs git as a child process and blocks the calling thread until it ends. The helpers below run
 * several commands one after another, either on the caller's thread or on a new one, and then call
 * a final action.
 */
#include "BuildTools/GitProcess.h"

#include "Engine/Log.h"

#include <stdexcept>

namespace Vantigo {

GitProcess::GitProcess(QString command, QString repositoryPath)
    : command(std::move(command)), m_repositoryPath(std::move(repositoryPath))
{}

QString GitProcess::Run()
{
    QProcess process;
    // Git's error messages go straight to this program's error output, so the returned text holds
    // standard output only.
    process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
    process.setWorkingDirectory(m_repositoryPath);
    // Splits at spaces, so an argument that contains spaces needs double quotes within the
    // command.
    process.start(QStringLiteral("git"), QProcess::splitCommand(command));
    if (!process.waitForFinished(-1)) {
        logError(process.errorString());
        throw std::runtime_error("Error running git command: " + command.toStdString() + "\n" +
                                 process.errorString().toStdString());
    }
    const QString output = QString::fromUtf8(process.readAllStandardOutput());
    logInfo(output);
    // A failing git command doesn't throw; only this event reports it. It is raised on the thread
    // that called Run().
    OnThreadEnded.raise(process.exitStatus() == QProcess::NormalExit && process.exitCode() == 0);
    return output;
}

void GitProcess::KillProcess(QProcess &process)
{
    if (process.state() != QProcess::NotRunning)
        process.kill();
}

// If Run() throws, the remaining commands and the action are skipped and the exception reaches the
// caller.
void CustomThreadUtils::ExecuteAsync(const Action &action, const std::vector<GitProcess *> &commands)
{
    for (GitProcess *command : commands)
        command->Run();
    action();
}

std::jthread CustomThreadUtils::RunBackgroundThread(Action actionWhenFinished, std::vector<Action> actions)
{
    return std::jthread([actionWhenFinished = std::move(actionWhenFinished), actions = std::move(actions)] {
        try {
            // The first exception skips the remaining actions, but actionWhenFinished is still
            // called, on this thread.
            for (const Action &action : actions)
                action();
        } catch (const std::exception &exception) { // an exception in a thread would end the program
            logError(QString::fromUtf8(exception.what()));
        }
        logInfo(QStringLiteral("Thread finished"));
        actionWhenFinished();
    });
}

std::jthread CustomThreadUtils::RunBackgroundThread(Action actionWhenFinished,
                                                    const std::vector<GitProcess *> &commands)
{
    std::vector<Action> actions;
    // Only the pointer is captured, so the GitProcess objects must outlive the thread.
    for (GitProcess *command : commands)
        actions.emplace_back([command] { command->Run(); });
    return RunBackgroundThread(std::move(actionWhenFinished), std::move(actions));
}

} // namespace Vantigo
