#include "Modules/Tools/VGPlaytimeMeasurement.h"

#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Preferences.h"
#include "Modules/Tools/Conversions.h"

#include <QGuiApplication>

#include <cmath>

namespace Vantigo::inline Tools {

VGPlaytimeMeasurement::VGPlaytimeMeasurement() : m_lastStoredDate(localNow())
{
    connect(&FrameLoop::instance(), &FrameLoop::paused, this, [this] { setAway(true); });
    connect(&FrameLoop::instance(), &FrameLoop::resumed, this, [this] { setAway(false); });
    if (const auto *application = qobject_cast<QGuiApplication *>(QCoreApplication::instance()))
        connect(application, &QGuiApplication::applicationStateChanged, this,
                [this](Qt::ApplicationState state) { setAway(state != Qt::ApplicationActive); });
    startTask(this, storeRegularly());
}

VGPlaytimeMeasurement::~VGPlaytimeMeasurement()
{
    setAway(true);
}

void VGPlaytimeMeasurement::setAway(bool isAway)
{
    if (isAway == m_isAway)
        return;
    StoreTime();
    m_isAway = isAway;
    if (isAway) // save now, because the game may be killed in the background
        Preferences::instance().saveNow();
}

int VGPlaytimeMeasurement::GetTotalPlaytime()
{
    return int(std::round(StoreTime()));
}

Task<> VGPlaytimeMeasurement::storeRegularly()
{
    for (;;) {
        StoreTime();
        co_await seconds(10);
    }
}

// If the clock was set back, the difference counts as play time, too. If the saved total isn't readable, it restarts at
// 0.
double VGPlaytimeMeasurement::StoreTime()
{
    const DateTime now = localNow();
    const double elapsed = m_isAway ? 0 : std::abs(TimeSpan(now.instant() - m_lastStoredDate.instant()).totalSeconds());
    const QString key = QLatin1String(PP_TOTAL_PLAYTIME);
    const double total = toDouble(Preferences::instance().getText(key)).value_or(0) + elapsed;
    Preferences::instance().setText(key, toText(total));
    m_lastStoredDate = now;
    return total;
}

} // namespace Vantigo::inline Tools
