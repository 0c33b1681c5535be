#pragma once

#include "Core/Core.h"
#include "Core/Popups/UIElements.h"
#include "Economy/OwedBundle.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Themes/ThemesData.h"

#include <QObject>

namespace Pelmora {

inline constexpr OwedBundle ThemeRefund{"ThemeRefund", Category::ThemeSharding}; // for pieces that found no place
inline constexpr int GemsPerPiece = 25;                                          // as the shop sells them

// The pictures that the player collects, and the one that lies behind the game.
class ThemeShardingManager : public QObject, public Service<ThemeShardingManager>
{
    Q_OBJECT

public:
    ThemeShardingManager();

    const ThemesData themesData;

    const ThemePack *GetThemeByID(const QString &themeID) const { return themesData.GetThemeByID(themeID); }
    const ThemePack *GetSelectedTheme() const; // null when none is
    bool IsSelectedTheme(const ThemePack &theme) const;
    int GetCollectedPiecesCount(const ThemePack &theme) const;
    bool IsThemeUnlocked(const ThemePack &theme) const;
    int WorthOfCollected(const ThemePack &theme) const; // in gems: what a bundle brings for what he has of its picture

    void SaveCollectedPiece(const ThemePack &theme, int pieceCount);
    bool CollectPiece(const QString &themeID); // one; false when the picture is complete, or there is none
    void CollectAll(const ThemePack &theme);   // the missing ones, and the worth of the others
    void OnThemePieceCollected();              // the bar moves one step
    // One piece of a theme that is still open and not among those already drawn; null when the drawn rarity has none.
    const ThemePack *GetRandomThemePiece(ThemeType themeType, const QStringList &drawnThemes = {});
    int GetPieceUnlockRewardedAdsLimit() const { return themesData.DailyRewardedAdsLimit; }
    void UnlockAllThemes(); // for testers

    void SelectTheme(const QString &themeID); // empty: the game's own look
    void ShowSelectedTheme();                 // behind the game, when the feature is on
    // What comes with the picture of a bundle: the rewards, with the worth of the pieces that he has.
    QList<PelResource> AddWorthOfCollected(QList<PelResource> rewards, const QString &themeID) const;
    void ShowPicture(const QString &themeID); // as it will be, for who thinks of buying it
    // Shows what a pack has brought: so many pieces of each theme, and gems for those that found no place.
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
