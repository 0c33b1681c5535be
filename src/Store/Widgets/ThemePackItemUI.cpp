#include "Store/Widgets/ThemePackItemUI.h"

#include "Core/Text/TimeUtilities.h"
#include "Core/Text/Utilities.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Tabs/BottomPanelController.h"
#include "Themes/ThemeShardingManager.h"

#include <QPointer>

namespace Pelmora {

namespace {

constexpr int GemsPerAd = 10;

// For a player who has all of the rarity that was drawn: one that still lacks pieces, if there is any. Null when there
// are no such themes at all.
const ThemePack *anyPremiumTheme()
{
    const ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    QList<const ThemePack *> open, complete;
    for (const ThemePack &theme : themes.themesData.AllThemes) {
        if (theme.themeType == ThemeType::Premium)
            (themes.IsThemeUnlocked(theme) ? complete : open).append(&theme);
    }
    const QList<const ThemePack *> &possible = open.isEmpty() ? complete : open;
    return possible.isEmpty() ? nullptr : possible[randomInt(0, int(possible.size()))];
}

// False when it finds no place.
bool addPiece(const ThemePack *theme)
{
    ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    if (!theme || themes.IsThemeUnlocked(*theme))
        return false;
    themes.SaveCollectedPiece(*theme, 1);
    return true;
}

// What was paid for, as the collect animation shows it. A drawn piece brings a second one of its picture; whatever
// finds no place in a picture comes back as gems, one for each gem or token that it cost.
QStringList drawPieces(int price, int pieces)
{
    ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    QStringList shown;
    int refund = 0;
    for (int i = 0; i < pieces; ++i) {
        const ThemePack *drawn = themes.GetRandomThemePiece(ThemeType::Premium, shown);
        const ThemePack *theme = drawn ? drawn : anyPremiumTheme();
        const bool hasPlace = addPiece(theme);
        if (!hasPlace)
            refund += price / pieces;
        shown.append(drawn || hasPlace ? theme->themeID : QString());
    }
    if (shown.count(QString()) == pieces)
        refund = price;
    if (refund > 0)
        ThemeRefund.GiveAtOnce({{CurrencyIds::GemsKey, refund}});
    return shown;
}

} // namespace

void ThemePackItemUI::shown()
{
    connect(EconomyManager::Instance(), &EconomyManager::OnBalanceChanged, this, [this](const QString &currency) {
        if (currency == CurrencyIds::ThemeShardTokenKey)
            emit changed();
    });
    CheckRewardedAdsAvailable();
}

int ThemePackItemUI::tokens()
{
    return EconomyManager::Instance()->GetBalance(CurrencyIds::ThemeShardTokenKey);
}

void ThemePackItemUI::setBusy(bool busy)
{
    m_busy = busy;
    emit changed();
}

// --- For an ad ---

QString ThemePackItemUI::adWait()
{
    return Utilities::GetRemainingDurationText(
        TimeUtilities::GetDurationUntilNextDay(saved<NormalModeDataHandler>().GetThemeRewardedAdsResetTime()));
}

void ThemePackItemUI::CheckRewardedAdsAvailable()
{
    m_adReady = TimeUtilities::IsDurationGreaterThan24Hours(
        saved<NormalModeDataHandler>().GetThemeRewardedAdsResetTime(), localNow());
    if (saved<NormalModeDataHandler>().GetWatchedThemeRewardedAdsCount() >=
        ThemeShardingManager::Instance()->GetPieceUnlockRewardedAdsLimit())
        saved<NormalModeDataHandler>().ResetWatchedThemeRewardedAdsCount();
    emit changed();
    BottomPanelController::RefreshSetup();
}

void ThemePackItemUI::Update()
{
    ShopItemUI::Update();
    if (!m_adReady && TimeUtilities::IsDurationGreaterThan24Hours(
                          saved<NormalModeDataHandler>().GetThemeRewardedAdsResetTime(), localNow()))
        CheckRewardedAdsAvailable();
}

void ThemePackItemUI::GetThemePieceWithAds()
{
    if (!m_adReady || m_busy)
        return;
    setBusy(true);
    const auto watched = [self = QPointer(this)](bool rewarded) {
        if (rewarded) {
            ThemeShardingManager &themes = *ThemeShardingManager::Instance();
            const SaveAsOne together;
            const ThemePack *drawn = themes.GetRandomThemePiece(ThemeType::Premium);
            const ThemePack *theme = drawn ? drawn : anyPremiumTheme();
            if (!drawn && !addPiece(theme))
                ThemeRefund.GiveAtOnce({{CurrencyIds::GemsKey, GemsPerAd}});
            if (theme)
                themes.StartThemePieceCollectAnimation({theme->themeID});
            saved<NormalModeDataHandler>().SaveWatchedThemeRewardedAdsCount(1);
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

void ThemePackItemUI::GetThemePieceWithCurrency(const QString &currency, int count, int pieces)
{
    if (m_busy)
        return;
    setBusy(true);
    EconomyManager::Instance()->Use(
        {currency, count}, Category::ThemePack, [=, self = QPointer(this)](CurrencyRequest paid) {
            if (paid)
                ThemeShardingManager::Instance()->StartThemePieceCollectAnimation(drawPieces(count, pieces));
            if (self)
                self->setBusy(false);
        });
}

} // namespace Pelmora
