#pragma once

#include "Engine/DateTime.h"
#include "Engine/Json.h"
#include "Modules/RemoteConfig/VGABTest.h"

#include <optional>
#include <utility>
#include <vector>

// What the publisher's server sends: settings for everybody, and tests that a player may join. The rules by which they
// reach this device are functions over these values.
namespace Vantigo::inline RemoteConfig {

using Node = OrderedMap<QString, RawJson>;

// The nodes in force on this device, by name: the latest settings, and the tests that the player is in, as they were
// when the player joined.
using NodeCache = OrderedMap<QString, Node>;

bool isConfig(const Node &node);
bool isAbTest(const Node &node);
QString memberText(const Node &node, const QString &key); // empty when there is none

std::optional<std::vector<Node>> parseNodes(const QString &answer); // empty when it is not JSON

struct MergeResult
{
    QStringList joinedIds;
    QStringList joinedNames;
};

struct Player
{
    bool isNew = true;
    QStringList everJoinedIds; // nobody joins the same test twice
    DateTime now;
};

// Takes the new settings, ends tests that are over or cancelled, and joins those that the player may join.
MergeResult mergeNodes(NodeCache &cache, const std::vector<Node> &answer, const Player &player);

// All that a tester has chosen, who joins and leaves what he likes.
NodeCache chosenNodes(const std::vector<Node> &choice);

// What the nodes set, in the order in which it is to be set: a test counts for more than the settings.
std::vector<std::pair<QString, RawJson>> valuesOf(const NodeCache &cache);
std::vector<VGABTest> testsOf(const NodeCache &cache);

// The file that keeps them between two runs: remoteConfig.json in the data directory.
class Cache
{
public:
    static QString Path();
    static void Initialize(); // makes it when there is none
    static NodeCache GetRoot();
    static bool SaveCache(const NodeCache &cache);
    static void AddNode(const Node &node, const QString &key);
    static void RemoveNode(const QString &key);
    static bool IsVariableCached(const QString &key);
};

} // namespace Vantigo::inline RemoteConfig
