#pragma once

#include "Levels/LevelFile.h"

namespace Pelmora {

// The worlds of a language and their levels. The player's progress is one number, the absolute level, which counts
// through all worlds. The last world never ends: its first level is repeated.
class NormalModeConfigManager
{
public:
    explicit NormalModeConfigManager(const QString &json); // has no worlds, and logs that, if `json` can't be read

    QString language;
    int GetNumberOfChapters() const { return int(m_worlds.size()); }
    int GetNumberOfLastWordsToSave() const { return m_wordsToSave; }

    struct Place
    {
        int level = 1; // both counted from 1
        int world = 1;
        bool operator==(const Place &) const = default;
    };
    Place GetLevelAndWorldFromAbsoluteLevel(int absoluteLevel) const;
    bool IsLastWorld(int world) const { return world >= GetNumberOfChapters(); }
    bool IsLastLevelInWorld(Place place) const; // after which another world begins

    // Returns the nearest existing world, or an empty one if there are none.
    const WorldDataConfig &GetConfigForWorldNumber(int world) const;
    const LevelData &GetLevel(int absoluteLevel) const;
    const LevelData &GetLevel(Place place) const;
    bool LevelHasReward(int absoluteLevel) const { return GetLevel(absoluteLevel).has_Reward; }
    static bool RewardExists(const QString & /*rewardId*/) { return false; }
    QString GetWorldDescription(int absoluteLevel) const; // a text key

    // Levels that bring a piece of a picture or the card game; 0: none.
    int GetPreviousLevelWithEvent(int absoluteLevel) const; // this one included
    int GetNextLevelWithEvent(int absoluteLevel) const;     // after this one

private:
    QList<WorldDataConfig> m_worlds;
    int m_wordsToSave = 0;
};

} // namespace Pelmora
