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

// Shows the current bundles as buttons in the menu, and as popups that open on their own. Only one popup opens per
// visit to the menu, and none if something else was announced there.
class OffersManager : public QObject, public Service<OffersManager>
{
    Q_OBJECT

public:
    OffersManager();
    ~OffersManager() override;

    void add(const std::shared_ptr<BundleOffer> &offer) { m_offers.append(offer); } // the most important one first

    void ShowPopup(BundleOffer *offer);

private:
    void followMenu();
    void refresh();
    void followShop();
    void redeem(const QString &catalogId);
    Task<> offerSomething();
    void Update();
    void removeButtons();
    void showButton(BundleOffer *offer, const RewardBundleConfig *bundle); // removes the button if `bundle` is null

    struct Shortcut
    {
        QPointer<MainMenuButton> button;
        const RewardBundleConfig *bundle = nullptr;
    };

    QList<std::shared_ptr<BundleOffer>> m_offers;
    QHash<BundleOffer *, Shortcut> m_shortcuts;
    QPointer<RewardBundlePopup> m_popup;
    BundleOffer *m_shown = nullptr; // the offer in the popup
    TaskHandle m_turn;
};

} // namespace Pelmora
