#pragma once

#include "Engine/View.h"
#include "Store/ShopContent.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// A shop item, sold for real money or free for watching an ad. Each template is a different look. Features with special
// rules derive from this class.
class ShopItemUI : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(QString description READ description NOTIFY changed)
    Q_PROPERTY(QString icon READ icon NOTIFY changed)
    Q_PROPERTY(QVariantList rewards READ rewards NOTIFY changed) // {icon, amount} or {theme, picture, name}
    Q_PROPERTY(QString price READ price NOTIFY changed)
    Q_PROPERTY(int bonus READ bonus NOTIFY changed)           // percent; 0 = none
    Q_PROPERTY(QStringList badges READ badges NOTIFY changed) // translated texts
    Q_PROPERTY(QString type READ type NOTIFY changed)
    Q_PROPERTY(int look READ look NOTIFY changed)
    Q_PROPERTY(QString timeLeft READ timeLeft NOTIFY updated)
    // Free items
    Q_PROPERTY(bool isFree READ isFree NOTIFY changed)
    Q_PROPERTY(bool claimable READ isClaimable NOTIFY updated)
    Q_PROPERTY(QString waitText READ waitText NOTIFY updated) // why it can't be claimed yet

public:
    explicit ShopItemUI(QQuickItem *parent = nullptr);

    void Setup(const ShopEntry &entry);
    virtual void Update(); // called every second while the shop is open

    Q_INVOKABLE virtual void buy();                     // or claims a free item
    Q_INVOKABLE void showPicture(const QString &theme); // full-screen

signals:
    void changed();
    void updated();

protected:
    virtual void shown() {} // called at the end of Setup()
    const ShopEntry &entry() const { return m_entry; }

private:
    QString title() const;
    QString description() const;
    QString icon() const;
    QVariantList rewards() const;
    QString price() const { return m_entry.price; }
    int bonus() const { return m_entry.bonus; }
    QStringList badges() const;
    QString type() const { return m_entry.item.itemType; }
    int look() const { return m_entry.look; }
    QString timeLeft() const;
    bool isFree() const { return m_entry.isRewardedAd(); }
    bool isClaimable() const;
    QString waitText() const;
    TimeSpan cooldownLeft() const;

    void claim();

    ShopEntry m_entry;
    bool isPending = false; // an ad is being shown
};

} // namespace Pelmora
