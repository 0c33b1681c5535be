#pragma once

#include <QByteArray>
#include <QString>

#include <optional>

namespace Engine {

// The folder that holds all that the game keeps on this device. Set once, at start-up.
QString dataDirectory();
bool setDataDirectory(const QString &path); // creates it; false when it cannot be written

std::optional<QByteArray> readFile(const QString &path); // empty when missing or unreadable

// Writes beside the file and renames over it: whoever reads it finds the old content or the new, never a part. Creates
// the folder when needed. False, with the reason in the log, when it could not be written; the old file then stays.
bool writeFile(const QString &path, QByteArrayView content);

// The two halves of writeFile(), for whoever has several files to write: see Engine/Saves.h.
bool writeNewFile(const QString &path, QByteArrayView content);
bool placeNewFile(const QString &path);
QString newFilePath(const QString &path);

// Copies a file that could not be understood to "<path>.bad", so that nothing is lost when it is written again.
void keepDamagedFile(const QString &path);

} // namespace Engine
