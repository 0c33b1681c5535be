/*
 * Turns the publisher's JSON answer into nodes, decides which of them apply to this player, and
 * saves the result. parseNodes splits the answer, then mergeNodes combines it with the saved nodes
 * under the rules for joining tests, while chosenNodes skips those rules. valuesOf and testsOf
 * read the outcome. The Cache methods go back to the file on each call, so they hold no state
 * between calls.
 */
#include "Modules/RemoteConfig/PublisherNodes.h"

#include "Engine/Files.h"
#include "Engine/Log.h"
#include "Modules/Tools/Conversions.h"
#include "Modules/Tools/DateUtils.h"
#include "Modules/Tools/SimpleJsonHelpers.h"

#include <algorithm>

namespace Vantigo::inline RemoteConfig {

namespace {

constexpr int DefaultMaturationDays = 7;

const QString Id = QStringLiteral("id");
const QString Name = QStringLiteral("name");
const QString StartTs = QStringLiteral("startTs");

std::optional<Node> parseNode(const RawJson &json)
{
    // The first character rules out numbers, texts and lists, which can't be nodes.
    return json.text.startsWith('{') ? parseJson<Node>(json.text) : std::nullopt;
}

bool isCancelled(const Node &node)
{
    return memberText(node, QStringLiteral("status")) == u"CANCELED";
}

bool isStillMaturing(const Node &node, const DateTime &now)
{
    const QString start = memberText(node, StartTs);
    if (start.isEmpty())
        return false;
    // A missing or unreadable duration counts as 7 days: a test begun on day 1 at noon runs until
    // day 8 at noon, and at that very moment it is already over. Without a start, it counts as
    // over at once.
    const int days = toInt(memberText(node, QStringLiteral("maturationTime"))).value_or(DefaultMaturationDays);
    return now < DateUtils::ConvertInvariant(start).addDays(days);
}

bool isForNewPlayers(const Node &node)
{
    const QString key = QStringLiteral("is_new_user_test");
    // A test that doesn't mention this is kept for new players. One with an unreadable text is
    // logged and treated like "false".
    if (!node.contains(key))
        return true;
    const QString text = memberText(node, key).trimmed().toLower();
    if (text != u"true" && text != u"false")
        logError(QStringLiteral("The test %1 does not say whether it is for new players: \"%2\"")
                     .arg(memberText(node, Name), text));
    return text == u"true";
}

bool mayJoin(const Node &test, const Player &player)
{
    const QString id = memberText(test, Id);
    // A test without an id can't be recognised later, so the check for earlier participation
    // doesn't apply to it.
    return !isCancelled(test) && (id.isEmpty() || !player.everJoinedIds.contains(id)) &&
           (player.isNew || !isForNewPlayers(test));
}

} // namespace

bool isConfig(const Node &node)
{
    return memberText(node, QStringLiteral("type")) == u"CONFIG";
}

bool isAbTest(const Node &node)
{
    return memberText(node, QStringLiteral("type")) == u"ABTEST";
}

QString memberText(const Node &node, const QString &key)
{
    return SimpleJsonHelpers::TextOf(node.value(key));
}

std::optional<std::vector<Node>> parseNodes(const QString &answer)
{
    const std::optional<RawJson> json = parseJson<RawJson>(answer.toUtf8());
    if (!json)
        return {};
    std::vector<Node> nodes;
    for (const auto &[key, member] : SimpleJsonHelpers::MembersOf(*json)) {
        // Members that aren't nodes are dropped silently. Only unreadable JSON gives no result at
        // all, so the caller can tell a broken answer from one without nodes.
        if (const std::optional<Node> node = parseNode(member))
            nodes.push_back(*node);
    }
    return nodes;
}

MergeResult mergeNodes(NodeCache &cache, const std::vector<Node> &answer, const Player &player)
{
    // Starting empty removes the settings that the server no longer sends.
    NodeCache merged;
    for (const Node &node : answer) {
        if (isConfig(node))
            merged.insert(memberText(node, Name), node);
    }

    // A running test keeps the values that the player joined with, even if the server no longer lists it.
    std::vector<Node> offered;
    // Cancelled tests are included on purpose, because the loop below needs them to notice that a
    // saved test was cancelled.
    std::ranges::copy_if(answer, std::back_inserter(offered), isAbTest);
    for (const auto &[name, test] : cache) {
        // A test that is over leaves the cache here but may stay among the offered ones. Its id in
        // everJoinedIds then prevents the player from joining it again.
        if (!isAbTest(test) || isCancelled(test) || !isStillMaturing(test, player.now))
            continue;
        const auto listed =
            std::ranges::find(offered, memberText(test, Name), [](const Node &node) { return memberText(node, Name); });
        if (listed == offered.end() || !isCancelled(*listed))
            merged.insert(name, test);
        // A test that continues must not reach the joining loop, which would restart its time and
        // replace the values the player joined with.
        if (listed != offered.end())
            offered.erase(listed);
    }

    MergeResult result;
    // This copy also collects the ids joined in this pass, so of two offered tests with the same
    // id only the first is joined.
    Player joining = player;
    for (Node &test : offered) {
        if (!mayJoin(test, joining))
            continue;
        // Replaces the server's start with the moment of joining, so isStillMaturing measures the
        // time for this player.
        test.insert(StartTs, RawJson{toJson(DateUtils::ToInvariant(player.now))});
        merged.insert(memberText(test, Name), test);
        result.joinedNames.append(memberText(test, Name));
        if (const QString id = memberText(test, Id); !id.isEmpty()) {
            result.joinedIds.append(id);
            joining.everJoinedIds.append(id);
        }
    }
    cache = merged;
    return result;
}

NodeCache chosenNodes(const std::vector<Node> &choice)
{
    NodeCache chosen;
    for (const Node &node : choice) {
        // The id is part of the key, so that variants of one test can stand side by side: "Speed"
        // with the ids 12 and 13 gives "Speed 12" and "Speed 13". mergeNodes uses the name alone.
        if (isConfig(node) || isAbTest(node))
            chosen.insert(QStringLiteral("%1 %2").arg(memberText(node, Name), memberText(node, Id)), node);
    }
    return chosen;
}

std::vector<std::pair<QString, RawJson>> valuesOf(const NodeCache &cache)
{
    std::vector<std::pair<QString, RawJson>> values;
    // One pass for each kind keeps the order: if a setting gives a value 1 and a test gives it 2,
    // the 2 is applied last.
    for (const auto kind : {isConfig, isAbTest}) {
        for (const auto &[name, node] : cache) {
            if (!kind(node))
                continue;
            // A node holds either many values in params or a single pair. If it has both, params
            // wins.
            if (node.contains(QStringLiteral("params"))) {
                for (auto &value : SimpleJsonHelpers::MembersOf(node.value(QStringLiteral("params"))))
                    values.push_back(std::move(value));
            } else if (node.contains(QStringLiteral("param_name")) && node.contains(QStringLiteral("param_value"))) {
                values.emplace_back(memberText(node, QStringLiteral("param_name")),
                                    node.value(QStringLiteral("param_value")));
            }
        }
    }
    return values;
}

std::vector<VGABTest> testsOf(const NodeCache &cache)
{
    std::vector<VGABTest> tests;
    for (const auto &[name, node] : cache) {
        if (!isAbTest(node))
            continue;
        const auto text = [&node = node](const char *key) { return memberText(node, QLatin1String(key)); };
        tests.push_back({.Id = text("id"),
                         .Name = text("name"),
                         .StartTs = text("startTs"),
                         .EndTs = text("endTs"),
                         .MaturationTime = text("maturationTime"),
                         .Cohort = text("cohort"),
                         .AppId = text("app_id"),
                         .Type = text("type"),
                         .Platform = text("os"),
                         .Build = text("build"),
                         .Status = text("status"),
                         .Quality = text("quality"),
                         .LastUpdateUserId = text("lastUpdateUserId"),
                         .UpdateTime = text("updateTime")});
    }
    return tests;
}

// --- The file ---

QString Cache::Path()
{
    return dataDirectory() + QStringLiteral("/remoteConfig.json");
}

void Cache::Initialize()
{
    // The entry written here has no type, so GetRoot skips it and a new file yields an empty
    // cache.
    if (!readFile(Path()))
        writeFile(Path(), R"({"":{}})");
}

// Skips everything that isn't readable.
NodeCache Cache::GetRoot()
{
    Initialize();
    NodeCache cache;
    for (const auto &[name, member] :
         SimpleJsonHelpers::MembersOf({readFile(Path()).value_or(QByteArray()).trimmed()})) {
        const std::optional<Node> node = parseNode(member);
        if (node && (isConfig(*node) || isAbTest(*node)))
            cache.insert(name, *node);
    }
    return cache;
}

bool Cache::SaveCache(const NodeCache &cache)
{
    return writeFile(Path(), toJson(cache));
}

void Cache::AddNode(const Node &node, const QString &key)
{
    // The whole file is rewritten, which also drops the entries that GetRoot skipped.
    NodeCache cache = GetRoot();
    cache.insert(key, node);
    SaveCache(cache);
}

void Cache::RemoveNode(const QString &key)
{
    NodeCache cache = GetRoot();
    cache.remove(key);
    SaveCache(cache);
}

bool Cache::IsVariableCached(const QString &key)
{
    // The key is the name of a node, not of a value inside its params.
    return GetRoot().contains(key);
}

} // namespace Vantigo::inline RemoteConfig
