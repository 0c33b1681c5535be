/*
 * Determines the store of this build and turns remote texts into ad units. The pattern in
 * fromRemote checks the whole text first, so the later look-ups of type and platform always find
 * an entry.
 */
#include "Modules/Monetization/VGAdUnit.h"

#include "Engine/Log.h"
#include "Modules/Core/VGMainSettings.h"

#include <QRegularExpression>

namespace Vantigo::inline Monetization {

namespace {

// As a timeout, this means no limit. As a priority, it is lower than any readable one, since those
// are 0 or more.
constexpr int Unreadable = -1;

// The pattern lets only digits through, so this fails just for numbers beyond int, such as
// 2147483648.
int ParseInt(const QString &field, const QString &unit)
{
    bool isNumber = false;
    const int number = field.toInt(&isNumber);
    if (isNumber)
        return number;
    logWarning(QStringLiteral("Failed to parse value for ad unit %1. Error: %2 is too large").arg(unit, field));
    return Unreadable;
}

} // namespace

VGPlatform currentStore()
{
    if (CurrentPlatform::Is(Platform::IOS))
        return VGPlatform::IOS;
    return VGMainSettings::settings()->AmazonStoreSetup ? VGPlatform::Amazon : VGPlatform::Android;
}

std::optional<VGAdUnit> VGAdUnit::fromRemote(QString text)
{
    static const QRegularExpression form(
        QStringLiteral("^(INT|BN|RV|MREC|APPOPEN):([0-9]+):(ANDROID|IOS|AMAZON):([^:]+)(?::([0-9]+))?$"),
        QRegularExpression::CaseInsensitiveOption);
    // The index is cast to VGAdType, so the order must follow that enum, not the pattern: "RV" is
    // at 1, which is Rewarded. The platforms below follow VGPlatform in the same way.
    static const QStringList types{"INT", "RV", "BN", "MREC", "APPOPEN"};
    static const QStringList platforms{"IOS", "ANDROID", "AMAZON"};
    const QRegularExpressionMatch match = form.match(text.remove(u' '));
    if (!match.hasMatch())
        return {};
    VGAdUnit unit;
    unit.unitId = match.captured(4);
    unit.adType = VGAdType(types.indexOf(match.captured(1).toUpper()));
    unit.platform = VGPlatform(platforms.indexOf(match.captured(3).toUpper()));
    unit.prio = ParseInt(match.captured(2), text);
    // Without the optional last part, the last captured index is 4 and the timeout keeps its
    // default of -1.
    if (match.lastCapturedIndex() == 5)
        unit.timeout = ParseInt(match.captured(5), text);
    return unit;
}

} // namespace Vantigo::inline Monetization
