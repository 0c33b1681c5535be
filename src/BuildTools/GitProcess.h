#pragma once

#include "Modules/Base/Event.h"

#include <QProcess>

#include <thread>

namespace Vantigo {

// Runs a git command in a repository:
//
//     const QString commit = GitProcess("rev-parse HEAD", folder).Run();
class GitProcess
{
public:
    GitProcess(QString command, QString repositoryPath);

    QString Run(); // waits until git has finished; throws std::runtime_error if git can't be started
    static void KillProcess(QProcess &process);

    const QString command;
    Event<bool> OnThreadEnded; // whether git succeeded

private:
    const QString m_repositoryPath;
};

namespace CustomThreadUtils {

using Action = std::function<void()>;

// Runs the commands in order, then calls `action`.
void ExecuteAsync(const Action &action, const std::vector<GitProcess *> &commands);

// Same, but in a background thread. Keep the returned thread: its destructor blocks until the work is done.
[[nodiscard]] std::jthread RunBackgroundThread(Action actionWhenFinished, std::vector<Action> actions);
[[nodiscard]] std::jthread RunBackgroundThread(Action actionWhenFinished, const std::vector<GitProcess *> &commands);

} // namespace CustomThreadUtils

} // namespace Vantigo
