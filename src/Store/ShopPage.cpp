/*
 * Builds the page's widgets from the content of the ShopManager, keeps them current and scrolls to
 * a category. OnShopBuilt marks the widgets as outdated; the page then refills, at once if it is
 * active, otherwise in enabled(). fill() prepares the new widgets out of sight over several frames
 * and swaps them in within a single one. m_isFilled ties this together: scrollTo() waits for it,
 * so a category is looked up among finished widgets.
 */
#include "Store/ShopPage.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/LongestWait.h"
#include "Engine/Tween.h"
#include "Shell/GameManager.h"
#include "Store/ShopManager.h"
#include "Store/Widgets/ShopItemUI.h"

namespace Pelmora {

void ShopPage::created()
{
    connect(ShopManager::Instance(), &ShopManager::OnShopBuilt, this, [this] {
        m_isFilled = false;
        emit loadingChanged();
        if (isActiveInHierarchy())
            beginToFill();
    });
}

void ShopPage::enabled()
{
    emit opened();
    ShopManager::Instance()->PageOpened(this);
    if (!m_isFilled)
        beginToFill();
    startTask(this, updateItems());
    startTask(this, explainIfEmpty());
}

bool ShopPage::isLoading() const
{
    return ShopManager::Instance()->IsLoading();
}

Task<> ShopPage::explainIfEmpty()
{
    // The wait is limited, so the popup also appears if prices are still on their way when
    // LongestCover has passed, as the content is empty then too.
    co_await until([this] { return !isLoading(); }, LongestCover);
    if (ShopManager::Instance()->content().entries.isEmpty())
        emit GameManager::Instance()->ShowErrorPopup();
}

void ShopPage::disabled()
{
    m_scroll->setProperty("contentY", 0);
}

void ShopPage::beginToFill()
{
    // A fill under way holds a reference to the content and walks through its entries, so it has
    // to end before a new one starts.
    m_filling.stop();
    if (!isLoading())
        m_filling = startTask(this, fill());
}

// Updates the layout immediately, because an item's height depends on its children.
static void layOut(QQuickItem *item)
{
    for (QQuickItem *child : item->childItems())
        layOut(child);
    item->ensurePolished();
}

// Creates one item per frame while they are hidden, then replaces all the old ones together.
Task<> ShopPage::fill()
{
    // Left over from a fill that was stopped halfway, or the emptied parent of the last complete
    // one.
    if (m_coming)
        destroyItemNow(m_coming);
    m_coming = new QQuickItem(m_container->parentItem());
    m_coming->setVisible(false);
    m_coming->setSize(m_container->size());
    QList<QPointer<ShopItemUI>> items;
    co_await nextFrame(); // creating the page already used up this frame

    const ShopContent &content = ShopManager::Instance()->content(); // if it changes, this task is restarted
    if (!content.banner.mainBannerLocKey.isEmpty())
        createItem(QStringLiteral("Store/ShopMainBanner"), m_coming,
                   {{"titleKey", content.banner.mainBannerLocKey}, {"picture", content.banner.mainBannerSpriteName}});
    QQuickItem *packs = nullptr;
    // Runs at the first entry that belongs in the packs, so the holder takes that entry's place
    // among the other items.
    const auto addPacksHolder = [&] {
        using Header = ShopContent::PacksHeader;
        if (content.packsHeader == Header::FirstPurchase)
            createItem(QStringLiteral("Store/FirstPurchaseHeader"), m_coming);
        else if (content.packsHeader == Header::Sale)
            createItem(QStringLiteral("Store/SaleHeader"), m_coming);
        packs = createItem(QStringLiteral("Store/PacksHolder"), m_coming);
        createItem(QStringLiteral("Store/FreePackItem"), packs);
    };
    for (const ShopEntry &entry : content.entries) {
        co_await nextFrame();
        if (entry.isInPacks() && !packs)
            addPacksHolder();
        auto *item = createView<ShopItemUI>(entry.widget, entry.isInPacks() ? packs : m_coming.data());
        if (!item)
            continue;
        item->Setup(entry);
        items.append(item);
    }
    // With packs announced but none among the entries, the holder is still needed for the free
    // pack.
    if (content.hasPacks && !packs)
        addPacksHolder();

    // No co_await from here on, so no frame shows the page empty or half swapped. Until now
    // updateItems() went on with the old widgets.
    for (QQuickItem *child : m_container->childItems())
        destroyItemNow(child);
    for (QQuickItem *child : m_coming->childItems()) {
        child->setParent(m_container);
        child->setParentItem(m_container);
    }
    layOut(m_container); // if the list were shorter for a moment, it would scroll up
    m_items = items;
    m_isFilled = true;
}

Task<> ShopPage::updateItems()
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
    startTask(this, scrollTo(name));
}

Task<> ShopPage::scrollTo(QString name)
{
    co_await nextFrame();
    co_await until([this] { return m_isFilled; });
    layOut(m_container);
    const QQuickItem *target = nullptr;
    for (const QQuickItem *child : m_container->childItems()) {
        if (child->objectName() == name)
            target = child;
    }
    if (!target) {
        DebugUtils::Log(QStringLiteral("Category does not exist! Opening shop at the top."), QStringLiteral("SHOP"));
        co_return;
    }
    // With 3000 of content in a view 800 high, the furthest position is 2200, so a target at 2500
    // stops there. Content shorter than the view gives 0.
    const double lowest = std::max(0.0, m_scroll->property("contentHeight").toDouble() - m_scroll->height());
    propertyTo(m_scroll, "contentY", std::min(target->y(), lowest), 0.5).ease(Ease::OutCubic);
}

} // namespace Pelmora
