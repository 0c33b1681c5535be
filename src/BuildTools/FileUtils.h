#pragma once

#include <QString>

// Folders of the project, whichever slashes a path is written with.
namespace Vantigo::FileUtils {

QString GetDirectoryPath(const QString &path);        // that of a file; a folder is its own
bool CreateDirectoryRecursively(const QString &path); // whether there is one afterwards

} // namespace Vantigo::FileUtils
