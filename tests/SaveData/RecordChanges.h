/*
 * Flattens two JSON documents into maps from dotted names to compact JSON text, then compares the
 * maps and joins the differences into one string, so that a test can check a whole step with a
 * single comparison.
 */
#pragma once

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QMap>
#include <QStringList>

// What a step changed in a save file, as "member.member=value", sorted by name. Removed members have the value "gone".
namespace RecordChanges {

// Recurses into objects but keeps an empty one as a value, so {"a":{"b":1},"c":{}} gives a.b with
// 1 and c with {}.
inline void flatten(const QString &name, const QJsonValue &value, QMap<QString, QString> &members)
{
    if (value.isObject() && !value.toObject().isEmpty()) {
        const QJsonObject object = value.toObject();
        for (auto member = object.begin(); member != object.end(); ++member)
            flatten(name.isEmpty() ? member.key() : name + '.' + member.key(), member.value(), members);
    } else {
        // A QJsonDocument can't hold a bare value, so it is wrapped in an array and the two
        // brackets are cut off again: ["x"] becomes "x", quotes included.
        const QByteArray text = QJsonDocument(QJsonArray{value}).toJson(QJsonDocument::Compact);
        members[name] = QString::fromUtf8(text.mid(1, text.size() - 2));
    }
}

inline std::string between(const QByteArray &before, const QByteArray &after)
{
    QMap<QString, QString> old, members;
    flatten({}, QJsonDocument::fromJson(before).object(), old);
    flatten({}, QJsonDocument::fromJson(after).object(), members);
    QStringList changes;
    for (auto member = members.begin(); member != members.end(); ++member) {
        if (!old.contains(member.key()) || old[member.key()] != member.value())
            changes.append(member.key() + '=' + member.value());
    }
    for (auto member = old.begin(); member != old.end(); ++member) {
        // Going from {"a":{}} to {"a":{"b":1}}, the first name at or after "a." is a.b, so only
        // a.b=1 is reported.
        const auto inside = members.lowerBound(member.key() + '.'); // an empty map isn't "gone" if it now has entries
        if (!members.contains(member.key()) &&
            (inside == members.end() || !inside.key().startsWith(member.key() + '.')))
            changes.append(member.key() + "=gone");
    }
    return changes.join(' ').toStdString();
}

} // namespace RecordChanges
