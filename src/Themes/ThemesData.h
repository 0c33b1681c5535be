#pragma once

#include "Economy/RewardData.h"
#include "Engine/OrderedMap.h"

#include <QObject>

namespace Pelmora {

class ThemeTerms // makes the names of the enums available to the settings
{
    Q_GADGET

public:
    enum class ThemeRarityType { Common, Rare, Epic, Legendary, World };
    Q_ENUM(ThemeRarityType)
    enum class ThemeType { World, Premium }; // World: collected in the levels
    Q_ENUM(ThemeType)
};
using ThemeRarityType = ThemeTerms::ThemeRarityType;
using ThemeType = ThemeTerms::ThemeType;

// A picture that is collected piece by piece. Its file is in assets/Art/Backgrounds, named after its id.
struct ThemePack
{
    QString themeID;
    QString name; // text key
    Pelmora::ThemeRarityType themeRarityType = Pelmora::ThemeRarityType::Common;
    Pelmora::ThemeType themeType = Pelmora::ThemeType::Premium;
    int sliceResolutionOnX = 1;
    int sliceResolutionOnY = 1;
    QString particleEffect; // what floats over it: a name from Kit/ParticleEffects.cpp, or empty
    FIELDS(themeID, name, themeRarityType, themeType, sliceResolutionOnX, sliceResolutionOnY, particleEffect)

    int TotalPiecesCount() const { return sliceResolutionOnX * sliceResolutionOnY; }
};

struct ThemeProbability
{
    ThemeRarityType ThemeType = ThemeRarityType::Common; // a rarity, whatever its name says
    float Probability = 0;
    FIELDS(ThemeType, Probability)
};

// assets/Settings/Themes.json
struct ThemesData
{
    QList<ThemePack> AllThemes;                        // in display order
    OrderedMap<QString, QString> OtherParticleEffects; // of backgrounds that aren't collected, by id
    QList<ThemeProbability> ThemeRarityProbabilities;
    QList<Pelmora::RewardData> RewardData; // of the four chests on the bar
    int DailyRewardedAdsLimit = 0;
    float ProgressBarPercentagePerUnlock = 0;
    FIELDS(AllThemes, OtherParticleEffects, ThemeRarityProbabilities, RewardData, DailyRewardedAdsLimit,
           ProgressBarPercentagePerUnlock)

    const ThemePack *GetThemeByID(const QString &themeID) const; // or null
    // `chance` is a number from 0 to 1.
    ThemeRarityType GetRandomRarityType(double chance) const;
};

QString rarityName(ThemeRarityType rarity); // "common", in names of icons and texts

} // namespace Pelmora
