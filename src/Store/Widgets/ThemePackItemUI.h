#pragma once

#include "Core/Core.h"
#include "Store/Widgets/ShopItemUI.h"
#include "Themes/ThemesData.h"

namespace Pelmora {

// Sells pieces of the pictures that can't be collected in levels, for an ad, gems or tokens.
class ThemePackItemUI : public ShopItemUI
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool adReady MEMBER m_adReady NOTIFY changed)
    Q_PROPERTY(QString adWait READ adWait NOTIFY updated)
    Q_PROPERTY(QVariantList packs READ packs NOTIFY changed) // {draws, pieces, currency, price}
    Q_PROPERTY(bool busy MEMBER m_busy NOTIFY changed)

public:
    using ShopItemUI::ShopItemUI;

    Q_INVOKABLE void GetThemePieceWithAds();
    Q_INVOKABLE void buyPack(int place); // index in `packs`
    void Update() override;

protected:
    void shown() override;

private:
    void CheckRewardedAdsAvailable();
    static QString adWait();
    static QVariantList packs();
    void setBusy(bool busy);

    bool m_adReady = false;
    bool m_busy = false;
};

} // namespace Pelmora
