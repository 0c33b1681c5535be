#pragma once

#include "Modules/Base/Event.h"

#include <QProcess>

#include <thread>

namespace Vantigo {

// One git command in a repository:
//
//     const QString commit = GitProcess("rev-parse HEAD", folder).Run();
class GitProcess
{
public:
    GitProcess(QString command, QString repositoryPath);

    QString Run(); // until it has ended; throws std::runtime_error when git cannot be started
    static void KillProcess(QProcess &process);

    const QString command;
    Event<bool> OnThreadEnded; // whether git succeeded

private:
    const QString m_repositoryPath;
};

namespace CustomThreadUtils {

using Action = std::function<void()>;

// One after the other, and then the action.
void ExecuteAsync(const Action &action, const std::vector<GitProcess *> &commands);

// The same beside the rest of the program. The thread must be kept: whoever lets it go waits for its end.
[[nodiscard]] std::jthread RunBackgroundThread(Action actionWhenFinished, std::vector<Action> actions);
[[nodiscard]] std::jthread RunBackgroundThread(Action actionWhenFinished, const std::vector<GitProcess *> &commands);

} // namespace CustomThreadUtils

} // namespace Vantigo
