/*
 * Picks word lengths, word lists and backgrounds from the data of a level or world. A lookup that
 * finds nothing gives 0 or something empty, so callers must be ready for that.
 */
#include "Levels/LevelFile.h"

#include "Engine/Device.h"

namespace Pelmora {

int LevelData::GetRandomDifficulty(const QList<int> &lengths) const
{
    if (lengths.isEmpty())
        return 0;
    // Positions start at 1 and are clamped to the list. With lengths {4, 5, 6}, position 2 gives 5
    // and position 9 gives 6, so a level made for a longer list still works.
    const auto lengthAt = [&](int place) { return lengths[std::clamp(place, 1, int(lengths.size())) - 1]; };
    return randomInt(lengthAt(difficultyMin), lengthAt(difficultyMax) + 1);
}

QStringList WorldDataConfig::GetWordsByDifficulty(int length) const
{
    for (const WordMatrixEntry &entry : wordMatrix) {
        if (entry.difficulty == length)
            return entry.words;
    }
    return {};
}

QString WorldDataConfig::Background() const
{
    static const QHash<QString, QString> Backgrounds = {
        {"World1_Name", "Lakeside Trail"}, {"World2_Name", "Vegetable Garden"}, {"World3_Name", "Parisian Nights"},
        {"World4_Name", "Baking Fun"},     {"World5_Name", "Arctic Wonder"},    {"World6_Name", "Ancient Pyramids"},
        {"World7_Name", "Sunlit Pier"},    {"World8_Name", "Camping Dreams"},   {"World9_Name", "Farm Life"},
        {"World10_Name", "Tokyo Streets"}, {"World0_Name", "Treasure Room"}};
    return Backgrounds.value(WorldName);
}

} // namespace Pelmora
