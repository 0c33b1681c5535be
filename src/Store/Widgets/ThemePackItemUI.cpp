/*
 * Turns a watched ad or a paid pack into picture pieces, with gems for those that find no room.
 * Both ways take the same path: the item is marked busy, the ad or the payment starts, and its
 * callback lets a fresh FoundPieces draw, refund the rest and pass the result to the collect
 * animation. The callbacks hold the item by QPointer and grant the pieces even if it is gone by
 * then. Ads are limited by a saved count and a saved time, from which 24 hours have to pass.
 */
#include "Store/Widgets/ThemePackItemUI.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/TimeUtilities.h"
#include "Core/Text/Utilities.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "Engine/WrittenNumbers.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Tabs/BottomPanelController.h"
#include "Themes/ThemeShardingManager.h"

#include <QPointer>

namespace Pelmora {

namespace {

constexpr int GemsPerAd = 10;
constexpr int PiecesPerDraw = 2; // for the same picture

struct Pack
{
    int draws;
    int gems;
    int tokens;
};
// The second pack gives 11 draws for 10 tokens, which makes 11 * 2 = 22 pieces. buyPack() takes an
// index into this array, and packs() lists the packs in the same order.
constexpr Pack Packs[] = {{1, 2 * GemsPerPiece, 1}, {11, 500, 10}};

int tokens()
{
    return EconomyManager::Instance()->GetBalance(CurrencyIds::ThemeShardTokenKey);
}

// In tokens if the player has enough, otherwise in gems.
PelResource priceOf(const Pack &pack)
{
    // With 9 tokens the second pack costs 500 gems, with 10 it costs 10 tokens. The balance is
    // read at each call, so the same pack may change its currency between two purchases.
    return tokens() >= pack.tokens ? PelResource{CurrencyIds::ThemeShardTokenKey, pack.tokens}
                                   : PelResource{CurrencyIds::GemsKey, pack.gems};
}

// The pieces that a pack has brought, grouped by picture.
class FoundPieces
{
public:
    void draw(int pieces);                  // pieces of one random picture, if it has room for them
    void payForTheRest(int sold, int gems); // refunds the share of pieces that didn't fit anywhere
    const QList<PelResource> &all() const { return m_found; }

private:
    const ThemePack *openPicture() const;
    void note(const ThemePack &theme);

    // One entry per picture with the number of its pieces, and possibly a last one with the
    // refunded gems.
    QList<PelResource> m_found;
    QStringList m_drawn;
    // Pieces that found a place. The refund is worked out from this number, so whatever saves a
    // piece must also call note().
    int m_pieces = 0;
};

void FoundPieces::note(const ThemePack &theme)
{
    ++m_pieces;
    const auto known = std::ranges::find(m_found, theme.themeID, &PelResource::id);
    if (known == m_found.end())
        m_found.append({theme.themeID, 1});
    else
        ++known->amount;
}

// Finds a picture for pieces that don't fit into the drawn one, preferably one that already got some from this pack.
// Null if all are complete.
const ThemePack *FoundPieces::openPicture() const
{
    const ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    QList<const ThemePack *> open, begun;
    for (const ThemePack &theme : themes.themesData.AllThemes) {
        if (theme.themeType != ThemeType::Premium || themes.IsThemeUnlocked(theme))
            continue;
        open.append(&theme);
        if (std::ranges::find(m_found, theme.themeID, &PelResource::id) != m_found.end())
            begun.append(&theme);
    }
    // A picture in `begun` is also in `open`, so the list chosen here is empty only when no
    // premium picture has room.
    const QList<const ThemePack *> &possible = begun.isEmpty() ? open : begun;
    return possible.isEmpty() ? nullptr : possible[randomInt(0, int(possible.size()))];
}

void FoundPieces::draw(int pieces)
{
    ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    const ThemePack *drawn = themes.GetRandomThemePiece(ThemeType::Premium, m_drawn); // includes its first piece
    if (drawn) {
        m_drawn.append(drawn->themeID);
        note(*drawn);
    }
    // A drawn picture already has its first piece, so the loop starts at 1; without one, all the
    // pieces are placed here.
    for (int piece = drawn ? 1 : 0; piece < pieces; ++piece) {
        // Asked again for each piece, because the one before may have completed the picture.
        const ThemePack *theme = drawn && !themes.IsThemeUnlocked(*drawn) ? drawn : openPicture();
        if (!theme)
            return DebugUtils::Log(QStringLiteral("No themes available at all, giving full refund"));
        themes.SaveCollectedPiece(*theme, 1);
        note(*theme);
    }
}

void FoundPieces::payForTheRest(int sold, int gems)
{
    // If 20 of 22 pieces found a place in the pack for 500 gems, 500 * 2 / 22 = 45.45 is rounded
    // to 45. The double keeps the fraction until then.
    const int worth = qRound(double(gems) * (sold - m_pieces) / sold);
    if (worth == 0)
        return;
    DebugUtils::Log(QStringLiteral("Theme is already unlocked (duplicate), adding %1 to refund").arg(worth));
    ThemeRefund.GiveAtOnce({{CurrencyIds::GemsKey, worth}});
    // Bypasses note(), as gems must not count as a piece. The caller reads all() after this, so
    // the animation gets the refund too.
    m_found.append({CurrencyIds::GemsKey, worth});
}

} // namespace

void ThemePackItemUI::shown()
{
    // The token balance decides the currency of each pack and is part of the written price, so
    // `packs` has to be read again. A change of gems alters neither.
    connect(EconomyManager::Instance(), &EconomyManager::OnBalanceChanged, this, [this](const QString &currency) {
        if (currency == CurrencyIds::ThemeShardTokenKey)
            emit changed();
    });
    CheckRewardedAdsAvailable();
}

QVariantList ThemePackItemUI::packs()
{
    QVariantList shown;
    for (const Pack &pack : Packs) {
        const PelResource price = priceOf(pack);
        const bool isForTokens = price.id == CurrencyIds::ThemeShardTokenKey;
        // A price in tokens is written together with the balance, for example 12 of 10; one in
        // gems stands alone.
        shown.append(
            QVariantMap{{"draws", pack.draws},
                        {"pieces", pack.draws * PiecesPerDraw},
                        {"currency", price.id},
                        {"price", isForTokens ? writtenFraction(tokens(), price.amount) : written(price.amount)}});
    }
    return shown;
}

void ThemePackItemUI::setBusy(bool busy)
{
    m_busy = busy;
    emit changed();
}

// --- For watching an ad ---

QString ThemePackItemUI::adWait()
{
    return Utilities::GetRemainingDurationText(
        TimeUtilities::GetDurationUntilNextDay(saved<NormalModeDataHandler>().GetThemeRewardedAdsResetTime()));
}

void ThemePackItemUI::CheckRewardedAdsAvailable()
{
    m_adReady = TimeUtilities::IsDurationGreaterThan24Hours(
        saved<NormalModeDataHandler>().GetThemeRewardedAdsResetTime(), localNow());
    // Starts the next round of ads. Once the limit is reached, the wait depends on the saved time
    // alone, so the count can be cleared at once.
    if (saved<NormalModeDataHandler>().GetWatchedThemeRewardedAdsCount() >=
        ThemeShardingManager::Instance()->GetPieceUnlockRewardedAdsLimit())
        saved<NormalModeDataHandler>().ResetWatchedThemeRewardedAdsCount();
    emit changed();
    BottomPanelController::RefreshSetup();
}

void ThemePackItemUI::Update()
{
    ShopItemUI::Update();
    // Runs the full check only when the wait has just ended. That check refreshes the whole bar,
    // which would be too much for every second.
    if (!m_adReady && TimeUtilities::IsDurationGreaterThan24Hours(
                          saved<NormalModeDataHandler>().GetThemeRewardedAdsResetTime(), localNow()))
        CheckRewardedAdsAvailable();
}

void ThemePackItemUI::GetThemePieceWithAds()
{
    if (!m_adReady || m_busy)
        return;
    // Set before the ad starts, so that a second tap can't start another one or a purchase.
    setBusy(true);
    const auto watched = [self = QPointer(this)](bool rewarded) {
        if (rewarded) {
            ThemeShardingManager &themes = *ThemeShardingManager::Instance();
            const SaveAsOne together;
            FoundPieces found;
            found.draw(1);
            // One piece was earned: if it found a place, nothing is left to pay, otherwise the
            // refund is all 10 gems.
            found.payForTheRest(1, GemsPerAd);
            themes.StartThemePieceCollectAnimation(found.all());
            saved<NormalModeDataHandler>().SaveWatchedThemeRewardedAdsCount(1);
            // The 24 hours start with the last ad of a round. This must come before
            // CheckRewardedAdsAvailable() below, which clears the count that is compared here.
            if (saved<NormalModeDataHandler>().GetWatchedThemeRewardedAdsCount() >=
                themes.GetPieceUnlockRewardedAdsLimit())
                saved<NormalModeDataHandler>().SaveThemeRewardedAdsResetTime(localNow());
        }
        if (self) {
            self->setBusy(false);
            self->CheckRewardedAdsAvailable();
        }
    };
    AdManager::Instance()->ShowRewarded(watched, QStringLiteral("ThemePackPurchase"));
}

// --- For gems and tokens ---

void ThemePackItemUI::buyPack(int place)
{
    // Shared with the ads, so an ad and a purchase can't run at the same time.
    if (m_busy)
        return;
    setBusy(true);
    // `place` must be 0 or 1. The reference points into the constant array, so the callback can
    // still use it after this method has returned.
    const Pack &pack = Packs[place];
    EconomyManager::Instance()->Use(priceOf(pack), Category::ThemePack, [&, self = QPointer(this)](auto paid) {
        if (paid) {
            FoundPieces found;
            for (int draw = 0; draw < pack.draws; ++draw)
                found.draw(PiecesPerDraw);
            // The refund is based on the price in gems, even if the player paid with tokens.
            found.payForTheRest(pack.draws * PiecesPerDraw, pack.gems);
            ThemeShardingManager::Instance()->StartThemePieceCollectAnimation(found.all());
        }
        // Also reached when the payment failed, so that the player can try again.
        if (self)
            self->setBusy(false);
    });
}

} // namespace Pelmora
