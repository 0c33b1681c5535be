#include "SaveData/Cloud/CloudSets.h"

#include "SaveData/Cloud/CloudPayments.h"
#include "SaveData/MainDataHandler.h"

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

} // namespace

QString cloudKey(const QString &saveKey, const DateTime &version)
{
    return nameOf(version) + saveKey;
}

Platform::CloudItems wholeSet(const Platform::CloudItems &stored)
{
    const QString name = nameOf(MainDataHandler::ReadCloudSync(stored).version);
    Platform::CloudItems whole, withoutSet;
    for (const auto &[key, text] : stored) {
        if (key.startsWith(name))
            whole.insert(key.mid(name.size()), text);
        else if (!isInSet(key) && !isPaymentItem(key))
            withoutSet.insert(key, text);
    }
    if (whole.isEmpty())
        return withoutSet;
    whole.insert(MainDataHandler::CloudSyncKey, stored.value(MainDataHandler::CloudSyncKey));
    return whole;
}

QStringList replacedKeys(const QStringList &cloudKeys, const DateTime &version)
{
    const QString newest = nameOf(version);
    QStringList replaced;
    for (const QString &key : cloudKeys) {
        if (isPaymentItem(key))
            continue;
        if (isInSet(key) ? key.left(NameLength) < newest : key != MainDataHandler::CloudSyncKey)
            replaced.append(key);
    }
    return replaced;
}

} // namespace Pelmora
