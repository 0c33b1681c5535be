#pragma once

#include "Core/Core.h"
#include "Core/Widgets/MainMenuButton.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Offers/Bundles/BundleOffer.h"

#include <QPointer>

#include <memory>

namespace Pelmora {

class RewardBundlePopup;

// Shows the bundles that are on offer: as buttons in the menu, and one after the other as a popup that comes by itself.
// No more than one comes in a visit of the menu, and none when something else was announced there.
class OffersManager : public QObject, public Service<OffersManager>
{
    Q_OBJECT

public:
    OffersManager();
    ~OffersManager() override;

    void add(const std::shared_ptr<BundleOffer> &offer) { m_offers.append(offer); } // the most important first

    void ShowPopup(BundleOffer *offer);

private:
    void followMenu();
    void refresh();
    void followShop();
    void redeem(const QString &catalogId);
    Task<> offerSomething();
    void Update();
    void removeButtons();
    void showButton(BundleOffer *offer, const RewardBundleConfig *bundle); // none for null

    struct Shortcut
    {
        QPointer<MainMenuButton> button;
        const RewardBundleConfig *bundle = nullptr;
    };

    QList<std::shared_ptr<BundleOffer>> m_offers;
    QHash<BundleOffer *, Shortcut> m_shortcuts;
    QPointer<RewardBundlePopup> m_popup;
    BundleOffer *m_shown = nullptr; // in the popup
    TaskHandle m_turn;
};

} // namespace Pelmora
