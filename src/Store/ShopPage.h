#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

class ShopItemUI;

// Shows the content of the ShopManager. Its widgets are kept while the page is hidden, and replaced when the shop
// changes.
class ShopPage : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *shopContainer MEMBER m_container)
    Q_PROPERTY(QQuickItem *scroll MEMBER m_scroll) // a Flickable
    Q_PROPERTY(bool loading READ isLoading NOTIFY loadingChanged)

public:
    using View::View;

    bool isLoading() const;
    bool ShowsGoods() const { return m_scroll->isVisible(); } // false while the exchange store is shown
    void ScrollToTargetCategory(const QString &name);         // objectName of an item in the container

signals:
    void opened(); // and showing the shop, not the exchange store
    void loadingChanged();

protected:
    void created() override;
    void enabled() override;
    void disabled() override;

private:
    void beginToFill();
    Task<> fill();
    Task<> explainIfEmpty();
    Task<> updateItems(); // once a second
    Task<> scrollTo(QString name);

    QQuickItem *m_container = nullptr;
    QQuickItem *m_scroll = nullptr;
    QList<QPointer<ShopItemUI>> m_items;
    QPointer<QQuickItem> m_coming; // the new items, while they are being created
    TaskHandle m_filling;
    bool m_isFilled = false;
};

} // namespace Pelmora
