/*
 * Runs one test in two processes joined by a socket pair. The first process owns the folder, opens
 * the pair at its first step and starts the second, which finds both in its environment. Each step
 * ends with one message, from the process that ran it to the one that waited, so both must reach
 * the same steps in the same order.
 */
#include "Support/Turns.h"

#include "Engine/Device.h"
#include "Support/ThisTestAgain.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include <fcntl.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr const char *SharedFolder = "TURNS_FOLDER", *SharedLine = "TURNS_LINE";
constexpr qsizetype LongestMessage = 100'000;

} // namespace

Turns::Turns() : time(Engine::utcNow())
{
    if (qEnvironmentVariableIsSet(SharedLine)) {
        m_player = 1;
        m_line = qEnvironmentVariableIntValue(SharedLine);
    } else {
        m_folder.emplace();
    }
}

Turns::~Turns()
{
    if (m_line >= 0)
        close(m_line); // the other process ends if it is still waiting
    int status = 0;
    if (m_other > 0 && (waitpid(m_other, &status, 0) != m_other || status != 0))
        ADD_FAILURE() << "The second process failed";
}

QString Turns::folder() const
{
    return m_folder ? m_folder->path() : qEnvironmentVariable(SharedFolder);
}

void Turns::begin()
{
    if (m_line >= 0)
        return;
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_SEQPACKET, 0, ends) != 0)
        throw std::runtime_error("no line between the processes");
    fcntl(ends[0], F_SETFD, FD_CLOEXEC);
    m_line = ends[0];
    m_other = playThisTestAgain({{SharedFolder, folder()}, {SharedLine, QString::number(ends[1])}});
    // From here on only the second process holds this end, so recv() returns 0 once it has ended
    // instead of waiting forever.
    close(ends[1]);
}

void Turns::tell(const QByteArray &result)
{
    time = Engine::utcNow();
    QByteArray message;
    QDataStream stream(&message, QIODevice::WriteOnly);
    stream << time.ticks() << testing::Test::HasFailure() << result;
    send(m_line, message.constData(), size_t(message.size()), MSG_NOSIGNAL);
}

QByteArray Turns::hear()
{
    QByteArray message(LongestMessage, Qt::Uninitialized);
    const ssize_t size = recv(m_line, message.data(), size_t(message.size()), 0);
    if (size <= 0)
        throw std::runtime_error("The other process has ended");
    message.truncate(size);
    qint64 ticks = 0;
    bool hasFailed = false;
    QByteArray result;
    QDataStream stream(message);
    stream >> ticks >> hasFailed >> result;
    time = Engine::DateTime::fromTicks(ticks, Engine::DateTime::Kind::Utc);
    // The flag comes again with later messages, so a failure is added only if this process has
    // none yet.
    if (hasFailed && !testing::Test::HasFailure())
        ADD_FAILURE() << "A step in the other process failed";
    return result;
}
