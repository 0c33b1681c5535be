/*
 * Handles the data that events have in common: the state of the current event, the notice that can
 * be switched off for a while, and the hint counters. Changes go through editGeneral or the record
 * passed in, while general() serves reading.
 */
#include "SaveData/EventDataHandler.h"

#include "Engine/Device.h"

namespace Pelmora {

std::shared_ptr<const EventGeneralData> EventDataHandler::general() const
{
    const auto data = findGeneral();
    // The default record is not stored, so anything written to it would be lost.
    return data ? data : std::make_shared<EventGeneralData>();
}

void EventDataHandler::startEvent(EventGeneralData &data, int configId)
{
    data.configId = configId;
    data.announcementOpened = false;
    data.disableNotificationInfo = false;
    // The earliest possible date makes any usual cooldown count as over at the first check.
    data.lastNotificatonDisableDate = DateTime::minimum();
}

bool EventDataHandler::IsNotificationInfoEnabled(const DateTime &serverTime, double cooldownSeconds)
{
    const auto data = findGeneral();
    if (!data)
        return true;
    // This query also changes the record. With a cooldown of 3600 seconds, a notice disabled at
    // 12:00 is still off at 12:59, and a call at 13:00 turns it on again and restarts the time.
    if ((serverTime - data->lastNotificatonDisableDate).totalSeconds() >= cooldownSeconds) {
        data->lastNotificatonDisableDate = serverTime;
        data->disableNotificationInfo = false;
    }
    return !data->disableNotificationInfo;
}

void EventDataHandler::DisableNotificationInfo(const DateTime &serverTime)
{
    const auto data = editGeneral();
    data->lastNotificatonDisableDate = serverTime;
    data->disableNotificationInfo = true;
}

int EventDataHandler::GetTotalHintsUsage() const
{
    const auto data = general();
    int total = cappedSum(data->hintsUsedRVAds, data->hintsFromInventory);
    if (data->hintsPurchases) {
        for (const auto &[hint, count] : *data->hintsPurchases)
            addTo(total, count);
    }
    return total;
}

void EventDataHandler::addPurchase(EventGeneralData &data, const QString &hintId)
{
    // The map is optional and must exist before it is indexed.
    if (!data.hintsPurchases)
        data.hintsPurchases.emplace();
    addTo((*data.hintsPurchases)[hintId]);
}

void EventDataHandler::ResetHints()
{
    const auto data = editGeneral();
    // Drops the map itself, which GetTotalHintsUsage treats as no purchases.
    data->hintsPurchases.reset();
    data->hintsUsedRVAds = 0;
    data->hintsFromInventory = 0;
    data->hintsLastResetDate = today();
}

} // namespace Pelmora
