#include "Store/Widgets/ThemePackItemUI.h"

#include "Core/Text/DebugUtils.h"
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

NormalModeDataHandler &saved()
{
    return *SaveDataManager::Instance()->NormalModeDataHandler;
}

// For a player who has all of the rarity that was drawn. Null when there are no such themes at all.
const ThemePack *anyPremiumTheme()
{
    QList<const ThemePack *> premium;
    for (const ThemePack &theme : ThemeShardingManager::Instance()->themesData.AllThemes) {
        if (theme.themeType == ThemeType::Premium)
            premium.append(&theme);
    }
    return premium.isEmpty() ? nullptr : premium[randomInt(0, int(premium.size()))];
}

// What was paid for, as the collect animation shows it. A drawn piece brings a second one of its picture; whatever
// finds no place in a picture comes back as gems.
QStringList drawPieces(int price, int pieces)
{
    ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    QStringList shown;
    int refund = 0;
    for (int i = 0; i < pieces; ++i) {
        const ThemePack *drawn = themes.GetRandomThemePiece(ThemeType::Premium, shown);
        const ThemePack *theme = drawn ? drawn : anyPremiumTheme();
        const bool hasPlace = theme && !themes.IsThemeUnlocked(*theme);
        if (hasPlace)
            themes.SaveCollectedPiece(*theme, 1);
        else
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
    return Utilities::GetRemainingDurationText(saved().GetThemeRewardedAdsResetTime().addDays(1) - localNow());
}

void ThemePackItemUI::CheckRewardedAdsAvailable()
{
    const TimeSpan since = localNow() - saved().GetThemeRewardedAdsResetTime();
    m_adReady = since > TimeSpan::fromHours(24) || since < TimeSpan::fromHours(-24);
    if (saved().GetWatchedThemeRewardedAdsCount() >= ThemeShardingManager::Instance()->GetPieceUnlockRewardedAdsLimit())
        saved().ResetWatchedThemeRewardedAdsCount();
    emit changed();
    BottomPanelController::RefreshSetup();
}

void ThemePackItemUI::Update()
{
    ShopItemUI::Update();
    if (!m_adReady && localNow() > saved().GetThemeRewardedAdsResetTime().addDays(1))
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
            if (theme && !drawn)
                DebugUtils::Log(QStringLiteral("No unlocked themes available, giving duplicate piece for theme: ") +
                                theme->themeID);
            if (theme)
                themes.StartThemePieceCollectAnimation({theme->themeID});
            saved().SaveWatchedThemeRewardedAdsCount(1);
            if (saved().GetWatchedThemeRewardedAdsCount() >= themes.GetPieceUnlockRewardedAdsLimit())
                saved().SaveThemeRewardedAdsResetTime(localNow());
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
        {currency, count}, Category::ThemePack, [self = QPointer(this), count, pieces](CurrencyRequest paid) {
            if (paid)
                ThemeShardingManager::Instance()->StartThemePieceCollectAnimation(drawPieces(count, pieces));
            if (self)
                self->setBusy(false);
        });
}

} // namespace Pelmora
