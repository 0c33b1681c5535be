/*
 * Creates a popup from an icon and a list of resources on the stage's popup layer, shows it, and
 * destroys it once it is no longer active.
 */
#include "Leaderboard/RewardDetails.h"

#include "Core/Popups/SimplePopup.h"
#include "Engine/SceneEnd.h"
#include "Engine/Stage.h"
#include "Leaderboard/ResultPopup.h"

namespace Pelmora::Leaderboard {

void showRewardDetails(const QString &iconName, const QList<PelResource> &bundle)
{
    // The amounts are written plainly, without the "x5" form, because toVariants gets no second
    // argument.
    auto *popup = createView<SimplePopup>(QStringLiteral("Leaderboard/BundleDetailsPopup"),
                                          Stage::instance().layer(Stage::Layer::Popups),
                                          {{"iconName", iconName}, {"bundle", toVariants(bundle)}});
    if (!popup)
        return;
    endWithScene(popup);
    popup->Show();
    QObject::connect(popup, &View::activeChanged, popup, &View::destroy); // after its closing animation
}

} // namespace Pelmora::Leaderboard
