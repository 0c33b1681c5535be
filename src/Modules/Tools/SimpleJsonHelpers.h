#pragma once

#include "Engine/Json.h"
#include "Modules/Base/Event.h"

#include <QVariant>

#include <optional>
#include <vector>

namespace Vantigo::inline Tools {

// JSON whose shape is not known: nodes are pieces of text that keep their order.
class SimpleJsonHelpers
{
public:
    struct Range
    {
        int start = 0;
        int length = 0;
    };
    using Members = std::vector<std::pair<QString, RawJson>>;

    static Members MembersOf(const RawJson &node); // of an object, or a list without names
    static std::optional<RawJson> FindNode(const RawJson &node, const QString &key); // the first at any depth
    static QVariant GetObjectFromJsonNode(const RawJson &node);                      // a number, a boolean or a text
    static QString TextOf(const RawJson &node);                                      // of a list or an object: empty

    // Values of other types than text, number, boolean and range are left out.
    static void AddObjectToJsonArray(QList<RawJson> &array, const QVariant &value);
    static void AddObjectToJsonArray(QList<RawJson> &array, Range range) { array.append(CreateJsonRange(range)); }
    static void AddObjectToJsonObject(OrderedMap<QString, RawJson> &object, const QString &key, const QVariant &value);
    static void AddObjectToJsonObject(OrderedMap<QString, RawJson> &object, const QString &key, Range range)
    {
        object.insert(key, CreateJsonRange(range));
    }
    static RawJson CreateJsonRange(Range range); // {"range":[start,end]}
};

} // namespace Vantigo::inline Tools
