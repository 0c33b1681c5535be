#pragma once

#include "Modules/Base/VGModuleAbstract.h"
#include "Modules/IAP/VGIAP.h"

namespace Vantigo::inline IAP {

struct VGIAPSettings : VGModuleSettingsAbstract<VGIAPSettings>
{
    QList<VGIAPProduct> Products;
    MODULE_SETTINGS(Products)
};

// The parent of all purchase modules; its providers talk to the stores. Starts when the player's consent is known. Use
// it through VGIAP.
class VGIAPManager : public VGModuleAbstract<VGIAPManager, VGIAPCallbacks, VGIAPSettings>
{
public:
    VGModule *Parent() const override;
    QString EventName() const override { return QStringLiteral("IAP"); }
    QString RemoteConfigKey() const override { return QStringLiteral("VGIAP"); }

    void BuyProduct(const QString &id);
    void Restore();

    // Set by the providers, with data from their store. The first entry for a product stays.
    void AddProductInfo(const VGProductInfo &info);
    void AddSubscriptionInfo(const VGSubscriptionInfo &info);
    std::optional<VGProductInfo> GetProductInfo(const QString &id) const;
    std::optional<VGSubscriptionInfo> GetSubscriptionInfo(const QString &id) const;

    // The last purchase of a product. Saved without its payload.
    static void StorePurchaseInfo(const QString &productId, const VGIAPPurchaseInfo &info);
    static VGIAPPurchaseInfo GetPurchaseInfo(const QString &productId);

protected:
    void InitializeCallbacks() override;
    void OnAwake() override;
    void InitializeModule() override { InitializationComplete(true); }

private:
    OrderedMap<QString, VGProductInfo> m_products;
    OrderedMap<QString, VGSubscriptionInfo> m_subscriptions;
};

} // namespace Vantigo::inline IAP
