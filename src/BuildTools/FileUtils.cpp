/*
 * Finds the folder part of a path from its spelling alone, without asking the disk, and creates
 * that folder with its parents on request.
 */
#include "BuildTools/FileUtils.h"

#include "Engine/Log.h"

#include <QDir>

namespace Vantigo {

using namespace Engine;

QString FileUtils::GetDirectoryPath(const QString &path)
{
    const QString unified = QString(path).replace(u'\\', u'/');
    const QString last = unified.section(u'/', -1);
    // A dot marks a file: `a/b.txt` gives `a`, and so does a folder named `a/v1.2`. A trailing dot
    // doesn't, which keeps `..` a folder.
    const bool isFile = last.contains(u'.') && !last.endsWith(u'.');
    return isFile ? unified.section(u'/', 0, -2) : path;
}

bool FileUtils::CreateDirectoryRecursively(const QString &path)
{
    if (path.isEmpty()) {
        logWarning(QStringLiteral("Path cannot be null or empty"));
        return false;
    }
    QString folder = GetDirectoryPath(QString(path).replace(u'\\', u'/'));
    while (folder.endsWith(u'/'))
        folder.chop(1);
    // Empty here means a bare file name or the root, where nothing has to be created.
    if (folder.isEmpty() || QDir(folder).exists())
        return true;
    if (!QDir().mkpath(folder)) {
        logError(QStringLiteral("Failed to create directory for path '%1': a part of it cannot be written").arg(path));
        return false;
    }
    logInfo(QStringLiteral("Successfully created directory: ") + folder);
    return true;
}

} // namespace Vantigo
