/*
 * Finds themes by id and draws a rarity by weight from the lists in the settings.
 */
#include "Themes/ThemesData.h"

#include <QMetaEnum>

namespace Pelmora {

const ThemePack *ThemesData::GetThemeByID(const QString &themeID) const
{
    const auto found = std::find_if(AllThemes.begin(), AllThemes.end(),
                                    [&](const ThemePack &each) { return each.themeID == themeID; });
    // Points into AllThemes, so it is valid only while that list stays unchanged.
    return found == AllThemes.end() ? nullptr : &*found;
}

ThemeRarityType ThemesData::GetRandomRarityType(double chance) const
{
    float total = 0;
    for (const ThemeProbability &each : ThemeRarityProbabilities)
        total += each.Probability;
    // The weights needn't add up to 1: with 6, 3 and 1, a chance of 0.7 gives 7, which takes the
    // second entry.
    const double drawn = chance * total;
    float sum = 0;
    for (const ThemeProbability &each : ThemeRarityProbabilities) {
        sum += each.Probability;
        if (drawn < sum)
            return each.ThemeType;
    }
    // Reached with an empty list, or with a chance of exactly 1.
    return ThemeRarityType::Common;
}

QString rarityName(ThemeRarityType rarity)
{
    return QString::fromLatin1(QMetaEnum::fromType<ThemeRarityType>().valueToKey(int(rarity))).toLower();
}

} // namespace Pelmora
