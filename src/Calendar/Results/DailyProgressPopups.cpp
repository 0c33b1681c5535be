#include "Calendar/Results/DailyProgressPopups.h"

#include "Calendar/CalendarSettings.h"
#include "Core/Text/DebugUtils.h"
#include "Economy/GiveOrRefuse.h"
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Engine/Saves.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {

const QString Placement = QStringLiteral("DoubleDailyProgressReward");

int winsToday()
{
    const QString language = GameManager::Instance()->SelectedLanguageName();
    return SaveDataManager::Instance()->DailyDataHandler->GamesWonToday(language);
}

} // namespace

// --- The reward ---

bool DailyProgressRewardPopup::IsEarned()
{
    constexpr int WinsForReward = 4;
    const GameManager &game = *GameManager::Instance();
    const DailyDataHandler &daily = *SaveDataManager::Instance()->DailyDataHandler;
    return winsToday() >= std::min(WinsForReward, int(game.difficulties().size())) &&
           daily.GetLastDailyProgressClaimedDate(game.SelectedLanguageName()).date() != today();
}

std::optional<PelResource> DailyProgressRewardPopup::reward()
{
    auto reward = parseJson<PelResource>(CalendarSettings::DailyProgressReward().toUtf8());
    return reward && !reward->id.isEmpty() ? reward : std::nullopt;
}

void DailyProgressRewardPopup::UpdatePopupContents()
{
    if (const auto resource = reward()) {
        m_icon = resource->id;
        m_amount = resource->amount;
    }
    AdManager::Instance()->SendRvSuggestedEvent(Placement);
    m_canDouble = AdManager::Instance()->IsRewardedReady();
    setBusy(false);
}

void DailyProgressRewardPopup::setBusy(bool busy)
{
    m_busy = busy;
    emit changed();
}

void DailyProgressRewardPopup::DoubleReward()
{
    if (m_busy)
        return;
    setBusy(true);
    const QPointer<DailyProgressRewardPopup> self(this);
    AdManager::Instance()->ShowRewarded(
        [self](bool earned) {
            if (!self)
                return;
            self->setBusy(false);
            if (earned)
                self->collect(true);
        },
        Placement);
}

void DailyProgressRewardPopup::collect(bool doubled)
{
    if (m_busy || !IsShown() || !IsEarned())
        return;
    auto resource = reward();
    if (!resource)
        return DebugUtils::LogError(QStringLiteral("Daily progress reward is null!"));
    if (doubled)
        resource->amount *= 2;
    {
        const SaveAsOne together;
        if (!giveOrRefuse([&](const auto &answer) {
                EconomyManager::Instance()->GiveBundle({}, {*resource}, Category::DailyReward, answer);
            }))
            return DebugUtils::Log(QStringLiteral("The daily progress reward was refused"));
        SaveDataManager::Instance()->DailyDataHandler->SetLastDailyProgressClaimedDate(
            GameManager::Instance()->SelectedLanguageName(), localNow());
    }
    AnalyticsManager::Instance()->OnPlayerCollectDailyProgressRewardEvent(doubled);
    HideAndDestroy();
}

// --- The help ---

void DailyProgressHelpPopup::UpdatePopupContents()
{
    m_complete = winsToday() >= GameManager::Instance()->difficulties().size();
    emit changed();
}

} // namespace Pelmora
