#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Core/Widgets/CountdownIndicator.h"
#include "Offers/Bundles/BundleOffer.h"

#include <QVariantList>

namespace Pelmora {

// Shows a bundle, its rewards and how long it is available.
class RewardBundlePopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(QString banner READ banner NOTIFY changed)
    Q_PROPERTY(QString background MEMBER m_background NOTIFY changed) // a theme; empty = the menu's background
    Q_PROPERTY(int valuePercent READ valuePercent NOTIFY changed)
    Q_PROPERTY(QVariantList rewards READ rewards NOTIFY changed) // {icon, or theme with its picture and rarity; text}
    Q_PROPERTY(QString price READ price NOTIFY changed)
    Q_PROPERTY(bool canBuy READ canBuy NOTIFY changed)
    Q_PROPERTY(Pelmora::CountdownIndicator *countdownIndicator MEMBER countdownIndicator)

public:
    using SimplePopup::SimplePopup;

    void Init(const BundleOffer &offer); // the offer must have a bundle
    void SetTimeLeft(std::optional<TimeSpan> left);
    Q_INVOKABLE void buy();
    Q_INVOKABLE void showPicture(const QString &theme); // full-screen

signals:
    void changed();

protected:
    void created() override;

private:
    QString title() const;
    QString banner() const { return m_bundle.banner; }
    int valuePercent() const { return m_bundle.ValuePercentAmount; }
    QVariantList rewards() const;
    QString price() const { return m_price.isEmpty() ? QStringLiteral("--") : m_price; }
    bool canBuy() const { return !m_price.isEmpty() && !m_buying; }

    RewardBundleConfig m_bundle;
    QList<PelResource> m_catalogueRewards;
    QString m_background;
    QString m_price;
    bool m_hidesWithTabs = false;
    bool m_buying = false;
    CountdownIndicator *countdownIndicator = nullptr;
};

} // namespace Pelmora
