/*
 * Works on the event's remote settings: checks that they are complete, finds the entry for a
 * level, moves won points along the reward track and reads the tutorials from JSON. The reward
 * methods change only their own RewardsData, so a caller can count on a copy and decide whether to
 * save it. The tutorial functions share one reader, which logs unreadable JSON and returns
 * nothing, and each of them handles that case in its own way.
 */
#include "Trellune/TrelluneConfig.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"
#include "Engine/SettingsFile.h"
#include "Shell/GameManager.h"

namespace Pelmora::Trellune {

bool TrelluneConfig::isComplete() const
{
    // The optional parts are tested for presence before leaderboardConfig is dereferenced, so keep
    // that order.
    return !towerId.isEmpty() && !characterId.isEmpty() && floorCount > 0 && levelsPerFloor > 0 &&
           !levelsConfig.isEmpty() && livesConfig && !rewardsConfig.isEmpty() && towerReward && leaderboardConfig &&
           leaderboardConfig->bucketSize != 0 && !leaderboardConfig->rewards.isEmpty();
}

LevelConfig TrelluneConfig::levelConfig(int zeroBasedLevel) const
{
    QList<LevelConfig> sorted = levelsConfig;
    // The settings may list the entries in any order. With entries for 0, 5 and 10, level 7 gets
    // the one for 5. The sort is stable, so the later of two entries for the same level wins. A
    // level before the first entry gets the lowest one, and an empty list gives a default
    // LevelConfig.
    std::stable_sort(sorted.begin(), sorted.end(),
                     [](const LevelConfig &a, const LevelConfig &b) { return a.level < b.level; });
    LevelConfig chosen = sorted.value(0);
    for (const LevelConfig &each : std::as_const(sorted)) {
        if (each.level <= zeroBasedLevel)
            chosen = each;
    }
    return chosen;
}

TrelluneConfig TrelluneConfig::GetTestConfig()
{
    const auto gems = [](int amount) { return QList<PelResource>{{QStringLiteral("GEM"), amount}}; };
    TrelluneConfig config;
    config.eventConfig =
        testEvent(QStringLiteral("trellune_announcement_title"),
                  {{QStringLiteral("QZ_Announcement_Gesture"), QStringLiteral("trellune_announcement_info1")},
                   {QStringLiteral("QZ_Announcement_Swaps"), QStringLiteral("trellune_announcement_info2")},
                   {QStringLiteral("QZ_Announcement_Tower"), QStringLiteral("trellune_announcement_info3")}});
    config.towerId = config.characterId = QStringLiteral("default");
    config.floorCount = config.levelsPerFloor = 2;
    // The single entry starts at 0, so it serves all four levels (two floors of two).
    config.levelsConfig = {{0, {5, 10}, {50, 80}, {15, 20}}};
    config.livesConfig = LivesConfig{5, 5, 120, 1, 2, gems(100).first()};
    config.rewardsConfig = {{5, QStringLiteral("BOX"), {{1, gems(20)}}},
                            {5, QStringLiteral("GIFT_BOX_RED"), {{1, gems(30)}}}};
    config.towerReward = TowerReward{QStringLiteral("GIFT_BOX_GREEN"), gems(500)};
    config.leaderboardConfig = LeaderboardConfig{20, {{QStringLiteral("BOX"), gems(20)}}};
    return config;
}

// --- Rewards ---

RewardConfig RewardsData::GetCurrentConfig() const
{
    // With no tiers the index becomes -1, for which value() returns a default RewardConfig.
    return configs.value(std::min<qsizetype>(currentTier, configs.size() - 1));
}

void RewardsData::AddToProgress(int amount)
{
    currentProgress += amount;
    addedPoints -= amount;
}

void RewardsData::beginNextTier()
{
    currentProgress = 0;
    ++currentTier;
}

QList<RewardConfig> RewardsData::CountAll()
{
    QList<RewardConfig> filled;
    // With tiers of 5 and 5, progress 3 and 9 added points, 2 points fill the first tier and 5 the
    // second. The last 2 stay as progress in the repeated tier, and two tiers are returned. A tier
    // that is already full counts even without new points. Each tier needs at least one point, so
    // the loop ends. Without tiers the points stay in addedPoints.
    while (!configs.isEmpty() && (addedPoints > 0 || isTierFull())) {
        // Progress can exceed the need if the settings were lowered. The room is then 0, and the
        // surplus is dropped when the next tier begins.
        const int room = std::max(0, GetCurrentConfig().neededPoints() - currentProgress);
        AddToProgress(std::min(addedPoints, room));
        if (isTierFull()) {
            filled.append(GetCurrentConfig());
            beginNextTier();
        }
    }
    return filled;
}

// --- Tutorials ---

namespace {

std::optional<QList<TutorialConfig>> readTutorials(const QString &json)
{
    QList<TutorialConfig> tutorials;
    // Empty text is read as an empty list, so only unreadable JSON gives no value.
    if (const JsonResult result = readJson(json.isEmpty() ? "[]" : json.toUtf8(), tutorials); !result) {
        DebugUtils::LogError(
            QStringLiteral("[Trellune] Failed to Deserialize TutorialsConfig's object from RemoteConfig! ") +
            result.error);
        return {};
    }
    return tutorials;
}

// Returns the first match. The pointer is into the list, so it is valid only until the list
// changes or goes away.
const TutorialConfig *find(const QList<TutorialConfig> &tutorials, const QString &languageName)
{
    const auto found = std::find_if(tutorials.begin(), tutorials.end(),
                                    [&](const TutorialConfig &each) { return each.language == languageName; });
    return found == tutorials.end() ? nullptr : &*found;
}

} // namespace

QString completedTutorials(const QString &json, const QStringList &languageNames)
{
    auto tutorials = readTutorials(json);
    if (!tutorials)
        return json;
    const auto builtIn = readSettingsFile<QList<TutorialConfig>>(QStringLiteral("TrelluneTutorials.json"));
    for (const QString &name : languageNames) {
        const TutorialConfig *fallback = find(builtIn, name);
        // Searches the growing list, so a name given twice is added only once. A remote tutorial
        // takes precedence over the built-in one.
        if (fallback && !find(*tutorials, name))
            tutorials->append(*fallback);
    }
    return QString::fromUtf8(toJson(*tutorials));
}

bool IsTutorialsConfigValid(const QString &json)
{
    const auto tutorials = readTutorials(json);
    if (!tutorials)
        return false;
    const auto refuse = [](const QString &reason) {
        DebugUtils::LogError(QStringLiteral("[Trellune] ") + reason);
        return false;
    };
    if (tutorials->isEmpty())
        return refuse(QStringLiteral("Tutorials are not configured correctly. No tutorial found!"));
    for (const LanguageInfo &language : std::as_const(GameManager::Instance()->languageInfo)) {
        const QString &name = language.languageName;
        const auto count = std::count_if(tutorials->begin(), tutorials->end(),
                                         [&](const TutorialConfig &each) { return each.language == name; });
        if (count == 0)
            return refuse(
                QStringLiteral("Tutorials are not configured correcly. Cloud not find the config for %1!").arg(name));
        if (count > 1)
            return refuse(
                QStringLiteral("Tutorials are not configured correcly. Found more than one config for %1!").arg(name));
        // The count is exactly 1 here, so find() can't return null.
        const TutorialConfig &tutorial = *find(*tutorials, name);
        if (tutorial.totalSwaps <= 0 || tutorial.crossWords.isEmpty() || !tutorial.firstSwap || !tutorial.secondSwap)
            return refuse(QStringLiteral("Tutorial for %1 is not configured correcly!").arg(name));
    }
    return true;
}

std::optional<TutorialConfig> tutorialFor(const QString &json, const QString &languageName)
{
    const auto tutorials = readTutorials(json);
    const TutorialConfig *found = tutorials ? find(*tutorials, languageName) : nullptr;
    // Returns a copy, because the list that `found` points into ends with this function.
    return found ? std::optional(*found) : std::nullopt;
}

} // namespace Pelmora::Trellune
