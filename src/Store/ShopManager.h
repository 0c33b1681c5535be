#pragma once

#include "Core/Popups/UIElements.h"
#include "Engine/Service.h"
#include "Store/Sale/HardCurrencySaleManager.h"
#include "Store/ShopContent.h"

#include <QPointer>

namespace Pelmora {

class ShopPage;

// The shop. It says what there is to buy; `ShopPage` shows it.
class ShopManager : public QObject, public Service<ShopManager>
{
    Q_OBJECT

public:
    explicit ShopManager(QObject *parent = nullptr);

    void Initialize(); // prices are known; comes again when the first time there were none

    // A feature adds what it sells, before the shop is built.
    QList<AddedShopItem> added;

    void BuildShop();
    void RefreshShop(); // something has changed that the shop depends on
    const ShopContent &content() const { return m_content; }

    // From anywhere, above whatever is open: closed again, it leaves the player there. Only from the menu itself it
    // opens as its tab. Scrolled to a category, such as "PacksHolder", as soon as the page has it.
    void OpenShop(const QString &categoryName = {});
    void CloseShop(); // a page that the player saw has gone
    bool IsShopOpen() const;
    bool MayOpen() const; // else the player was told why
    void PageOpened(ShopPage *page);

    bool ContainsProduct(const QString &productId) const; // whether something in the shop gives it
    bool HasActiveBonusItems() const;
    int GemBonus() const; // percent more gems that the packs hold now

    Pelmora::HardCurrencySaleManager HardCurrencySaleManager;

signals:
    void OnShopOpened();
    void OnShopClosed();
    void OnShopBuilt();

private:
    ShopPage *page() const; // the one that the player sees, if there is one
    Task<> openOnTop();
    void markBestValue();
    void followEvents();
    void countPurchase(const QString &realMoneyPurchaseId);
    void showInterstitial(bool isOn, const QString &placement);

    ShopContent m_content;
    QStringList m_runningEvents; // that sell a bundle
    UIElements m_screens;
    bool isInitialized = false;
    QString m_aim;                     // the category to scroll to when the page is there
    QList<QPointer<ShopPage>> m_pages; // that are open, the last on top
    TaskHandle m_coming;
};

} // namespace Pelmora
