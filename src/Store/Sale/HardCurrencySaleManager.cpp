#include "Store/Sale/HardCurrencySaleManager.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/RemoteDate.h"
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/Notices/MainMenuEvents.h"
#include "Store/StoreSettings.h"

namespace Pelmora {

HardCurrencySaleManager::HardCurrencySaleManager(QObject *parent) : QObject(parent)
{
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this, &HardCurrencySaleManager::watchEnd);
}

const HardCurrencySaleConfigData &HardCurrencySaleManager::GetActiveConfigData() const
{
    if (!activeConfigData) {
        const QByteArray text = StoreSettings::HardCurrencyConfig().toUtf8();
        activeConfigData = parseJson<HardCurrencySaleConfigData>(text);
        if (!activeConfigData) {
            if (!text.isEmpty())
                DebugUtils::LogError(QStringLiteral("The gem sale cannot be read, so there is none."));
            activeConfigData.emplace();
        }
    }
    return *activeConfigData;
}

DateTime HardCurrencySaleManager::GetEndTime() const
{
    return readRemoteDate(GetActiveConfigData().EndTime, DateTime::Kind::Utc).value_or(DateTime::minimum());
}

bool HardCurrencySaleManager::IsSaleAvailable() const
{
    return GetActiveConfigData().IsEnabled && GetEndTime() > utcNow() && StoreSettings::HardCurrencySaleEnabled();
}

void HardCurrencySaleManager::watchEnd()
{
    if (!IsSaleAvailable())
        return;
    GlobalTimerManager::Instance()->Unsubscribe(this, &HardCurrencySaleManager::CheckEventEnd);
    // Each second, and not once at the end: the player may set the clock.
    GlobalTimerManager::Instance()->Subscribe(1, this, &HardCurrencySaleManager::CheckEventEnd);
}

void HardCurrencySaleManager::CheckEventEnd()
{
    if (GetEndTime() > utcNow())
        return;
    GlobalTimerManager::Instance()->Unsubscribe(this, &HardCurrencySaleManager::CheckEventEnd);
    emit OnEventEnd();
}

} // namespace Pelmora
