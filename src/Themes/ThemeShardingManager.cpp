/*
 * Decides how pieces are given, what surplus pieces are worth and which picture is behind the
 * game. The themes are read from a settings file once, at construction, while piece counts,
 * selection and the progress bar are kept in the save. Pieces are added through
 * SaveCollectedPiece(), which also moves the bar and emits OnThemesChanged for the pages that
 * listen. A selection is saved first and then passed on to BackgroundPicture. The animation at the
 * end saves nothing: it shows pieces that must have been saved before.
 */
#include "Themes/ThemeShardingManager.h"

#include "Core/Popups/SimplePopup.h"
#include "Core/Widgets/Celebration.h"
#include "Economy/CurrencyIds.h"
#include "Engine/Device.h"
#include "Engine/Incubation.h"
#include "Engine/Saves.h"
#include "Engine/SceneEnd.h"
#include "Engine/SettingsFile.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/BackgroundPicture.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WorldWatch.h"
#include "Tabs/BottomPanelController.h"
#include "Themes/MultipleThemePieces.h"
#include "Themes/ThemePieceScreenController.h"

namespace Pelmora {

ThemeShardingManager::ThemeShardingManager() : themesData(readSettingsFile<ThemesData>(QStringLiteral("Themes.json")))
{
    // Settings can switch the feature on or off, and another account has its own selection, so
    // both choose the background again.
    keepUpToDate(this, Change::Settings | Change::Account, [this] { ShowSelectedTheme(); });
}

const ThemePack *ThemeShardingManager::GetSelectedTheme() const
{
    return GetThemeByID(saved<NormalModeDataHandler>().GetSelectedThemeID());
}

bool ThemeShardingManager::IsSelectedTheme(const ThemePack &theme) const
{
    return saved<NormalModeDataHandler>().GetSelectedThemeID() == theme.themeID;
}

int ThemeShardingManager::GetCollectedPiecesCount(const ThemePack &theme) const
{
    return saved<NormalModeDataHandler>().GetCollectedThemePiecesCount(theme.themeID);
}

bool ThemeShardingManager::IsThemeUnlocked(const ThemePack &theme) const
{
    return GetCollectedPiecesCount(theme) >= theme.TotalPiecesCount();
}

// Surplus pieces add nothing: 10 saved pieces of a 3 by 3 picture are worth 9 * 25 = 225 gems.
int ThemeShardingManager::WorthOfCollected(const ThemePack &theme) const
{
    return GemsPerPiece * std::min(GetCollectedPiecesCount(theme), theme.TotalPiecesCount());
}

void ThemeShardingManager::SaveCollectedPiece(const ThemePack &theme, int pieceCount)
{
    const SaveAsOne together;
    saved<NormalModeDataHandler>().SaveCollectedThemePiece(theme.themeID, pieceCount);
    // The bar moves one step per call, however many pieces are saved at once.
    OnThemePieceCollected();
    emit OnThemesChanged();
}

bool ThemeShardingManager::CollectPiece(const QString &themeID)
{
    const ThemePack *theme = GetThemeByID(themeID);
    if (!theme || IsThemeUnlocked(*theme))
        return false;
    SaveCollectedPiece(*theme, 1);
    return true;
}

void ThemeShardingManager::CollectAll(const ThemePack &theme)
{
    const SaveAsOne together;
    // The worth has to be taken before the missing pieces are saved, or the whole picture would be
    // refunded. With 4 of 9 pieces the player gets 4 * 25 = 100 gems and the 5 missing pieces.
    if (const int worth = WorthOfCollected(theme); worth > 0) {
        ThemeRefund.Owe({{CurrencyIds::GemsKey, worth}});
        ThemeRefund.Give(OwedBundle::Show::Flying);
    }
    if (!IsThemeUnlocked(theme))
        SaveCollectedPiece(theme, theme.TotalPiecesCount() - GetCollectedPiecesCount(theme));
}

void ThemeShardingManager::OnThemePieceCollected()
{
    saved<NormalModeDataHandler>().SetThemeShardingProgressBarValue(
        saved<NormalModeDataHandler>().GetThemeShardingProgressBarValue() + themesData.ProgressBarPercentagePerUnlock);
}

const ThemePack *ThemeShardingManager::GetRandomThemePiece(ThemeType themeType, const QStringList &drawnThemes)
{
    // The rarity is drawn before the themes are looked at, so its odds come from the settings
    // alone. One epic theme among ten common ones is still drawn as often as epic is set to be.
    const ThemeRarityType rarity = themesData.GetRandomRarityType(randomUnit());
    // These pointers lead into the const themesData, so the returned one stays valid for as long
    // as the manager lives.
    QList<const ThemePack *> open;
    for (const ThemePack &theme : themesData.AllThemes) {
        if (theme.themeRarityType == rarity && theme.themeType == themeType && !IsThemeUnlocked(theme) &&
            !drawnThemes.contains(theme.themeID))
            open.append(&theme);
    }
    if (open.isEmpty())
        return nullptr;
    const ThemePack *theme = open[randomInt(0, int(open.size()))];
    const SaveAsOne together;
    SaveCollectedPiece(*theme, 1);
    if (IsThemeUnlocked(*theme)) {
        // A piece that completes a picture counts twice, as SaveCollectedPiece() has already moved
        // the bar: with steps of 2 percent it moves by 4. CollectPiece() and CollectAll() don't
        // add this second step.
        OnThemePieceCollected();
        saved<NormalModeDataHandler>().AddThemeToNotify(theme->themeID);
        BottomPanelController::RefreshSetup();
    }
    return theme;
}

void ThemeShardingManager::UnlockAllThemes()
{
    for (const ThemePack &theme : themesData.AllThemes)
        SaveCollectedPiece(theme, theme.TotalPiecesCount() - GetCollectedPiecesCount(theme));
}

// --- The background ---

// The game's own look is saved as an empty id. A null id means that the player hasn't chosen yet.
void ThemeShardingManager::SelectTheme(const QString &themeID)
{
    saved<NormalModeDataHandler>().SaveThemeAsSelected(themeID.isEmpty() ? QStringLiteral("") : themeID);
    ShowSelectedTheme();
    emit OnThemesChanged();
}

void ThemeShardingManager::ShowSelectedTheme()
{
    // While the feature is off the selection stays in the save, so it comes back when the feature
    // is switched on. A saved id that the settings don't contain is handled like no selection.
    const ThemePack *theme = RemoteConfigManager::ThemeShardingEnabled() ? GetSelectedTheme() : nullptr;
    BackgroundPicture::instance().Choose(theme ? theme->themeID : QString());
}

// Works on its own copy of the list. Gems of the bundle and of the refund become one entry: 500
// gems and four collected pieces give 600. The iterator is used only where nothing is appended,
// since appending may invalidate it.
QList<PelResource> ThemeShardingManager::AddWorthOfCollected(QList<PelResource> rewards, const QString &themeID) const
{
    const ThemePack *theme = GetThemeByID(themeID);
    const int worth = theme ? WorthOfCollected(*theme) : 0;
    const auto gems = std::ranges::find(rewards, QString(CurrencyIds::GemsKey), &PelResource::id);
    if (worth > 0 && gems == rewards.end())
        rewards.append({CurrencyIds::GemsKey, worth});
    else if (worth > 0)
        gems->amount += worth;
    return rewards;
}

void ThemeShardingManager::ShowPicture(const QString &themeID)
{
    const ThemePack *theme = GetThemeByID(themeID);
    const QString name = QStringLiteral("Themes/PicturePopup");
    auto *popup = theme ? m_popups.GetObjById<SimplePopup>(name, name) : nullptr;
    if (!popup)
        return;
    endWithScene(popup);
    popup->setProperty("picture", themeID);
    popup->setProperty("name", text(theme->name));
    popup->Show();
}

// --- What a pack has brought ---

void ThemeShardingManager::StartThemePieceCollectAnimation(const QList<PelResource> &found)
{
    startTask(this, EnableUnlockAnimation(found));
}

static Task<> openChest(QQuickItem *layer)
{
    // The chest can be destroyed from outside during either pause, so the pointer is tested again
    // after each one.
    const QPointer<QQuickItem> chest = createItem(QStringLiteral("Themes/PieceChest"), layer);
    Celebration celebration(chest);
    co_await Celebration::pause(2); // the chest appears and shakes
    if (!chest)
        co_return;
    chest->setProperty("open", true);
    co_await Celebration::pause(0.4);
    if (chest)
        destroyItem(chest);
}

// The list is taken by value because the coroutine goes on after StartThemePieceCollectAnimation()
// has returned, when the caller's list may be gone.
Task<> ThemeShardingManager::EnableUnlockAnimation(QList<PelResource> found)
{
    QQuickItem *layer = Stage::instance().layer(Stage::Layer::Popups);
    co_await openChest(layer);
    // Several pieces of one theme are still a single entry, so three of them use the first screen
    // with an amount of 3. Several entries, or a lone one that is no theme, such as gems, go to
    // the other screen.
    if (found.size() == 1 && GetThemeByID(found.first().id)) {
        auto *screen =
            co_await createViewSlowly<ThemePieceScreenController>(QStringLiteral("Themes/ThemePieceScreen"), layer);
        co_await screen->EnableScreen(found.first().id, found.first().amount);
        screen->destroy();
    } else {
        auto *screen = co_await createViewSlowly<MultipleThemePieces>(QStringLiteral("Themes/MultiplePieces"), layer);
        co_await screen->Play(found);
        screen->destroy();
    }
}

} // namespace Pelmora
