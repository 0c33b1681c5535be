/*
 * Decides whether the gem sale is on, from a remote text, its end date and a separate switch in
 * StoreSettings. Each question goes through GetActiveConfigData(), which parses the text again
 * only when it differs from the last one. A check every second compares the result with m_isOn and
 * announces the change.
 */
#include "Store/Sale/HardCurrencySaleManager.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/RemoteDate.h"
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/WorldWatch.h"
#include "Store/StoreSettings.h"

namespace Pelmora {

// IsSaleAvailable() fills m_text and activeConfigData here, so both must stay declared before
// m_isOn.
HardCurrencySaleManager::HardCurrencySaleManager(QObject *parent) : QObject(parent), m_isOn(IsSaleAvailable())
{
    // Check every second instead of once at the end, because the player may change the clock.
    GlobalTimerManager::Instance()->Subscribe(1, this, &HardCurrencySaleManager::CheckEventEnd);
}

const HardCurrencySaleConfigData &HardCurrencySaleManager::GetActiveConfigData() const
{
    const QString text = StoreSettings::HardCurrencyConfig();
    if (text != m_text) {
        // Remembered before parsing, so an unreadable text is logged once and not every second.
        m_text = text;
        const auto read = parseJson<HardCurrencySaleConfigData>(text.toUtf8());
        if (!read && !text.isEmpty())
            DebugUtils::LogError(QStringLiteral("The gem sale cannot be read, so there is none."));
        activeConfigData = read.value_or(HardCurrencySaleConfigData());
    }
    return activeConfigData;
}

DateTime HardCurrencySaleManager::GetEndTime() const
{
    // A missing or unreadable date counts as long past, which switches the sale off.
    return readRemoteDate(GetActiveConfigData().EndTime, DateTime::Kind::Utc).value_or(DateTime::minimum());
}

bool HardCurrencySaleManager::IsSaleAvailable() const
{
    return GetActiveConfigData().IsEnabled && GetEndTime() > utcNow() && StoreSettings::HardCurrencySaleEnabled();
}

void HardCurrencySaleManager::CheckEventEnd()
{
    const bool wasOn = std::exchange(m_isOn, IsSaleAvailable());
    if (m_isOn == wasOn)
        return;
    if (wasOn)
        emit OnEventEnd();
    tellChange(Change::Events);
}

} // namespace Pelmora
