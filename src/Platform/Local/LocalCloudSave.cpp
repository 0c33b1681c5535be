#include "Platform/Local/LocalState.h"
#include "Platform/Local/Makers.h"

namespace Pelmora::Platform::Local {

namespace {

using StoredItems = OrderedMap<QString, RawJson>;

class LocalCloudSave : public CloudSave
{
public:
    explicit LocalCloudSave(SharedSession session) : m_session(std::move(session)) {}

    Task<Answer<CloudItems>> loadAll() override
    {
        const Answer<> trip = co_await m_session->request(QStringLiteral("CloudSave.loadAll"));
        if (!trip)
            co_return trip.failure;
        CloudItems items;
        for (const auto &[key, json] : stored())
            items.insert(key, json.text);
        co_return items;
    }

    Task<Answer<CloudItems>> load(QStringList keys) override
    {
        const Answer<> trip = co_await m_session->request(QStringLiteral("CloudSave.load"));
        if (!trip)
            co_return trip.failure;
        CloudItems items;
        for (const auto &[key, json] : stored()) {
            if (keys.contains(key))
                items.insert(key, json.text);
        }
        co_return items;
    }

    Task<Answer<>> forceSave(CloudItems items) override
    {
        const QString name = QStringLiteral("CloudSave.forceSave");
        const Manners manners = network().takeManners(name);
        const Answer<> trip = co_await m_session->request(name, manners);
        if (!trip)
            co_return trip;
        if (items.size() > MaxItems)
            co_return Failure{Failure::Kind::Validation, QStringLiteral("Too many items in one request")};
        StoredItems changed = stored();
        for (const auto &[key, text] : items) {
            const std::optional<RawJson> json = parseJson<RawJson>(text);
            if (key.isEmpty() || !json)
                co_return Failure{Failure::Kind::Validation, QStringLiteral("The item \"%1\" is not JSON").arg(key)};
            changed.insert(key, *json);
        }
        const Answer<> saved = saveState(file(), changed);
        if (saved) {
            m_text = toJson(changed);
            m_stored = std::move(changed);
        }
        co_return Network::heard(saved, manners);
    }

private:
    // Read again for each request, and taken apart when it has changed: years of play are many.
    const StoredItems &stored()
    {
        if (QByteArray text = readFile(file()).value_or(QByteArray()); text != m_text) {
            m_stored = loadState<StoredItems>(file());
            m_text = std::move(text);
        }
        return m_stored;
    }
    QString file() const { return m_session->playerFile(QStringLiteral("CloudSave.json")); }

    SharedSession m_session;
    QByteArray m_text; // of the file
    StoredItems m_stored;
};

} // namespace

std::unique_ptr<CloudSave> makeCloudSave(SharedSession session)
{
    return std::make_unique<LocalCloudSave>(std::move(session));
}

} // namespace Pelmora::Platform::Local
