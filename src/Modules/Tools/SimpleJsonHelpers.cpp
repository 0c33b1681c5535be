/*
 * Reads and builds JSON that is held as raw text, and tells lists, objects and texts apart by the
 * first character. Reading parses one level at a time, so nested values stay text until the search
 * reaches them. A leading space would therefore hide a list or object.
 */
#include "Modules/Tools/SimpleJsonHelpers.h"

namespace Vantigo::inline Tools {

namespace {

std::optional<RawJson> toNode(const QVariant &value)
{
    // Other types, such as a 64-bit integer or a list, give nothing, and the functions that add
    // values then leave their target unchanged.
    switch (value.typeId()) {
    case QMetaType::Bool:
    case QMetaType::Int:
    case QMetaType::Double:
    case QMetaType::QString:
        return RawJson{toJson(value)};
    default:
        return {};
    }
}

} // namespace

SimpleJsonHelpers::Members SimpleJsonHelpers::MembersOf(const RawJson &node)
{
    Members members;
    if (node.text.startsWith('[')) {
        for (const RawJson &item : parseJson<QList<RawJson>>(node.text).value_or(QList<RawJson>()))
            members.emplace_back(QString(), item);
    } else if (node.text.startsWith('{')) {
        for (const auto &[key, value] :
             parseJson<OrderedMap<QString, RawJson>>(node.text).value_or(OrderedMap<QString, RawJson>()))
            members.emplace_back(key, value);
    }
    return members;
}

std::optional<RawJson> SimpleJsonHelpers::FindNode(const RawJson &node, const QString &key)
{
    const Members members = MembersOf(node);
    // Direct members win over deeper ones. Items of a list have empty names, so the check for an
    // object keeps an empty key from matching them.
    for (const auto &[name, value] : members) {
        if (name == key && node.text.startsWith('{'))
            return value;
    }
    for (const auto &[name, value] : members) {
        const std::optional<RawJson> found = FindNode(value, key);
        // A nested null doesn't end the search: "a" in {"b":{"a":null},"c":{"a":1}} gives 1. A
        // null that is a direct member of the starting node is returned.
        if (found && found->text != "null")
            return found;
    }
    return {};
}

QVariant SimpleJsonHelpers::GetObjectFromJsonNode(const RawJson &node)
{
    if (node.text.isEmpty())
        return {};
    if (node.text == "true" || node.text == "false")
        return node.text == "true";
    // A quoted "12" still has its quotes here, so it isn't taken for a number and stays a text.
    bool isNumber = false;
    const double number = node.text.toDouble(&isNumber);
    return isNumber ? QVariant(number) : QVariant(TextOf(node));
}

QString SimpleJsonHelpers::TextOf(const RawJson &node)
{
    if (node.text.startsWith('"'))
        return parseJson<QString>(node.text).value_or(QString());
    if (node.text.startsWith('[') || node.text.startsWith('{'))
        return QStringLiteral("");
    return QString::fromUtf8(node.text);
}

void SimpleJsonHelpers::AddObjectToJsonArray(QList<RawJson> &array, const QVariant &value)
{
    if (const std::optional<RawJson> node = toNode(value))
        array.append(*node);
}

void SimpleJsonHelpers::AddObjectToJsonObject(OrderedMap<QString, RawJson> &object, const QString &key,
                                              const QVariant &value)
{
    if (const std::optional<RawJson> node = toNode(value))
        object.insert(key, *node);
}

RawJson SimpleJsonHelpers::CreateJsonRange(Range range)
{
    // The end is exclusive: start 3 and length 4 give [3,7].
    return {
        toJson(OrderedMap<QString, QList<int>>{{QStringLiteral("range"), {range.start, range.start + range.length}}})};
}

} // namespace Vantigo::inline Tools
