#include "SaveData/Cloud/CloudSets.h"

#include "Engine/Json.h"
#include "SaveData/Cloud/CloudPayments.h"

#include <QCryptographicHash>
#include <QSet>

#include <algorithm>

namespace Pelmora {

namespace {

constexpr QLatin1String Set{"set_"};
constexpr qsizetype NameLength = 4 + 16 + 1;

QString nameOf(const DateTime &version)
{
    return QStringLiteral("%1%2_").arg(Set).arg(version.instant(), 16, 16, QLatin1Char('0'));
}

bool isInSet(const QString &cloudKey)
{
    return cloudKey.startsWith(Set) && cloudKey.size() > NameLength;
}

// Splits a long text at places that depend on its content, so that an insertion changes only the part around it.
QList<QByteArray> partsOf(const QByteArray &text)
{
    constexpr qsizetype Shortest = 4'000, Looked = 12;
    constexpr uint OneOf = 128; // splits at one in 128 commas on average
    QList<QByteArray> parts;
    qsizetype begin = 0;
    for (qsizetype comma = text.indexOf(',', Shortest); comma >= 0 && comma + Looked < text.size();) {
        uint sum = 0;
        for (qsizetype i = comma + 1; i <= comma + Looked; ++i)
            sum = sum * 31 + uchar(text[i]);
        const bool isCut = (sum ^ (sum >> 16)) % OneOf == 0;
        if (isCut) {
            parts.append(text.mid(begin, comma - begin));
            begin = comma;
        }
        comma = text.indexOf(',', isCut ? comma + Shortest : comma + 1);
    }
    parts.append(text.mid(begin));
    return parts;
}

QString fingerprint(const QByteArray &part)
{
    constexpr qsizetype Length = 12;
    return QString::fromLatin1(QCryptographicHash::hash(part, QCryptographicHash::Sha1).toHex().left(Length));
}

QByteArray packed(const QByteArray &part)
{
    return toJson(QString::fromLatin1(qCompress(part).toBase64()));
}

QByteArray unpacked(const QByteArray &item)
{
    return qUncompress(QByteArray::fromBase64(parseJson<QString>(item).value_or(QString()).toLatin1()));
}

// Empty if a part is missing.
QByteArray textAt(const QStringList &places, const Platform::CloudItems &stored)
{
    if (places.size() == 1)
        return stored.value(Set + places.first());
    QByteArray text;
    for (const QString &place : places) {
        const QByteArray part = unpacked(stored.value(Set + place));
        if (part.isEmpty())
            return {};
        text += part;
    }
    return text;
}

// For uploads from before the mark listed places.
SaveTexts textsOfVersion(const Platform::CloudItems &stored, const DateTime &version)
{
    const QString name = nameOf(version);
    SaveTexts whole, withoutSet;
    for (const auto &[key, text] : stored) {
        if (key.startsWith(name))
            whole.insert(key.mid(name.size()), text);
        else if (!isInSet(key) && !isPaymentItem(key))
            withoutSet.insert(key, text);
    }
    return whole.isEmpty() ? withoutSet : whole;
}

QSet<QString> placesOf(const CloudMark &mark)
{
    QSet<QString> all;
    for (const auto &[key, places] : mark.places)
        all.unite(QSet<QString>(places.begin(), places.end()));
    return all;
}

} // namespace

// Earlier versions of the game expect the mark itself, and would find no items for it: they would replace the player's
// progress with an empty one. They can't read a list, and keep what they have.
QByteArray markItem(const CloudMark &mark)
{
    return toJson(QList<CloudMark>{mark});
}

CloudMark readMark(const Platform::CloudItems &stored)
{
    const QByteArray item = stored.value(MainDataHandler::CloudSyncKey);
    const auto marks = parseJson<QList<CloudMark>>(item);
    return marks ? marks->value(0) : parseJson<CloudMark>(item).value_or(CloudMark());
}

Platform::CloudItems newItems(const SaveTexts &texts, const CloudMark &there, CloudMark &mark)
{
    const QString version = nameOf(mark.version).mid(Set.size());
    Platform::CloudItems items;
    for (const auto &[key, text] : texts) {
        const QList<QByteArray> parts = partsOf(text);
        const QStringList known = there.places.value(key);
        QStringList &places = mark.places[key];
        for (const QByteArray &part : parts) {
            const QString print = (parts.size() > 1 ? u'p' : u'w') + fingerprint(part); // p = part, w = whole text
            const auto same = std::ranges::find_if(known, [&](const QString &place) { return place.endsWith(print); });
            if (same != known.end()) {
                places.append(*same);
                continue;
            }
            places.append(version + print); // identical texts share one item
            items.insert(Set + places.last(), parts.size() > 1 ? packed(part) : part);
        }
    }
    mark.replaced = (placesOf(there) - placesOf(mark)).values();
    return items;
}

std::optional<SaveTexts> wholeSet(const Platform::CloudItems &stored)
{
    const CloudMark mark = readMark(stored);
    SaveTexts whole;
    if (mark.places.isEmpty())
        whole = textsOfVersion(stored, mark.version);
    for (const auto &[key, places] : mark.places) {
        const QByteArray text = textAt(places, stored);
        if (text.isEmpty())
            return {};
        whole.insert(key, text);
    }
    if (stored.contains(MainDataHandler::CloudSyncKey))
        whole.insert(MainDataHandler::CloudSyncKey, toJson<CloudSync>(mark));
    return whole;
}

QStringList replacedKeys(const QStringList &cloudKeys, const CloudMark &before, const CloudMark &now)
{
    const QSet<QString> listed = placesOf(before) + placesOf(now);
    const QString oldest = nameOf(before.version);
    QSet<QString> replaced;
    for (const QString &key : cloudKeys) {
        const bool isOther = key == MainDataHandler::CloudSyncKey || isPaymentItem(key);
        const bool isOld = isInSet(key) ? key.left(NameLength) < oldest : !isOther;
        if (isOld && !listed.contains(key.mid(Set.size())))
            replaced.insert(key);
    }
    for (const QString &place : before.replaced) {
        if (!listed.contains(place))
            replaced.insert(Set + place);
    }
    return replaced.values();
}

} // namespace Pelmora
