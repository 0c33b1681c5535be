#pragma once

#include "Engine/Json.h"
#include "Modules/Base/Event.h"

#include <QVariant>

#include <optional>
#include <vector>

namespace Vantigo::inline Tools {

// For JSON of unknown structure. Nodes are stored as text, and members keep their order.
class SimpleJsonHelpers
{
public:
    struct Range
    {
        int start = 0;
        int length = 0;
    };
    using Members = std::vector<std::pair<QString, RawJson>>;

    static Members MembersOf(const RawJson &node);                                   // for lists, the names are empty
    static std::optional<RawJson> FindNode(const RawJson &node, const QString &key); // the first match at any depth
    static QVariant GetObjectFromJsonNode(const RawJson &node);                      // a number, boolean or text
    static QString TextOf(const RawJson &node);                                      // empty for lists and objects

    // These ignore values other than texts, numbers, booleans and ranges.
    static void AddObjectToJsonArray(QList<RawJson> &array, const QVariant &value);
    static void AddObjectToJsonArray(QList<RawJson> &array, Range range) { array.append(CreateJsonRange(range)); }
    static void AddObjectToJsonObject(OrderedMap<QString, RawJson> &object, const QString &key, const QVariant &value);
    static void AddObjectToJsonObject(OrderedMap<QString, RawJson> &object, const QString &key, Range range)
    {
        object.insert(key, CreateJsonRange(range));
    }
    static RawJson CreateJsonRange(Range range); // returns {"range":[start,end]}
};

} // namespace Vantigo::inline Tools
