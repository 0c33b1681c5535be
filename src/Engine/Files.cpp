#include "Engine/Files.h"

#include "Engine/DiskSync.h"
#include "Engine/Log.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QSet>

#include <cstdio>
#include <fcntl.h>
#include <mutex>
#include <unistd.h>

namespace Engine {

namespace {

QString &dataPath()
{
    static QString path = QStringLiteral(".");
    return path;
}

struct Unsynced
{
    std::mutex mutex;
    QSet<QString> paths;
};

Unsynced &unsynced()
{
    static Unsynced files;
    return files;
}

void syncPath(const QString &path)
{
    const int file = ::open(QFile::encodeName(path).constData(), O_RDONLY);
    if (file < 0) // deleted in the meantime
        return;
    ::fsync(file);
    ::close(file);
}

} // namespace

QString dataDirectory()
{
    return dataPath();
}

bool setDataDirectory(const QString &path)
{
    const QString absolute = QDir(path).absolutePath();
    if (path.isEmpty() || !QDir().mkpath(absolute) || !QFileInfo(absolute).isWritable())
        return false;
    dataPath() = absolute;
    return true;
}

std::optional<QByteArray> readFile(const QString &path)
{
    QFile file(path);
    if (!file.exists())
        return {};
    if (file.open(QIODevice::ReadOnly | QIODevice::Unbuffered)) {
        const QByteArray content = file.readAll();
        if (file.error() == QFile::NoError)
            return content;
    }
    logWarning(QStringLiteral("Cannot read %1: %2").arg(path, file.errorString()));
    return {};
}

QString newFilePath(const QString &path)
{
    return path + QStringLiteral(".new");
}

bool writeNewFile(const QString &path, QByteArrayView content)
{
    QDir().mkpath(QFileInfo(path).path());
    // Doesn't wait for the disk, which would cost a frame on each save. The system stores the new content before the
    // new name, so a power loss can cost the changes since the last syncFiles(), but never a whole file.
    QFile file(newFilePath(path));
    // One of the files holds the session's token.
    constexpr auto OwnerOnly = QFileDevice::ReadOwner | QFileDevice::WriteOwner;
    if (file.open(QIODevice::WriteOnly | QIODevice::Unbuffered, OwnerOnly) &&
        file.write(content.data(), content.size()) == content.size())
        return true;
    logError(QStringLiteral("Cannot write %1: %2").arg(path, file.errorString()));
    file.remove();
    return false;
}

bool placeNewFile(const QString &path)
{
    const QString newPath = newFilePath(path);
    if (std::rename(QFile::encodeName(newPath).constData(), QFile::encodeName(path).constData()) == 0) {
        const std::scoped_lock lock(unsynced().mutex);
        unsynced().paths.insert(path);
        return true;
    }
    logError(QStringLiteral("Cannot write %1: %2").arg(path, qt_error_string()));
    QFile::remove(newPath);
    return false;
}

bool writeFile(const QString &path, QByteArrayView content)
{
    return writeNewFile(path, content) && placeNewFile(path);
}

void syncFiles()
{
    QSet<QString> paths;
    {
        const std::scoped_lock lock(unsynced().mutex);
        paths.swap(unsynced().paths);
    }
    QSet<QString> folders; // syncing these makes the new file names permanent
    for (const QString &path : std::as_const(paths)) {
        syncPath(path);
        folders.insert(QFileInfo(path).path());
    }
    for (const QString &folder : std::as_const(folders))
        syncPath(folder);
}

void keepDamagedFile(const QString &path)
{
    const QString kept = path + QStringLiteral(".bad");
    QFile::remove(kept);
    if (QFile::copy(path, kept) || QFile::rename(path, kept)) // a file that can't be read can still be moved
        logWarning(QStringLiteral("%1 is damaged; it is kept as %2").arg(path, kept));
}

} // namespace Engine
