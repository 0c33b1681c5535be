#include "Store/ShopPage.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Tween.h"
#include "Store/ShopManager.h"
#include "Store/Widgets/ShopItemUI.h"

namespace Pelmora {

void ShopPage::created()
{
    connect(ShopManager::Instance(), &ShopManager::OnShopBuilt, this, &ShopPage::fill);
    fill();
}

void ShopPage::enabled()
{
    emit opened();
    ShopManager::Instance()->PageOpened(this);
    startTask(this, keepUpToDate());
}

void ShopPage::disabled()
{
    m_scroll->setProperty("contentY", 0);
}

void ShopPage::fill()
{
    for (QQuickItem *child : m_container->childItems())
        destroyItemNow(child);
    m_items.clear();

    const ShopContent &content = ShopManager::Instance()->content();
    if (!content.banner.mainBannerLocKey.isEmpty())
        createItem(QStringLiteral("Store/ShopMainBanner"), m_container,
                   {{"titleKey", content.banner.mainBannerLocKey}, {"picture", content.banner.mainBannerSpriteName}});
    QQuickItem *packs = nullptr;
    const auto addPacksHolder = [&] {
        using Header = ShopContent::PacksHeader;
        if (content.packsHeader == Header::FirstPurchase)
            createItem(QStringLiteral("Store/FirstPurchaseHeader"), m_container);
        else if (content.packsHeader == Header::Sale)
            createItem(QStringLiteral("Store/SaleHeader"), m_container);
        packs = createItem(QStringLiteral("Store/PacksHolder"), m_container);
        createItem(QStringLiteral("Store/FreePackItem"), packs);
    };
    for (const ShopEntry &entry : content.entries) {
        if (entry.isInPacks() && !packs)
            addPacksHolder();
        auto *item = createView<ShopItemUI>(entry.widget, entry.isInPacks() ? packs : m_container);
        if (!item)
            continue;
        item->Setup(entry);
        m_items.append(item);
    }
    if (content.hasPacks && !packs)
        addPacksHolder();
}

Task<> ShopPage::keepUpToDate()
{
    for (;;) {
        for (const QPointer<ShopItemUI> &item : std::as_const(m_items)) {
            if (item)
                item->Update();
        }
        co_await seconds(1);
    }
}

void ShopPage::ScrollToTargetCategory(const QString &name)
{
    emit opened();
    startTask(this, scrollTo(name));
}

Task<> ShopPage::scrollTo(QString name)
{
    co_await nextFrame();
    for (QQuickItem *child : m_container->childItems())
        child->ensurePolished();
    m_container->ensurePolished(); // all stand in their places
    const QQuickItem *target = nullptr;
    for (const QQuickItem *child : m_container->childItems()) {
        if (child->objectName() == name)
            target = child;
    }
    if (!target) {
        DebugUtils::Log(QStringLiteral("Category does not exist! Opening shop at the top."), QStringLiteral("SHOP"));
        co_return;
    }
    const double lowest = std::max(0.0, m_scroll->property("contentHeight").toDouble() - m_scroll->height());
    propertyTo(m_scroll, "contentY", std::min(target->y(), lowest), 0.5).ease(Ease::OutCubic);
}

} // namespace Pelmora
