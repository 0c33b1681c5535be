/*
 * Collects changes by path, writes them, and keeps those that failed for another try. Without a
 * SaveAsOne, save() writes immediately; within one, contents gather in openChange until the
 * outermost scope ends. Several files are first written as new files and listed in a journal, then
 * put in place, so that finishSaves() can complete the step at the next start. The state is shared
 * by all callers and has no lock, so use it from one thread.
 */
#include "Engine/Saves.h"

#include "Engine/Files.h"
#include "Engine/Json.h"
#include "Engine/Log.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>

#include <algorithm>
#include <optional>
#include <vector>

namespace Engine {

namespace {

using Content = std::function<QByteArray()>; // empty: delete the file
using Change = OrderedMap<QString, Content>; // by path

constexpr qint64 Removed = -1;
using Sizes = OrderedMap<QString, qint64>; // by path in the data directory

int openScopes = 0;
Change openChange;
std::vector<std::function<void()>> lastOfChange;
// No two of these share a path, because write() merges a new change with each one that it touches.
std::vector<Change> failedChanges;
std::function<void()> failureListener;

// The journal exists while the files of a change are being replaced. If it is still there at the next start, the change
// is completed.
QString journalPath()
{
    return dataDirectory() + QStringLiteral("/Unfinished.json");
}

bool place(const QString &path, qint64 size)
{
    // A file that is already gone counts as removed.
    if (size == Removed)
        return QFile::remove(path) || !QFile::exists(path);
    return placeNewFile(path);
}

bool writeTogether(const OrderedMap<QString, std::optional<QByteArray>> &files)
{
    const QDir folder(dataDirectory());
    Sizes sizes;
    for (const auto &[path, content] : files) {
        if (content && !writeNewFile(path, *content))
            return false;
        sizes.insert(folder.relativeFilePath(path), content ? content->size() : Removed);
    }
    // From here on, the next start can complete the change. Before, only new files were written
    // and the old ones still count.
    if (!writeFile(journalPath(), toJson(sizes)))
        return false;
    bool placed = true;
    // place() comes first in the condition, so the other files are still placed after one fails.
    for (const auto &[path, size] : sizes)
        placed = place(folder.filePath(path), size) && placed;
    QFile::remove(journalPath());
    return placed;
}

bool write(Change change)
{
    // Changes that failed to be written together must still be saved together.
    for (Change &failed : failedChanges) {
        const bool isTouched =
            std::any_of(change.begin(), change.end(), [&](const auto &entry) { return failed.contains(entry.first); });
        if (!isTouched)
            continue;
        // If A and B failed and B and C are saved now, the result is one change with A, the newer
        // B, and C.
        for (auto &[path, content] : change)
            failed.insert(path, std::move(content));
        change = std::exchange(failed, {});
    }
    std::erase_if(failedChanges, [](const Change &failed) { return failed.isEmpty(); });

    OrderedMap<QString, std::optional<QByteArray>> files;
    for (const auto &[path, content] : change)
        files.insert(path, content ? std::optional(content()) : std::nullopt);
    // Needs at least one file; no caller passes an empty change.
    const auto &[path, content] = *files.begin();
    const bool written = files.size() > 1 ? writeTogether(files)
                         : content        ? writeFile(path, *content)
                                          : place(path, Removed);
    if (!written) {
        // Keeps the bytes instead of the functions, so a retry writes this state and doesn't call
        // into objects that may be gone.
        for (const auto &[path, content] : files)
            change.insert(path, content ? Content([kept = *content] { return kept; }) : Content());
        failedChanges.push_back(std::move(change));
        if (failureListener)
            failureListener();
    }
    return written;
}

bool save(const QString &path, Content content)
{
    if (openScopes > 0) {
        openChange.insert(path, std::move(content));
        return true;
    }
    Change change;
    change.insert(path, std::move(content));
    return write(std::move(change));
}

} // namespace

bool saveFile(const QString &path, std::function<QByteArray()> content)
{
    return save(path, std::move(content));
}

bool removeSavedFile(const QString &path)
{
    const bool existed = savedFileExists(path);
    save(path, {});
    return existed;
}

bool savedFileExists(const QString &path)
{
    const auto change = openChange.find(path);
    // An empty function in the open change is a removal that is still to come.
    return change == openChange.end() ? QFile::exists(path) : bool(change->second);
}

SaveAsOne::SaveAsOne()
{
    ++openScopes;
}

SaveAsOne::~SaveAsOne()
{
    finish();
}

bool SaveAsOne::finish()
{
    if (std::exchange(m_isFinished, true))
        return true;
    // The actions may save files or add further actions, so they run while the scope is still open
    // and until none are left.
    while (openScopes == 1 && !lastOfChange.empty()) {
        for (const auto &last : std::exchange(lastOfChange, {}))
            last();
    }
    if (--openScopes > 0 || openChange.isEmpty())
        return true;
    return write(std::exchange(openChange, {}));
}

void SaveAsOne::discard()
{
    openChange.clear();
}

bool SaveAsOne::isOpen()
{
    return openScopes > 0;
}

void SaveAsOne::atEnd(std::function<void()> last)
{
    if (isOpen())
        lastOfChange.push_back(std::move(last));
    else
        last();
}

bool retrySaves()
{
    // write() puts those that fail again into the emptied list.
    for (Change &change : std::exchange(failedChanges, {}))
        write(std::move(change));
    return failedChanges.empty();
}

void onFailedSave(std::function<void()> listener)
{
    failureListener = std::move(listener);
}

void finishSaves()
{
    failedChanges.clear();
    const std::optional<QByteArray> journal = readFile(journalPath());
    if (!journal)
        return;
    const QDir folder(dataDirectory());
    const Sizes sizes = parseJson<Sizes>(*journal).value_or(Sizes());
    // After a power loss, the last file may be incomplete.
    const bool isWhole = std::all_of(sizes.begin(), sizes.end(), [&](const auto &entry) {
        // A missing new file counts as already put in place by the last run.
        const QFileInfo written(newFilePath(folder.filePath(entry.first)));
        return entry.second == Removed || !written.exists() || written.size() == entry.second;
    });
    for (const auto &[path, size] : sizes) {
        if (isWhole && (size == Removed || QFile::exists(newFilePath(folder.filePath(path)))))
            place(folder.filePath(path), size);
    }
    logInfo(isWhole ? QStringLiteral("Ended the change that the last run began")
                    : QStringLiteral("The change that the last run began is incomplete and left out"));
    // Removed last: if the game ends before this, the next start goes through the journal again.
    QFile::remove(journalPath());
}

} // namespace Engine
