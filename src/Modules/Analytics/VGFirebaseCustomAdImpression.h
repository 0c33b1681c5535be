#pragma once

#include "Modules/Analytics/VGFireBase.h"

namespace Vantigo::inline Analytics {

// Reports every ad that was seen a second time, under a name of its own: Firebase takes the first one into its reports
// of revenue, and campaigns are steered by this one.
class VGFirebaseCustomAdImpression : public QObject, public VGSingleton<VGFirebaseCustomAdImpression>
{
public:
    VGFirebaseCustomAdImpression()
    {
        VGFireBase::Instance().OnAdImpressionSent.add(this, [](const QString &format, const VGAdInfo &ad) {
            VGFireBase::LogAdImpression(QStringLiteral("custom_ad_impression"), format, ad);
            VGFireBase::Instance().Log(QStringLiteral("Custom Ad Impression event sent : ") + format);
        });
    }
};

} // namespace Vantigo::inline Analytics
