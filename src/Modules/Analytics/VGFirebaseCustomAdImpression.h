#pragma once

#include "Modules/Analytics/VGFireBase.h"

namespace Vantigo::inline Analytics {

// Reports every ad impression a second time, under another name: Firebase uses the first event for its revenue reports,
// and advertising campaigns are optimised with this one.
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
