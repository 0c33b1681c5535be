#include "Engine/Device.h"
#include "Engine/SettingsFile.h"
#include "Platform/Local/LocalBoards.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalState.h"
#include "Platform/Local/Makers.h"
#include "Platform/Local/RepeatedEvents.h"
#include "Platform/Local/SeasonalSettings.h"

#include <QDir>
#include <QFileInfo>

namespace Pelmora::Platform::Local {

namespace {

// Publishes what stands in assets/Settings/RemoteConfig.json, and each file of the folder RemoteConfig beside it as the
// value of the key that it is named after; Seasons.json has what holds for some days only, and Leaderboards.json the
// events of the leaderboards. Lists of events that are used up begin again. The last fetched values are kept for a
// start without connection; until the first fetch those hold that came with the game.
class LocalRemoteConfig : public RemoteConfig
{
public:
    explicit LocalRemoteConfig(const QString &folder)
        : m_file(folder + QStringLiteral("/RemoteConfig.json")), m_values(loadState<Values>(m_file))
    {
        if (m_values.isEmpty())
            m_values = published().value_or(Values());
    }

    Task<Answer<>> fetchAndActivate() override
    {
        const Answer<> trip = co_await network().request(QStringLiteral("RemoteConfig.fetchAndActivate"));
        if (!trip)
            co_return trip;
        const std::optional<Values> newest = published();
        if (!newest)
            co_return Failure{Failure::Kind::Service, QStringLiteral("The published settings are not readable")};
        m_values = *newest;
        co_return saveState(m_file, m_values);
    }

    std::optional<QString> value(const QString &key) const override
    {
        const auto found = m_values.find(key);
        if (found == m_values.end())
            return {};
        const QByteArray &json = found->second.text;
        return json.startsWith('"') ? parseJson<QString>(json) : QString::fromUtf8(json);
    }

private:
    using Values = OrderedMap<QString, RawJson>; // not all texts: a list or an object is easier to write as it is

    static std::optional<Values> published()
    {
        std::optional<Values> values = parseJson<Values>(readAsset(QStringLiteral("Settings/RemoteConfig.json")));
        if (!values)
            return {};
        const QString folder = QStringLiteral("Settings/RemoteConfig/");
        for (const QString &file : QDir(QStringLiteral(":/assets/") + folder).entryList(QDir::Files))
            values->insert(QFileInfo(file).completeBaseName(), {readAsset(folder + file).trimmed()});
        addRepeatedEvents(*values, utcNow());
        const auto seasons = readSettingsFile<QList<SeasonalSettings>>(QStringLiteral("Seasons.json"));
        for (const auto &[key, value] : settingsOfTheSeason(seasons, utcNow()))
            values->insert(key, value);
        for (const auto &[key, value] : scheduledEvents(localBoards(), utcNow()))
            values->insert(key, value);
        return values;
    }

    QString m_file;
    Values m_values;
};

} // namespace

std::unique_ptr<RemoteConfig> makeRemoteConfig(const QString &folder)
{
    return std::make_unique<LocalRemoteConfig>(folder);
}

} // namespace Pelmora::Platform::Local
