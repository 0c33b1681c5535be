#pragma once

#include "Core/Core.h"
#include "Core/Popups/UIElements.h"
#include "Economy/OwedBundle.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Themes/ThemesData.h"

#include <QObject>

namespace Pelmora {

inline constexpr OwedBundle ThemeRefund{"ThemeRefund", Category::ThemeSharding}; // for pieces that no picture needs
inline constexpr int GemsPerPiece = 25;                                          // the shop's price

// The pictures that the player collects, and the one behind the game.
class ThemeShardingManager : public QObject, public Service<ThemeShardingManager>
{
    Q_OBJECT

public:
    ThemeShardingManager();

    const ThemesData themesData;

    const ThemePack *GetThemeByID(const QString &themeID) const { return themesData.GetThemeByID(themeID); }
    const ThemePack *GetSelectedTheme() const; // null if none is selected
    bool IsSelectedTheme(const ThemePack &theme) const;
    int GetCollectedPiecesCount(const ThemePack &theme) const;
    bool IsThemeUnlocked(const ThemePack &theme) const;
    int WorthOfCollected(const ThemePack &theme) const; // in gems, which a bundle adds for these pieces

    void SaveCollectedPiece(const ThemePack &theme, int pieceCount);
    bool CollectPiece(const QString &themeID); // one; false if the picture is complete or unknown
    void CollectAll(const ThemePack &theme);   // the missing ones, and gems for the others
    void OnThemePieceCollected();              // the progress bar moves one step
    // A random unfinished theme to give a piece of, except those already drawn. Null if the drawn rarity has none.
    const ThemePack *GetRandomThemePiece(ThemeType themeType, const QStringList &drawnThemes = {});
    int GetPieceUnlockRewardedAdsLimit() const { return themesData.DailyRewardedAdsLimit; }
    void UnlockAllThemes(); // for testers

    void SelectTheme(const QString &themeID); // empty: the game's own look
    void ShowSelectedTheme();                 // behind the game, if the feature is on
    // The rewards of a bundle with a picture, plus gems for the pieces of it that the player already has.
    QList<PelResource> AddWorthOfCollected(QList<PelResource> rewards, const QString &themeID) const;
    void ShowPicture(const QString &themeID); // a preview for players who may want to buy it
    // Shows what a pack has brought: the pieces of each theme, and gems for those that no picture needs.
    void StartThemePieceCollectAnimation(const QList<PelResource> &found);

signals:
    void OnThemesPanelOpened();
    void OnThemesPanelClosed();
    void OnThemesChanged();

private:
    Task<> EnableUnlockAnimation(QList<PelResource> found);

    UIElements m_popups;
};

} // namespace Pelmora
