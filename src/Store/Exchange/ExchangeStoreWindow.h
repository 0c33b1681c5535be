#pragma once

#include "Core/Popups/UIElements.h"
#include "Core/Widgets/CountdownIndicator.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The page of the exchange store.
class ExchangeStoreWindow : public View
{
    Q_OBJECT
    QML_ELEMENT
    // {title, caption, icon or picture, price, left, hidden}
    Q_PROPERTY(QVariantList items READ items NOTIFY changed)
    Q_PROPERTY(int refreshPrice READ refreshPrice NOTIFY changed) // 0 = no refreshes left today
    Q_PROPERTY(bool hasNews READ hasNews NOTIFY changed)
    Q_PROPERTY(Pelmora::CountdownIndicator *countdownIndicator MEMBER countdownIndicator)

public:
    explicit ExchangeStoreWindow(QQuickItem *parent = nullptr);

    static bool isOpen();
    Q_INVOKABLE void press(int item);
    Q_INVOKABLE void askToRefresh(); // opens the popup that refreshes the pool for gems

signals:
    void changed();
    void poolChanged();
    void soldOut();
    void notEnoughChips(int item);

protected:
    void enabled() override;

private:
    QVariantList items() const;
    int refreshPrice() const;
    static bool hasNews();
    Task<> followTheClock();

    UIElements m_popups;
    CountdownIndicator *countdownIndicator = nullptr;
};

} // namespace Pelmora
