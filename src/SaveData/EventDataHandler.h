#pragma once

#include "SaveData/Base/BaseDataHandler.h"

#include <optional>

namespace Pelmora {

// What both event games save for all languages together.
struct EventGeneralData
{
    int configId = 0; // the event that this progress belongs to
    bool announcementOpened = false;
    bool disableNotificationInfo = false; // the dot on the event's button
    DateTime lastNotificatonDisableDate;  // server time
    bool helpPopupOpened = false;
    int hintsUsedRVAds = 0; // this and the next two count since the last reset
    int hintsFromInventory = 0;
    std::optional<OrderedMap<QString, int>> hintsPurchases; // by hint
    DateTime hintsLastResetDate;                            // local day
};

// Base class for the handlers of the two event games.
class EventDataHandler : public BaseDataHandler
{
public:
    int GetAtiveConfigId() const { return findGeneral() ? findGeneral()->configId : -1; }

    bool WasAnnouncementOpened() const { return general()->announcementOpened; }
    void AnnouncementOpened() { editGeneral()->announcementOpened = true; }

    // The dot appears again after the cooldown. Calling this does not save that.
    bool IsNotificationInfoEnabled(const DateTime &serverTime, double cooldownSeconds);
    void DisableNotificationInfo(const DateTime &serverTime);

    int GetHintsUsedRVAds() const { return general()->hintsUsedRVAds; }
    std::optional<OrderedMap<QString, int>> GetHintsPurchasesCount() const { return general()->hintsPurchases; }
    int GetTotalHintsUsage() const;
    DateTime GetHintsLastResetDate() const { return general()->hintsLastResetDate; }
    void ResetHints();

protected:
    virtual std::shared_ptr<EventGeneralData> findGeneral() const = 0;
    virtual std::shared_ptr<EventGeneralData> ensureGeneral() = 0;

    static void startEvent(EventGeneralData &data, int configId);
    static void addPurchase(EventGeneralData &data, const QString &hintId);

private:
    std::shared_ptr<const EventGeneralData> general() const;
    Edit<EventGeneralData> editGeneral() { return {*this, ensureGeneral()}; }
};

} // namespace Pelmora
