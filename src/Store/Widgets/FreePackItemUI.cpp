#include "Store/Widgets/FreePackItemUI.h"

#include "Core/Text/Utilities.h"
#include "Engine/Device.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Store/Widgets/Claims.h"
#include "Tabs/BottomPanelController.h"

#include <QPointer>

namespace Pelmora {

namespace {

DateTime nextPack()
{
    return SaveDataManager::Instance()->PlayerStatsDataHandler->GetFreeGemPackPurchaseTime().addDays(1);
}

} // namespace

bool FreePackItemUI::isAvailable()
{
    return localNow() >= nextPack();
}

QString FreePackItemUI::timeLeft()
{
    return Utilities::GetRemainingDurationText(nextPack() - localNow());
}

void FreePackItemUI::enabled()
{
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
    const QPointer<FreePackItemUI> self = this;
    const auto ended = [self](bool rewarded) {
        if (rewarded)
            giveClaimed({{CurrencyIds::GemsKey, amount()}}, Category::FreeGemPack, Claimed::Flying, [] {
                SaveDataManager::Instance()->PlayerStatsDataHandler->SaveFreeGemPackPurchaseTime(localNow());
            });
        BottomPanelController::RefreshSetup(); // its tab told of it
        if (self) {
            self->m_watching = false;
            emit self->changed();
        }
    };
    AdManager::Instance()->ShowRewarded(ended, QStringLiteral("FreeGemPack"));
}

} // namespace Pelmora
