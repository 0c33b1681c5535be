#include "Boot/SingleGame.h"

#include "Engine/Log.h"

#include <QElapsedTimer>
#include <QFile>
#include <QLocalSocket>
#include <QThread>

#include <cerrno>

#include <fcntl.h>
#include <sys/file.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Pelmora {

namespace {

constexpr const char *ActivationToken = "XDG_ACTIVATION_TOKEN";

int openLock(const QString &folder)
{
    const QByteArray path = QFile::encodeName(folder + QStringLiteral("/Playing.lock"));
    const int file = ::open(path.constData(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    return file >= 0 ? file : ::open(path.constData(), O_RDONLY | O_CLOEXEC); // the file belongs to another user
}

// The same for every path to the folder. An abstract address leaves no file behind when the game ends.
QString addressOf(int lock)
{
    struct stat file = {};
    ::fstat(lock, &file);
    return QStringLiteral("tessaly-%1-%2").arg(file.st_dev).arg(file.st_ino);
}

// Every user of this machine can open such an address.
bool isSameUser(const QLocalSocket &socket)
{
    ucred other = {};
    socklen_t size = sizeof other;
    return ::getsockopt(int(socket.socketDescriptor()), SOL_SOCKET, SO_PEERCRED, &other, &size) == 0 &&
           other.uid == ::getuid();
}

} // namespace

SingleGame::SingleGame(const QString &folder, const QString &link)
    : m_lock(openLock(folder)), m_address(addressOf(m_lock)), m_place(findPlace(link))
{
    if (m_place != Place::Alone)
        return;
    m_server.setSocketOptions(QLocalServer::AbstractNamespaceOption);
    connect(&m_server, &QLocalServer::newConnection, this, &SingleGame::answer);
    if (!m_server.listen(m_address))
        Engine::logWarning(QStringLiteral("Another start can't call this game: %1").arg(m_server.errorString()));
}

SingleGame::~SingleGame()
{
    stopAnswering(); // before another game can use its address
    ::close(m_lock);
}

// If the other game is just ending, it doesn't answer: it uploads the player's progress, then releases the lock.
SingleGame::Place SingleGame::findPlace(const QString &link) const
{
    constexpr int LongestWait = 10'000, BetweenTries = 50; // milliseconds
    QElapsedTimer waited;
    waited.start();
    do {
        if (::flock(m_lock, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) // not every file system supports locks
            return Place::Alone;
        if (callOther(link))
            return Place::LeftToOther;
        QThread::msleep(BetweenTries);
    } while (!waited.hasExpired(LongestWait));
    return Place::OtherIsSilent;
}

// Sends the link and this start's Wayland activation token, without which the other game may not come to the front. The
// answer is an empty line.
bool SingleGame::callOther(const QString &link) const
{
    constexpr int LongestWait = 2'000; // milliseconds, in case the other game is busy
    QLocalSocket socket;
    socket.setSocketOptions(QLocalSocket::AbstractNamespaceOption);
    socket.connectToServer(m_address);
    if (!socket.waitForConnected(LongestWait) || !isSameUser(socket))
        return false;
    socket.write(link.simplified().toUtf8() + '\t' + qgetenv(ActivationToken) + '\n');
    return socket.waitForReadyRead(LongestWait);
}

void SingleGame::answer()
{
    QLocalSocket *caller = m_server.nextPendingConnection();
    connect(caller, &QLocalSocket::disconnected, caller, &QObject::deleteLater);
    if (!isSameUser(*caller))
        return caller->abort();
    connect(caller, &QLocalSocket::readyRead, this, [this, caller] {
        if (!caller->canReadLine())
            return;
        const QByteArrayList call = caller->readLine().chopped(1).split('\t');
        caller->write("\n");
        qputenv(ActivationToken, call.last()); // Qt reads it when a window requests activation
        emit called(QString::fromUtf8(call.first()));
    });
}

} // namespace Pelmora
