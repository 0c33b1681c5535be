#pragma once

#include "Engine/View.h"
#include "Store/ShopContent.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// One thing that the shop sells for real money, or gives for an ad. Its templates are its looks; those of features with
// rules of their own derive from it.
class ShopItemUI : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(QString description READ description NOTIFY changed)
    Q_PROPERTY(QString icon READ icon NOTIFY changed)
    Q_PROPERTY(QVariantList rewards READ rewards NOTIFY changed) // {icon, amount} or {theme, picture, name}
    Q_PROPERTY(QString price READ price NOTIFY changed)
    Q_PROPERTY(int bonus READ bonus NOTIFY changed)           // percent, 0: none
    Q_PROPERTY(QStringList badges READ badges NOTIFY changed) // their texts
    Q_PROPERTY(QString type READ type NOTIFY changed)
    Q_PROPERTY(int look READ look NOTIFY changed)
    Q_PROPERTY(QString timeLeft READ timeLeft NOTIFY updated)
    // For an ad
    Q_PROPERTY(bool isFree READ isFree NOTIFY changed)
    Q_PROPERTY(bool claimable READ isClaimable NOTIFY updated)
    Q_PROPERTY(QString waitText READ waitText NOTIFY updated) // why it can't be claimed

public:
    explicit ShopItemUI(QQuickItem *parent = nullptr);

    void Setup(const ShopEntry &entry);
    virtual void Update(); // once a second while the shop is open

    Q_INVOKABLE virtual void buy();                     // or claim, when it is free
    Q_INVOKABLE void showPicture(const QString &theme); // in full

signals:
    void changed();
    void updated();

protected:
    virtual void shown() {} // Setup() is done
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
    bool isPending = false; // an ad is running
};

} // namespace Pelmora
