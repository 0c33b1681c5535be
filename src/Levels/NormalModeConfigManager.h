#pragma once

#include "Levels/LevelFile.h"

namespace Pelmora {

// The worlds of a language and their levels. The player's one saved number, the absolute level, counts through all
// worlds; in the last world it goes on for ever, and its first level is played each time.
class NormalModeConfigManager
{
public:
    explicit NormalModeConfigManager(const QString &json); // no worlds, and a line in the log, when it cannot be read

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

    // The nearest one there is; an empty one without any.
    const WorldDataConfig &GetConfigForWorldNumber(int world) const;
    const LevelData &GetLevel(int absoluteLevel) const;
    const LevelData &GetLevel(Place place) const;

    // Levels that bring a piece of a picture or the card game; 0: none.
    int GetPreviousLevelWithEvent(int absoluteLevel) const; // this one included
    int GetNextLevelWithEvent(int absoluteLevel) const;     // after this one

private:
    QList<WorldDataConfig> m_worlds;
    int m_wordsToSave = 0;
};

} // namespace Pelmora
