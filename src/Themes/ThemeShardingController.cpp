/*
 * Feeds the themes page: it turns the theme list and the saved progress into lists of maps for
 * QML, and passes the player's choices on to ThemeShardingManager, the shop or the level mode. The
 * getters read the save again after listed() or progressChanged(), so a change is visible only
 * once its signal is emitted. Opening the page refreshes both lists, and closing it clears the
 * marks of new themes. The chests depend on the saved bar value and the saved list of claimed
 * chests, which are reset together when the last one is claimed.
 */
#include "Themes/ThemeShardingController.h"

#include "Economy/EconomySources.h"
#include "Economy/GiveOrRefuse.h"
#include "Economy/RewardDataUtilities.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/ModeEntry.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WorldWatch.h"
#include "Tabs/BottomPanelController.h"
#include "Themes/ThemeShardingManager.h"

namespace Pelmora {

namespace {

constexpr int Chests = 4;
constexpr int PercentPerChest = 25;
const QString Levels = QStringLiteral("NormalMode");

ThemeShardingManager &manager()
{
    return *ThemeShardingManager::Instance();
}

// A chest can be claimed once the bar has reached its mark and its index isn't saved as claimed.
// With the bar at 60, chest 1 (mark 50) passes and chest 2 (mark 75) doesn't.
bool isClaimable(int chest)
{
    return (chest + 1) * PercentPerChest <= saved<NormalModeDataHandler>().GetThemeShardingProgressBarValue() &&
           !saved<NormalModeDataHandler>().GetClaimedThemeProgressRewards()->contains(chest);
}

// Where its pieces are found, as a text key. Empty while that part of the game is off.
QString sourceOf(const ThemePack &theme)
{
    if (theme.themeType == ThemeType::World)
        return isModeOn(Levels) ? QStringLiteral("theme_in_levels") : QString();
    // The shop handler may be unset, so it is tested here and again in findPieces() before the
    // call.
    const bool isSold = RemoteConfigManager::ThemeShardingEnabled() && economySources().openShop;
    return isSold ? QStringLiteral("theme_in_shop") : QString();
}

} // namespace

bool hasClaimableThemeChest()
{
    for (int chest = 0; chest < Chests; ++chest) {
        if (isClaimable(chest))
            return true;
    }
    return false;
}

void ThemeShardingController::created()
{
    const auto refresh = [this] {
        if (isActiveInHierarchy()) // otherwise it lists them when it opens
            emit listed();
    };
    connect(&manager(), &ThemeShardingManager::OnThemesChanged, this, refresh);
    // The names in the list are already translated, so another language needs a new list.
    connect(&Texts::instance(), &Texts::languageChanged, this, refresh);
    keepUpToDate(this, Change::Settings, refresh); // where missing pieces are found
}

void ThemeShardingController::enabled()
{
    emit manager().OnThemesPanelOpened();
    emit listed();
    // Also restarts a bar whose last chest was claimed on an earlier visit, if the page was gone
    // before the reward's answer arrived.
    RefreshThemeProgressRewards();
}

void ThemeShardingController::disabled()
{
    // The manager may already be gone when the page is disabled, and manager() would then
    // dereference null.
    if (!ThemeShardingManager::Instance())
        return;
    emit manager().OnThemesPanelClosed();
    // The marks stay until the page closes because themes() reads them while it is open. They are
    // cleared before the panel's refresh, so that it can't pick up the old ones.
    saved<NormalModeDataHandler>().ResetThemesToNotify();
    BottomPanelController::RefreshSetup();
}

// --- The pictures ---

QStringList ThemeShardingController::filters()
{
    return {"themes_all",  "themes_worlds", "themes_premium",  "rarity_common",
            "rarity_rare", "rarity_epic",   "rarity_legendary"};
}

bool ThemeShardingController::isListed(const ThemePack &theme) const
{
    // The entries of filters() from here on must keep the order of the enum: index 5 gives
    // ThemeRarityType(2), which is Epic.
    constexpr int FirstRarity = 3;
    switch (m_filter) {
    case 0:
        return true;
    case 1:
        return theme.themeType == ThemeType::World;
    case 2:
        return theme.themeType == ThemeType::Premium;
    default:
        return theme.themeRarityType == ThemeRarityType(m_filter - FirstRarity);
    }
}

void ThemeShardingController::OnSort(int typeIndex)
{
    m_filter = typeIndex;
    emit listed();
}

QVariantList ThemeShardingController::themes() const
{
    QVariantList shown;
    const QStringList news = saved<NormalModeDataHandler>().GetThemeToNotify();
    for (const ThemePack &theme : manager().themesData.AllThemes) {
        if (!isListed(theme))
            continue;
        const int total = theme.TotalPiecesCount();
        // The saved count may be higher than the picture needs: 12 saved pieces of 9 are shown as
        // 9 of 9.
        const int collected = std::min(manager().GetCollectedPiecesCount(theme), total);
        const bool selected = manager().IsSelectedTheme(theme);
        shown.append(QVariantMap{{"id", theme.themeID},
                                 {"name", text(theme.name)},
                                 {"rarity", rarityName(theme.themeRarityType)},
                                 {"source", sourceOf(theme)},
                                 {"columns", theme.sliceResolutionOnX},
                                 {"rows", theme.sliceResolutionOnY},
                                 {"collected", collected},
                                 {"total", total},
                                 {"unlocked", collected >= total},
                                 {"selected", selected},
                                 {"isNew", !selected && news.contains(theme.themeID)}});
    }
    return shown;
}

void ThemeShardingController::select(const QString &themeId)
{
    // No signal is needed here: the manager emits OnThemesChanged, and the connection made in
    // created() lists the themes again.
    manager().SelectTheme(themeId);
}

void ThemeShardingController::findPieces(const QString &themeId)
{
    // An unknown id isn't refused: it takes the same way as a premium theme, to the shop.
    const ThemePack *theme = manager().GetThemeByID(themeId);
    if (theme && theme->themeType == ThemeType::World)
        enterModeFromMenu(Levels);
    else if (economySources().openShop)
        economySources().openShop(QStringLiteral("THEME_PACK"));
}

void ThemeShardingController::preview(const QString &themeId)
{
    m_previewed = themeId;
    emit previewChanged();
}

// --- The chests ---

double ThemeShardingController::progress() const
{
    return saved<NormalModeDataHandler>().GetThemeShardingProgressBarValue() / 100;
}

QVariantList ThemeShardingController::chests() const
{
    QVariantList shown;
    for (int chest = 0; chest < Chests; ++chest) {
        QVariantList rewards;
        // value() gives an empty RewardData if the settings hold fewer rewards than there are
        // chests, where an index operator would be out of range.
        for (const PelResource &resource :
             RewardDataUtilities::GetResource(manager().themesData.RewardData.value(chest)))
            rewards.append(QVariantMap{{"icon", resource.id}, {"amount", resource.amount}});
        shown.append(
            QVariantMap{{"claimable", isClaimable(chest)},
                        {"claimed", saved<NormalModeDataHandler>().GetClaimedThemeProgressRewards()->contains(chest)},
                        {"rewards", rewards}});
    }
    return shown;
}

// After the last chest the bar starts again.
void ThemeShardingController::RefreshThemeProgressRewards()
{
    if (saved<NormalModeDataHandler>().GetClaimedThemeProgressRewards()->size() >= Chests) {
        // The two values belong together: a full bar with no chest marked as claimed would let the
        // player claim all four again.
        const SaveAsOne together;
        saved<NormalModeDataHandler>().SetThemeShardingProgressBarValue(0);
        saved<NormalModeDataHandler>().ResetClaimedThemeProgressReward();
    }
    emit progressChanged();
}

void ThemeShardingController::claim(int chest)
{
    if (!isClaimable(chest) || !canGiveNow())
        return;
    const SaveAsOne together;
    // The chest is marked before the reward is requested, so a second click stops at
    // isClaimable().
    saved<NormalModeDataHandler>().AddClaimedThemeProgressReward(chest);
    EconomyManager::Instance()->GiveRevisedBundle(
        {QStringLiteral("GIFT_BOX_PURPLE")},
        RewardDataUtilities::GetResource(manager().themesData.RewardData.value(chest)), Category::ThemeSharding,
        [self = QPointer(this)](CurrencyRequest answer) {
            // The answer may come after the page is destroyed, hence the QPointer. After the last
            // chest this call restarts the bar, while the signal below shows the claimed mark
            // without waiting.
            if (self && answer)
                self->RefreshThemeProgressRewards();
        });
    emit progressChanged();
}

} // namespace Pelmora
