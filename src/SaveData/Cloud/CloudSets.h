#pragma once

#include "SaveData/MainDataHandler.h"

#include <QStringList>

#include <optional>

// How the progress lies in the cloud: in items that nobody overwrites, and a mark, `cloud_sync`, which is written last
// and lists those that count. So a reader finds all from one moment, wherever an upload was cut, and two phones that
// upload at once do not mix. An upload adds only what the cloud lacks: of a long history, that is its end.
namespace Pelmora {

// What the cloud says of itself. A device remembers only the first part.
struct CloudMark : CloudSync
{
    OrderedMap<QString, QStringList> places; // where the text of each save key lies
    QStringList replaced;                    // what counted in the version before, and doesn't now

    template<typename Visitor>
    void visitFields(Visitor &&visit)
    {
        CloudSync::visitFields(visit);
        visit("places", places);
        visit("replaced", replaced);
    }
};
CloudMark readMark(const Platform::CloudItems &stored);

// The items for these texts, by save key, that the cloud has not got yet. `mark` then lists all.
Platform::CloudItems newItems(const SaveTexts &texts, const CloudMark &there, CloudMark &mark);

// What the mark says counts, by save key, with the mark itself; nothing when not all of it is there. From before there
// were marks: all that is there.
std::optional<SaveTexts> wholeSet(const Platform::CloudItems &stored);

// What can be removed after an upload, of these keys in the cloud and what `before` had replaced. Not yet what `now`
// replaces: another phone may have begun with that. Nor what is newer: it may belong to an upload that still goes on.
QStringList replacedKeys(const QStringList &cloudKeys, const CloudMark &before, const CloudMark &now);

} // namespace Pelmora
