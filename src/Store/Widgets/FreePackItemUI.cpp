/*
 * Offers free gems for a rewarded ad and works out when they are available again. The saved time
 * of the last claim decides this, so it holds across all views of the pack; m_watching only covers
 * the time while this view's ad runs.
 */
#include "Store/Widgets/FreePackItemUI.h"

#include "Core/Text/TimeUtilities.h"
#include "Core/Text/Utilities.h"
#include "Economy/EconomyManager.h"
#include "Economy/OwedBundle.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Tabs/BottomPanelController.h"

#include <QPointer>

namespace Pelmora {

namespace {

constexpr OwedBundle FreeGems{"FreeGems", Category::FreeGemPack};

} // namespace

bool FreePackItemUI::isAvailable()
{
    return TimeUtilities::IsDurationGreaterThan24Hours(saved<PlayerStatsDataHandler>().GetFreeGemPackPurchaseTime(),
                                                       localNow());
}

QString FreePackItemUI::timeLeft()
{
    return Utilities::GetRemainingDurationText(
        TimeUtilities::GetDurationUntilNextDay(saved<PlayerStatsDataHandler>().GetFreeGemPackPurchaseTime()));
}

void FreePackItemUI::enabled()
{
    // The timer emits changed, which makes QML read the countdown and the availability again;
    // disabled() has to undo this with the same pair.
    GlobalTimerManager::Instance()->Subscribe(1, this, &FreePackItemUI::changed, true);
}

void FreePackItemUI::disabled()
{
    GlobalTimerManager::Instance()->Unsubscribe(this, &FreePackItemUI::changed);
}

void FreePackItemUI::claim()
{
    if (!isAvailable() || m_watching)
        return;
    m_watching = true;
    emit changed();
    // The shop may replace its widgets during the ad. The reward needs nothing from this object,
    // so it is given even then.
    const QPointer<FreePackItemUI> self = this;
    const auto ended = [self](bool rewarded) {
        if (rewarded) {
            // Claim time and owed gems are saved together: leaving in between can neither lose the
            // gems nor allow a second claim.
            const SaveAsOne together;
            saved<PlayerStatsDataHandler>().SaveFreeGemPackPurchaseTime(localNow());
            FreeGems.Owe({{CurrencyIds::GemsKey, amount()}});
            FreeGems.Give(OwedBundle::Show::Flying);
        }
        BottomPanelController::RefreshSetup(); // the tab shows when the pack is available
        if (self) {
            self->m_watching = false;
            emit self->changed();
        }
    };
    AdManager::Instance()->ShowRewarded(ended, QStringLiteral("FreeGemPack"));
}

} // namespace Pelmora
