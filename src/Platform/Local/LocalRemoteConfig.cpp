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

// Publishes the values in assets/Settings/RemoteConfig.json. Each file in the folder RemoteConfig next to it is one
// more value, with the file's name as its key. Seasons.json adds values for certain days, and Leaderboards.json the
// leaderboard events. Lists of events start over when they run out. The last fetched values are saved for offline
// starts; before the first fetch, the values shipped with the game apply.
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
    using Values = OrderedMap<QString, RawJson>; // lists and objects are easier to write as JSON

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
