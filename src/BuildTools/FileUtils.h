#pragma once

#include <QString>

// Folders of the project. Paths may use either kind of slash.
namespace Vantigo::FileUtils {

QString GetDirectoryPath(const QString &path);        // the folder of a file; a folder's path is returned unchanged
bool CreateDirectoryRecursively(const QString &path); // returns whether the folder exists afterwards

} // namespace Vantigo::FileUtils
