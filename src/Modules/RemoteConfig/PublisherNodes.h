#pragma once

#include "Engine/DateTime.h"
#include "Engine/Json.h"
#include "Modules/RemoteConfig/VGABTest.h"

#include <optional>
#include <utility>
#include <vector>

// The settings and A/B tests sent by the publisher's server, and the rules for applying them on this device.
namespace Vantigo::inline RemoteConfig {

using Node = OrderedMap<QString, RawJson>;

// The active nodes on this device, by name: the latest settings, and the tests that the player takes part in, with the
// values they had when the player joined.
using NodeCache = OrderedMap<QString, Node>;

bool isConfig(const Node &node);
bool isAbTest(const Node &node);
QString memberText(const Node &node, const QString &key); // empty if missing

std::optional<std::vector<Node>> parseNodes(const QString &answer); // nothing if it isn't valid JSON

struct MergeResult
{
    QStringList joinedIds;
    QStringList joinedNames;
};

struct Player
{
    bool isNew = true;
    QStringList everJoinedIds; // players can't join the same test twice
    DateTime now;
};

// Applies the new settings, removes finished and cancelled tests, and joins the tests that the player may join.
MergeResult mergeNodes(NodeCache &cache, const std::vector<Node> &answer, const Player &player);

// Returns everything that a tester has chosen. The rules for joining tests don't apply.
NodeCache chosenNodes(const std::vector<Node> &choice);

// The values set by the nodes, in the order to apply them: tests come last, because they override settings.
std::vector<std::pair<QString, RawJson>> valuesOf(const NodeCache &cache);
std::vector<VGABTest> testsOf(const NodeCache &cache);

// The nodes are saved in remoteConfig.json in the data directory.
class Cache
{
public:
    static QString Path();
    static void Initialize(); // creates the file if it is missing
    static NodeCache GetRoot();
    static bool SaveCache(const NodeCache &cache);
    static void AddNode(const Node &node, const QString &key);
    static void RemoveNode(const QString &key);
    static bool IsVariableCached(const QString &key);
};

} // namespace Vantigo::inline RemoteConfig
