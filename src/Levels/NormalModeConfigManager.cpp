/*
 * Reads the worlds from JSON once, in the constructor, and then only answers lookups. An absolute
 * level is first turned into a Place, from which the world and the level's data are found. Places
 * out of range give the nearest world or an empty level, so callers needn't check first.
 */
#include "Levels/NormalModeConfigManager.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"

namespace Pelmora {

NormalModeConfigManager::NormalModeConfigManager(const QString &json)
{
    const auto file = parseJson<NormalModeConfigDataType>(json.toUtf8());
    if (file) {
        language = file->language;
        m_wordsToSave = std::max(0, file->settings.number_of_played_words_saved);
        // World numbers must run from 1 without a gap: of worlds 1, 2 and 4 only the first two are
        // kept. A world without levels ends the list too.
        for (int number = 1; file->Worlds.contains(number); ++number) {
            const WorldDataConfig world = file->Worlds.value(number);
            if (world.levels.isEmpty())
                break;
            m_worlds.append(world);
        }
    }
    if (m_worlds.isEmpty())
        DebugUtils::LogError(
            QStringLiteral("[Normal Mode CONFIG] Error parsing Normal mode config from RemoteConfig."));
}

// Takes off the size of each world until the rest fits. With worlds of 10 and 20 levels before the
// last one, 12 gives level 2 of world 2, while 31 and everything above give level 1 of world 3.
// Without worlds the result is level 1 of world 1.
auto NormalModeConfigManager::GetLevelAndWorldFromAbsoluteLevel(int absoluteLevel) const -> Place
{
    Place place{std::max(1, absoluteLevel), 1};
    for (; !IsLastWorld(place.world); ++place.world) {
        const int count = int(m_worlds[place.world - 1].levels.size());
        if (place.level <= count)
            return place;
        place.level -= count;
    }
    return {1, place.world};
}

bool NormalModeConfigManager::IsLastLevelInWorld(Place place) const
{
    return !IsLastWorld(place.world) && place.level == GetConfigForWorldNumber(place.world).levels.size();
}

const WorldDataConfig &NormalModeConfigManager::GetConfigForWorldNumber(int world) const
{
    static const WorldDataConfig None;
    // The check for no worlds has to come first: std::clamp needs an upper bound that isn't below
    // the lower one.
    return m_worlds.isEmpty() ? None : m_worlds[std::clamp(world, 1, GetNumberOfChapters()) - 1];
}

const LevelData &NormalModeConfigManager::GetLevel(int absoluteLevel) const
{
    return GetLevel(GetLevelAndWorldFromAbsoluteLevel(absoluteLevel));
}

const LevelData &NormalModeConfigManager::GetLevel(Place place) const
{
    static const LevelData None;
    const QList<LevelData> &levels = GetConfigForWorldNumber(place.world).levels;
    return place.level >= 1 && place.level <= levels.size() ? levels[place.level - 1] : None;
}

QString NormalModeConfigManager::GetWorldDescription(int absoluteLevel) const
{
    return GetConfigForWorldNumber(GetLevelAndWorldFromAbsoluteLevel(absoluteLevel).world).WorldDescription;
}

int NormalModeConfigManager::GetPreviousLevelWithEvent(int absoluteLevel) const
{
    for (int level = absoluteLevel; level >= 1; --level) {
        if (GetLevel(level).HasEvent())
            return level;
    }
    return 0;
}

int NormalModeConfigManager::GetNextLevelWithEvent(int absoluteLevel) const
{
    for (int level = std::max(absoluteLevel + 1, 2);; ++level) {
        const Place place = GetLevelAndWorldFromAbsoluteLevel(level);
        // Ends the search: from here on each absolute level is the same repeated level, so the
        // loop would never stop if that one had no event.
        if (IsLastWorld(place.world))
            return 0;
        if (GetLevel(place).HasEvent())
            return level;
    }
}

} // namespace Pelmora
