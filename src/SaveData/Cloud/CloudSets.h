#pragma once

#include "SaveData/MainDataHandler.h"

#include <QStringList>

#include <optional>

// How progress is stored in the cloud: in items that are never overwritten, and a mark, `cloud_sync`, which is written
// last and lists the current items. Readers therefore always get a consistent state, even if an upload was interrupted
// or two phones upload at once. An upload adds only items that the cloud doesn't have: for a long history, only its
// end.
namespace Pelmora {

// Describes the progress in the cloud. Devices remember only the CloudSync part.
struct CloudMark : CloudSync
{
    OrderedMap<QString, QStringList> places; // where the text of each save key is stored
    QStringList replaced;                    // items of the previous version that are no longer used

    template<typename Visitor>
    void visitFields(Visitor &&visit)
    {
        CloudSync::visitFields(visit);
        visit("places", places);
        visit("replaced", replaced);
    }
};
CloudMark readMark(const Platform::CloudItems &stored);
QByteArray markItem(const CloudMark &mark);

// Returns the items of these texts that the cloud doesn't have yet, and lists all items in `mark`.
Platform::CloudItems newItems(const SaveTexts &texts, const CloudMark &there, CloudMark &mark);

// Returns the current text of each save key, and the mark itself. Empty if an item is missing. Without a mark (uploads
// of older versions), returns everything.
std::optional<SaveTexts> wholeSet(const Platform::CloudItems &stored);

// Returns the items that can be removed after an upload: unused ones among `cloudKeys`, and those that `before`
// replaced. Items that `now` replaces are kept, because another phone may be reading them. Newer items are kept too:
// they may belong to an upload in progress.
QStringList replacedKeys(const QStringList &cloudKeys, const CloudMark &before, const CloudMark &now);

} // namespace Pelmora
