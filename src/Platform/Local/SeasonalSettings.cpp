#include "Platform/Local/SeasonalSettings.h"

namespace Pelmora::Platform::Local {

using namespace Engine;

OrderedMap<QString, RawJson> settingsOfTheSeason(const QList<SeasonalSettings> &seasons, const DateTime &now)
{
    const QString today = now.toIso().left(10);
    const auto inFull = [&](const QString &day) { return today.left(10 - day.size()) + day; };
    OrderedMap<QString, RawJson> values;
    for (const SeasonalSettings &season : seasons) {
        const QString until = inFull(season.until);
        if (today < inFull(season.from) || today >= until)
            continue;
        for (const auto &[key, value] : season.values)
            values.insert(key, {QByteArray(value.text).replace("%until%", until.toLatin1() + "T00:00:00Z")});
    }
    return values;
}

} // namespace Pelmora::Platform::Local
