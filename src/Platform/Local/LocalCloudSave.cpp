/*
 * Keeps each player's saved items as one JSON file, and reads, changes and deletes them by key.
 * The requests share a pattern: copy the session, make the trip there, work on the file through
 * stored and store, and send the answer back. Changes are made to a copy of all items and saved
 * together, so a refused request changes nothing. An answer that fails on the way back doesn't
 * undo a change that was already saved.
 */
#include "Platform/Local/LocalState.h"
#include "Platform/Local/Makers.h"

#include <QSet>

namespace Pelmora::Platform::Local {

namespace {

using StoredItems = OrderedMap<QString, RawJson>;

class LocalCloudSave : public CloudSave
{
public:
    explicit LocalCloudSave(SharedSession session) : m_session(std::move(session)) {}

    Task<Answer<CloudItems>> loadAll() override
    {
        // Copied before the first wait, so that a change of the shared session meanwhile can't
        // lead this request to another player's file.
        const Session sender = *m_session;
        const QString name = QStringLiteral("CloudSave.loadAll");
        const Manners manners = network().takeManners(name);
        const Answer<> trip = co_await sender.request(name, manners, Network::Way::There);
        if (!trip)
            co_return trip.failure;
        Answer<CloudItems> items;
        for (const auto &[key, json] : stored(sender))
            items.value.insert(key, json.text);
        items = co_await network().sendBack(items, manners);
        co_return items;
    }

    Task<Answer<CloudItems>> load(QStringList keys) override
    {
        const Session sender = *m_session;
        const QString name = QStringLiteral("CloudSave.load");
        const Manners manners = network().takeManners(name);
        const Answer<> trip = co_await sender.request(name, manners, Network::Way::There);
        if (!trip)
            co_return trip.failure;
        Answer<CloudItems> items;
        for (const auto &[key, json] : stored(sender)) {
            // Keys that aren't stored are left out of the answer and aren't a failure.
            if (keys.contains(key))
                items.value.insert(key, json.text);
        }
        items = co_await network().sendBack(items, manners);
        co_return items;
    }

    Task<Answer<>> forceSave(CloudItems items) override
    {
        const Session sender = *m_session;
        const QString name = QStringLiteral("CloudSave.forceSave");
        const Manners manners = network().takeManners(name);
        const Answer<> trip = co_await sender.request(name, manners, Network::Way::There);
        if (!trip)
            co_return trip;
        // Exactly MaxItems are still accepted. The limit is for one request, not for what the
        // player has stored.
        if (items.size() > MaxItems)
            co_return Failure{Failure::Kind::Validation, QStringLiteral("Too many items in one request")};
        // A copy, because stored returns the cached items themselves. If a later item is refused,
        // neither the cache nor the file has the earlier ones: of two items with the second not
        // JSON, none is saved.
        StoredItems changed = stored(sender);
        for (const auto &[key, text] : items) {
            const std::optional<RawJson> json = parseJson<RawJson>(text);
            if (key.isEmpty() || !json)
                co_return Failure{Failure::Kind::Validation, QStringLiteral("The item \"%1\" is not JSON").arg(key)};
            // Items that the request doesn't name stay as they were.
            changed.insert(key, *json);
        }
        Answer<> saved = store(sender, std::move(changed));
        saved = co_await network().sendBack(saved, manners);
        co_return saved;
    }

    Task<Answer<>> remove(QStringList keys) override
    {
        const Session sender = *m_session;
        const QString name = QStringLiteral("CloudSave.remove");
        const Manners manners = network().takeManners(name);
        const Answer<> trip = co_await sender.request(name, manners, Network::Way::There);
        if (!trip)
            co_return trip;
        StoredItems changed = stored(sender);
        const QSet<QString> removed(keys.begin(), keys.end());
        // Keys that aren't stored are ignored, so repeating a removal whose answer got lost
        // succeeds as well.
        changed.removeIf([&](const auto &item) { return removed.contains(item.first); });
        Answer<> saved = store(sender, std::move(changed));
        saved = co_await network().sendBack(saved, manners);
        co_return saved;
    }

private:
    // Reads the file for each request, but parses it only if it has changed: after years of play it is large.
    const StoredItems &stored(const Session &sender)
    {
        // Comparing the content also covers a change of player or a file changed from outside. The
        // returned reference is to the cache, which another request may replace, so it mustn't be
        // used across a co_await.
        if (QByteArray text = readFile(file(sender)).value_or(QByteArray()); text != m_text) {
            m_stored = loadState<StoredItems>(file(sender));
            m_text = std::move(text);
        }
        return m_stored;
    }
    Answer<> store(const Session &sender, StoredItems changed)
    {
        const Answer<> saved = saveState(file(sender), changed);
        // The cache follows only a successful save. The text is made before the items are moved
        // away; if it differs from what the file holds, the next request just parses the file
        // again.
        if (saved) {
            m_text = toJson(changed);
            m_stored = std::move(changed);
        }
        return saved;
    }
    static QString file(const Session &sender) { return sender.playerFile(QStringLiteral("CloudSave.json")); }

    SharedSession m_session;
    // Belongs together with m_stored, and the two have to change together, or stored would return
    // outdated items for a matching text.
    QByteArray m_text; // the file's content
    StoredItems m_stored;
};

} // namespace

std::unique_ptr<CloudSave> makeCloudSave(SharedSession session)
{
    return std::make_unique<LocalCloudSave>(std::move(session));
}

} // namespace Pelmora::Platform::Local
