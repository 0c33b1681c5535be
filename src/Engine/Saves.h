#pragma once

#include <QByteArray>
#include <QString>

#include <functional>

// Saving what the player earned, bought and chose, in files of the data directory.
namespace Engine {

// Writes the file like writeFile(): immediately, or at the end of a SaveAsOne. Returns false if that failed; the next
// save of the same file and retrySaves() then try again.
bool saveFile(const QString &path, std::function<QByteArray()> content);
bool removeSavedFile(const QString &path); // false if there was no file
bool savedFileExists(const QString &path); // includes files that the open SaveAsOne will write

// Everything saved while this object lives is one change: if the game is killed, the next start finds all of it or
// nothing.
//
//     const SaveAsOne together;
//     wallet.spend(price);
//     rows.add(2);
//
// They can be nested; the outermost one writes each file once, with its final content. Never keep one across a
// co_await: everything else that the game saves meanwhile would be delayed with it.
class [[nodiscard]] SaveAsOne
{
public:
    SaveAsOne();
    ~SaveAsOne();
    SaveAsOne(const SaveAsOne &) = delete;
    SaveAsOne &operator=(const SaveAsOne &) = delete;

    bool finish();  // ends it early; returns what saveFile() would have
    void discard(); // drops all changes so far, including those of an enclosing SaveAsOne
    static bool isOpen();
    // Calls `last` before the outermost SaveAsOne writes, so that what it saves is in the same change. Without an open
    // one, calls it immediately.
    static void atEnd(std::function<void()> last);

private:
    bool m_isFinished = false;
};

bool retrySaves(); // false if something still can't be written
void onFailedSave(std::function<void()> listener);
// Completes a change that the last run didn't finish; call it at start-up, before reading any of the files.
void finishSaves();

} // namespace Engine
