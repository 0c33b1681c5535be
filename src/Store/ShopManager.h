#pragma once

#include "Core/Popups/UIElements.h"
#include "Engine/Service.h"
#include "Store/Sale/HardCurrencySaleManager.h"
#include "Store/ShopContent.h"

#include <QPointer>

namespace Pelmora {

class ShopPage;

// The shop. This class provides its content; `ShopPage` shows it.
class ShopManager : public QObject, public Service<ShopManager>
{
    Q_OBJECT

public:
    explicit ShopManager(QObject *parent = nullptr);

    void Initialize(); // call it when prices are known, and again if there were none the first time

    // Items that features sell. Add them before the shop is built.
    QList<AddedShopItem> added;

    void BuildShop();
    void RefreshShop(); // call it when anything that the shop depends on has changed
    const ShopContent &content() const { return m_content; }
    bool IsLoading() const; // empty only because the prices haven't arrived yet

    // Can be called from any screen. The shop opens on top, and closing it returns the player to that screen. In the
    // menu, it opens as a tab instead. Scrolls to a category, such as "PacksHolder", as soon as the page has it.
    void OpenShop(const QString &categoryName = {});
    void CloseShop(); // call it when a shop page was closed
    bool IsShopOpen() const;
    bool MayOpen() const; // if not, also tells the player why
    void PageOpened(ShopPage *page);

    bool ContainsProduct(const QString &productId) const; // whether any item in the shop grants it
    bool HasActiveBonusItems() const;
    int GemBonus() const; // extra gems in the packs, in percent

    Pelmora::HardCurrencySaleManager HardCurrencySaleManager;

signals:
    void OnShopOpened();
    void OnShopClosed();
    void OnShopBuilt();

private:
    ShopPage *page() const; // the one that the player sees, or null
    Task<> openOnTop();
    void followEvents();
    void countPurchase(const QString &realMoneyPurchaseId);
    void showInterstitial(bool isOn, const QString &placement);

    ShopContent m_content;
    QStringList m_runningEvents; // events that sell a bundle
    UIElements m_screens;
    bool isInitialized = false;
    bool m_hasPrices = false;
    QString m_aim;                     // the category to scroll to once the page is open
    QList<QPointer<ShopPage>> m_pages; // open pages, the topmost last
    TaskHandle m_coming;
};

} // namespace Pelmora
