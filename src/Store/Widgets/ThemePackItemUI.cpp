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

// For a player who has all of the rarity that was drawn.
QString anyPremiumTheme()
{
    QStringList ids;
    for (const ThemePack &theme : ThemeShardingManager::Instance()->themesData.AllThemes) {
        if (theme.themeType == ThemeType::Premium)
            ids.append(theme.themeID);
    }
    return ids.isEmpty() ? QString() : ids[randomInt(0, int(ids.size()))];
}

// Draws the pieces that were paid for; what finds no place comes back as gems.
QStringList drawPieces(int price, int pieces)
{
    ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    QStringList drawn;
    int refund = 0;
    for (int i = 0; i < pieces; ++i) {
        const ThemePack *theme = themes.GetRandomThemePiece(ThemeType::Premium, drawn);
        drawn.append(theme ? theme->themeID : QString());
        if (!theme)
            refund += price / pieces;
    }
    if (drawn.count(QString()) == pieces)
        refund = price;
    if (refund > 0)
        ThemeRefund.GiveOrOwe({{CurrencyIds::GemsKey, refund}});
    return drawn;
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
            const ThemePack *theme = themes.GetRandomThemePiece(ThemeType::Premium);
            const QString shown = theme ? theme->themeID : anyPremiumTheme();
            if (!theme)
                DebugUtils::Log(QStringLiteral("No unlocked themes available, giving duplicate piece for theme: ") +
                                shown);
            if (!shown.isEmpty())
                themes.StartThemePieceCollectAnimation({shown});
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
