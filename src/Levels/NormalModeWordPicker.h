#pragma once

#include "Levels/NormalModeConfigManager.h"

namespace Pelmora {

// Chooses the answer of a level, and remembers which words were played lately.
class NormalModeWordPicker
{
public:
    explicit NormalModeWordPicker(const NormalModeConfigManager &levels) : m_levels(levels) {}

    // Null when the language has no words of that length.
    QString GetWordForLevelAndChapter(NormalModeConfigManager::Place place) const;
    QString GenerateWordWithLength(int world, int length) const;
    QString GenerateRandomLengthWord(int world) const { return GenerateWordWithLength(world, 0); }

private:
    const NormalModeConfigManager &m_levels;
};

} // namespace Pelmora
