/*
 * Sets up the themes at program start. It makes the ThemeShardingManager, hands callbacks for
 * collecting a theme and for its particle effect to shared objects, connects the choice of a theme
 * and registers the tab. The callbacks refer to the manager, so it is made first, and they are
 * replaced at the end.
 */
#include "Economy/EconomySources.h"
#include "Economy/RewardManager.h"
#include "Engine/Services.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/BackgroundPicture.h"
#include "Tabs/BottomPanelManager.h"
#include "Tabs/ScreenPanel.h"
#include "Themes/MiniCardGameController.h"
#include "Themes/ThemeShardingController.h"
#include "Themes/ThemeShardingManager.h"

namespace Pelmora {

namespace {

TabNotice themesNotice()
{
    const bool hasNewTheme = !saved<NormalModeDataHandler>().GetThemeToNotify()->isEmpty();
    return {.hasNews = hasNewTheme || hasClaimableThemeChest(), .lock = {}, .timeLeft = {}};
}

} // namespace

void startThemes(Services &services)
{
    auto &themes = services.make<ThemeShardingManager>();
    economySources().collectTheme = [&themes](const QString &themeId) -> std::optional<ClaimedTheme> {
        const ThemePack *theme = themes.GetThemeByID(themeId);
        // An unknown id collects nothing and returns an empty optional.
        if (!theme)
            return {};
        themes.CollectAll(*theme);
        return ClaimedTheme{QUrl(BackgroundPicture::source(themeId)),
                            QStringLiteral("rarity_") + rarityName(theme->themeRarityType)};
    };
    BackgroundPicture::instance().GetThemeParticleEffect = [&themes](const QString &themeId) {
        const ThemePack *theme = themes.GetThemeByID(themeId);
        // An id without a theme pack is looked up among the other effects.
        return theme ? theme->particleEffect : themes.themesData.OtherParticleEffects.value(themeId);
    };
    // Qt calls slots in the order in which they were connected, so the selected theme is shown
    // before OnThemesChanged runs. With the manager as receiver, both connections end when it is
    // destroyed.
    QObject::connect(RewardManager::Instance(), &RewardManager::OnThemeSelected, &themes,
                     &ThemeShardingManager::ShowSelectedTheme);
    QObject::connect(RewardManager::Instance(), &RewardManager::OnThemeSelected, &themes,
                     &ThemeShardingManager::OnThemesChanged);
    BottomPanelManager::Instance()->RegisterPanelToDictionary(
        services.make<ScreenPanel>(PageRecord{PanelType::theme,
                                              {-1, QStringLiteral("UI/themes"), QStringLiteral("tab_themes")},
                                              QStringLiteral("Themes/ThemesPage"),
                                              themesNotice}));
    services.atEnd([] {
        // The old callback holds a reference to the manager and must not outlive it. A stub that
        // returns nothing takes its place, so a late call still gets an answer.
        economySources().collectTheme = [](auto &) { return std::nullopt; };
        BackgroundPicture::instance().GetThemeParticleEffect = {};
    });
}

} // namespace Pelmora
