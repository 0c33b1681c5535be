/*
 * Compares dotted version texts part by part as numbers, and uses this to pick the latest from a
 * list.
 */
#include "Modules/Tools/VersionUtils.h"

#include "Engine/Log.h"
#include "Modules/Tools/Conversions.h"

namespace Vantigo::inline Tools {

CompareVersionResult VersionUtils::CompareVersions(const QString &first, const QString &second)
{
    const QStringList firstParts = first.split(u'.');
    const QStringList secondParts = second.split(u'.');
    // The first differing part decides: for "1.10.2" and "1.9.5", 10 beats 9, so the last parts
    // don't matter. Identical texts skip the loop and are equal without a warning, even if they
    // aren't numeric.
    for (qsizetype i = 0; first != second && i < std::min(firstParts.size(), secondParts.size()); ++i) {
        const std::optional<int> left = toInt(firstParts[i]);
        const std::optional<int> right = toInt(secondParts[i]);
        if (!left || !right) {
            logWarning(QStringLiteral("Error while comparing versions: \"%1\" and \"%2\"").arg(first, second));
            return CompareVersionResult::Equal;
        }
        if (*left != *right)
            return *left > *right ? CompareVersionResult::FirstIsGreater : CompareVersionResult::SecondIsGreater;
    }
    return CompareVersionResult::Equal;
}

QString VersionUtils::GetLatest(const QStringList &versions)
{
    // An empty list gives an empty text. On a tie the earlier entry stays.
    QString latest = versions.value(0);
    for (const QString &version : versions) {
        if (CompareVersions(latest, version) == CompareVersionResult::SecondIsGreater)
            latest = version;
    }
    return latest;
}

} // namespace Vantigo::inline Tools
