#pragma once

#include "Core/Core.h"
#include "Engine/View.h"
#include "Platform/Local/LocalScreen.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// On a desktop, the game itself shows what a phone would: test ads over everything, and a note when something was
// copied. Created once, on the topmost layer, if the local services are in use.
class LocalScreenView : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool adShown READ isAdShown NOTIFY adChanged)
    Q_PROPERTY(bool rewarded READ isRewarded NOTIFY adChanged)
    Q_PROPERTY(double seconds READ adSeconds NOTIFY adChanged)
    Q_PROPERTY(QQuickItem *banner MEMBER m_banner)
    Q_PROPERTY(double emptyFoot READ emptyFoot NOTIFY footChanged)

public:
    using View::View;

    bool isAdShown() const { return m_ad.has_value(); }
    bool isRewarded() const { return m_ad && m_ad->format == Platform::AdFormat::Rewarded; }
    double adSeconds() const { return m_ad ? m_ad->seconds : 0; }
    double emptyFoot() const; // height of the space reserved for a banner that isn't shown
    Q_INVOKABLE void closeAd();

signals:
    void adChanged();
    void footChanged();
    void noted(const QString &message, const QString &icon);

protected:
    void created() override;
    void destroyed() override;

private:
    void showAd(const Platform::Local::TestAd &ad);
    void endAd();
    void showBanner(bool isShown);
    void keepRoomForBanner();

    QQuickItem *m_banner = nullptr;
    std::optional<Platform::Local::TestAd> m_ad;
    bool m_hasBanner = false;
};

} // namespace Pelmora
