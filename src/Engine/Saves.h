#pragma once

#include <QByteArray>
#include <QString>

#include <functional>

// The files that hold what the player earned, bought and chose. They lie in the data directory.
namespace Engine {

// Writes the file before it returns, as writeFile() does, or at the end of a SaveAsOne. False when it could not be
// written: it is then tried again with the next save of the same file, and by retrySaves().
bool saveFile(const QString &path, std::function<QByteArray()> content);
bool removeSavedFile(const QString &path); // whether there was one
bool savedFileExists(const QString &path); // or will, at the end of the SaveAsOne that is open

// All that is saved while this lives is one change: a game that is killed finds all of it at its next start, or none.
//
//     const SaveAsOne together;
//     wallet.spend(price);
//     rows.add(2);
//
// They nest; the outermost one writes. Each file is written once, as it is at the end. Never let one live over a
// co_await: whatever else the game saves meanwhile would wait with it.
class [[nodiscard]] SaveAsOne
{
public:
    SaveAsOne();
    ~SaveAsOne();
    SaveAsOne(const SaveAsOne &) = delete;
    SaveAsOne &operator=(const SaveAsOne &) = delete;

    bool finish();  // ends it before its time; what saveFile() would have answered
    void discard(); // what was to be saved up to now, by those around it too
    static bool isOpen();
    // Called once more before the outermost one writes, and saves in the same change; at once when none is open.
    static void atEnd(std::function<void()> last);

private:
    bool m_isFinished = false;
};

bool retrySaves(); // false while something still can't be written
void onFailedSave(std::function<void()> listener);
void finishSaves(); // ends a change that the last run began. At start-up, before any of the files is read

} // namespace Engine
