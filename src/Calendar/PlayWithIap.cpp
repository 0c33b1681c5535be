#include "Calendar/PlayWithIap.h"

#include "Calendar/CalendarMonth.h"
#include "Calendar/CalendarSettings.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Engine/WrittenNumbers.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Shell/AdManager.h"

namespace Pelmora {

using Vantigo::VGAnalytics;

namespace {

const QString CountKey = QStringLiteral("RVCount");
const QString DateKey = QStringLiteral("LastRVDate");
constexpr int NoLimit = -1;

// The number of days opened by ads since midnight.
int adsToday()
{
    const DateTime day = today();
    const QString name = QStringLiteral("%1/%2/%3")
                             .arg(day.day(), 2, 10, QChar(u'0'))
                             .arg(day.month(), 2, 10, QChar(u'0'))
                             .arg(day.year(), 4, 10, QChar(u'0'));
    Preferences &preferences = Preferences::instance();
    if (preferences.getText(DateKey) != name) {
        preferences.setText(DateKey, name);
        preferences.setInt(CountKey, 0);
    }
    return preferences.getInt(CountKey);
}

} // namespace

void PlayWithIap::Setup(const DateTime &date, std::function<void()> unlock)
{
    m_date = date;
    m_price = calculateGemCost(date, today());
    m_unlock = std::move(unlock);
    emit changed();
}

void PlayWithIap::enabled()
{
    SimplePopup::enabled();
    VGAnalytics::NewDesignEvent(QStringLiteral("DailyMode:UnlockPrevious:Popup:Viewed"));
}

QString PlayWithIap::date() const
{
    return dateTitle(m_date);
}

bool PlayWithIap::CanUseRV()
{
    const int limit = CalendarSettings::DailyRvUnlockCount();
    return limit == NoLimit || adsToday() < limit;
}

QString PlayWithIap::adsLeft()
{
    const int limit = CalendarSettings::DailyRvUnlockCount();
    return limit == NoLimit ? QString() : writtenFraction(std::max(0, limit - adsToday()), limit);
}

void PlayWithIap::payGems()
{
    if (!IsShown())
        return;
    reportUnlock(m_date);
    VGAnalytics::NewDesignEvent(QStringLiteral("DailyMode:UnlockPrevious:CrystalsButton:Clicked"));
    EconomyManager::Instance()->Use({CurrencyIds::GemsKey, m_price}, Category::DailyReward, [this](auto paid) {
        if (!paid)
            return;
        m_unlock();
        CloseClicked();
    });
}

void PlayWithIap::watchAd()
{
    if (!IsShown() || m_isWatching)
        return;
    VGAnalytics::NewDesignEvent(QStringLiteral("DailyMode:UnlockPrevious:RewardedButton:Clicked"));
    m_isWatching = true;
    AdManager::Instance()->ShowRewarded(
        [self = QPointer(this), date = m_date, unlock = m_unlock, day = today()](bool earned) {
            if (self)
                self->m_isWatching = false;
            if (!earned)
                return;
            const SaveAsOne together;
            if (day == today())
                Preferences::instance().setInt(CountKey, adsToday() + 1);
            reportUnlock(date);
            unlock();
            if (self && self->m_date == date)
                self->CloseClicked();
        },
        QStringLiteral("Unlock_DailyLevel"));
}

// With gems, the player's request is reported, whether or not they have enough.
void PlayWithIap::reportUnlock(const DateTime &date)
{
    VGAnalytics::NewDesignEvent(
        QStringLiteral("LockDailyWord%1-%2-%3").arg(date.month()).arg(date.day()).arg(date.year()), 1);
}

} // namespace Pelmora
