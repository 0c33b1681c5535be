#pragma once

#include <QByteArray>
#include <QString>

#include <optional>

namespace Engine {

// The folder for everything the game stores on this device. Set once, at start-up.
QString dataDirectory();
bool setDataDirectory(const QString &path); // creates the folder; false if it can't be written to

std::optional<QByteArray> readFile(const QString &path); // empty if missing or unreadable

// Writes a new file and renames it over the old one, so that readers find either the old or the new content. Creates
// the folder if needed. If writing fails, logs the reason, keeps the old file and returns false.
bool writeFile(const QString &path, QByteArrayView content);

// The two steps of writeFile(), for writing several files together: see Engine/Saves.h.
bool writeNewFile(const QString &path, QByteArrayView content);
bool placeNewFile(const QString &path);
QString newFilePath(const QString &path);

// Copies a file that can't be parsed to "<path>.bad", so that nothing is lost when it is overwritten.
void keepDamagedFile(const QString &path);

} // namespace Engine
