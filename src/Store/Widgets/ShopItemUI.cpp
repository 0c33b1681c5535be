/*
 * Presents one shop entry and lets the player buy it or claim it for an ad. Setup() stores the
 * entry, from which the texts, rewards and badges are worked out each time they are read; changed
 * tells QML to read them again, while updated is for what depends on time or on a running claim.
 * The page calls Update() regularly. buy() sends free items to claim() and the others to the
 * EconomyManager, and both leave callbacks that may run after the widget is gone.
 */
#include "Store/Widgets/ShopItemUI.h"

#include "Core/Text/FormatUtils.h"
#include "Economy/EconomyManager.h"
#include "Economy/OwedBundle.h"
#include "Engine/Device.h"
#include "Engine/LineBreaks.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/BackgroundPicture.h"
#include "Shell/ChronoManager.h"
#include "Tabs/BottomPanelController.h"
#include "Themes/ThemeShardingManager.h"

#include <QPointer>

namespace Pelmora {

namespace {

constexpr OwedBundle ForAd{"ShopItemForAd", Category::Shop};

const QString AdPlacement = QStringLiteral("shopItem");

QString textOrNone(const QString &key)
{
    return key.isEmpty() ? QString() : text(key);
}

} // namespace

ShopItemUI::ShopItemUI(QQuickItem *parent) : View(parent)
{
    connect(&Texts::instance(), &Texts::languageChanged, this, &ShopItemUI::changed);
    connect(ThemeShardingManager::Instance(), &ThemeShardingManager::OnThemesChanged, this, [this] {
        // Other items show nothing that depends on which themes the player owns.
        if (!m_entry.theme.isEmpty())
            emit changed();
    });
}

void ShopItemUI::Setup(const ShopEntry &entry)
{
    m_entry = entry;
    // Lets ShopPage::scrollTo() find an item directly in the container by its product id.
    setObjectName(entry.item.catalogId);
    // Sent once per Setup(), so each refill of the page reports the offer again.
    if (isFree())
        AdManager::Instance()->SendRvSuggestedEvent(AdPlacement);
    shown();
    emit changed();
    // Sets the availability at once instead of leaving it to the page's next round.
    Update();
}

void ShopItemUI::Update()
{
    // Works both ways: the page also updates inactive items, so one whose time comes appears
    // without a refill.
    setActive(m_entry.IsAvailable());
    emit updated();
}

void ShopItemUI::buy()
{
    if (isFree())
        return claim();
    // Holds a copy of the flag and not the widget, which may have been replaced by the time the
    // result arrives. After a successful sale purchase the player is taken to the home tab, but
    // only if the shop tab is still selected.
    const auto bought = [isOnSale = m_entry.isOnSale](const RealMoneyPurchaseResult &result) {
        if (isOnSale && result.purchaseStatus == PurchaseStatus::Success &&
            BottomPanelController::IsBottomPanelButtonSelected(PanelType::shop))
            BottomPanelController::EnableHomePanelSelection();
    };
    EconomyManager::Instance()->BuyProduct(m_entry.item.catalogId, bought, m_entry.discountEnabled,
                                           m_entry.discountPercentage);
}

// --- Content ---

QString ShopItemUI::title() const
{
    return textOrNone(m_entry.item.nameKey);
}

QString ShopItemUI::description() const
{
    return textOrNone(m_entry.item.descriptionKey);
}

QString ShopItemUI::icon() const
{
    return m_entry.item.mainIconName.isEmpty() ? QString()
                                               : QStringLiteral("GameResources/") + m_entry.item.mainIconName;
}

// If the player already owns the picture, its value in gems is shown instead.
QVariantList ShopItemUI::rewards() const
{
    const ThemeShardingManager &themes = *ThemeShardingManager::Instance();
    QVariantList shown;
    const ThemePack *theme = themes.GetThemeByID(m_entry.theme);
    if (theme && !themes.IsThemeUnlocked(*theme))
        shown.append(QVariantMap{{"theme", theme->themeID},
                                 {"picture", BackgroundPicture::source(theme->themeID)},
                                 {"name", text(theme->name)}});
    for (const PelResource &reward : themes.AddWorthOfCollected(m_entry.rewards, m_entry.theme)) {
        const QString icon = reward.id == CurrencyIds::GemsKey ? QStringLiteral("GEM_M") : reward.id;
        shown.append(QVariantMap{{"icon", QStringLiteral("GameResources/") + icon}, {"amount", reward.amount}});
    }
    return shown;
}

void ShopItemUI::showPicture(const QString &theme)
{
    ThemeShardingManager::Instance()->ShowPicture(theme);
}

QStringList ShopItemUI::badges() const
{
    QStringList shown;
    if (m_entry.item.badges.contains(u"topSeller"))
        shown.append(text(QStringLiteral("shop_top_seller")));
    if (m_entry.item.badges.contains(u"bestValue"))
        shown.append(text(QStringLiteral("shop_best_value")));
    return shown;
}

QString ShopItemUI::timeLeft() const
{
    const std::optional<Schedule> &schedule = m_entry.item.schedule;
    // An end at the maximum date means that the offer has no end, so there is nothing to count
    // down.
    if (!m_entry.item.showTimer || !schedule || schedule->GetEndDateTime() == DateTime::maximum())
        return {};
    return FormatUtils::GetFormattedTimeLeft(schedule->GetEndDateTime() - ChronoManager::Instance()->ServerTime());
}

// --- Free items ---

// The last claim is saved in UTC seconds.
TimeSpan ShopItemUI::cooldownLeft() const
{
    const qint64 last = saved<PlayerDataHandler>().GetLastPurchaseTimestampForId(m_entry.item.purchaseId);
    // With a cooldown of 7200, a claim at 1000 and the time now 4600, 3600 seconds have passed and
    // 3600 are left. If the claim was saved as 5000, 400 count as passed and 6800 are left, not
    // 7600.
    const double passed = std::abs(double(utcNow().toUnixSeconds() - last)); // the clock may have been ahead
    return TimeSpan::fromSeconds(m_entry.item.purchaseCooldown - passed);
}

bool ShopItemUI::isClaimable() const
{
    return isFree() && !isPending && cooldownLeft() <= TimeSpan() && AdManager::Instance()->IsRewardedReady();
}

QString ShopItemUI::waitText() const
{
    if (!isFree() || isPending)
        return {};
    // The cooldown comes before the state of the ads, so "unavailable" appears only when an ad is
    // all that is missing.
    if (const TimeSpan left = cooldownLeft(); left > TimeSpan())
        return text(QStringLiteral("name_and_value"))
            .replace("%name%", text(QStringLiteral("next")).toUpper())
            .replace("%value%", inOneLine(FormatUtils::GetFormattedTimeLeft(left)));
    return AdManager::Instance()->IsRewardedReady() ? QString() : text(QStringLiteral("unavailable")).toUpper();
}

void ShopItemUI::claim()
{
    if (!isClaimable())
        return;
    // Set before the ad starts, so isClaimable() refuses a second tap until the callback has run.
    isPending = true;
    emit updated();
    EconomyManager::Instance()->ShowEconomyLoadingPanel(true);
    const QPointer<ShopItemUI> self = this;
    // The item is copied, because the reward and its cooldown must be recorded even if the widget
    // no longer exists.
    const auto ended = [self, item = m_entry.item](bool rewarded) {
        // Comes before all conditions, so the loading panel also goes away when the ad was
        // cancelled or the widget is gone.
        EconomyManager::Instance()->ShowEconomyLoadingPanel(false);
        if (rewarded) {
            // Makes the start of the cooldown and the owed reward one change, so a player who
            // leaves here has either both or neither.
            const SaveAsOne together;
            saved<PlayerDataHandler>().SetLastPurchaseTimestampForId(item.purchaseId, utcNow().toUnixSeconds());
            ForAd.Owe(item.customRewardBundle);
            ForAd.Give(OwedBundle::Show::InBoxes);
        }
        if (self) {
            self->isPending = false;
            emit self->updated();
        }
    };
    AdManager::Instance()->ShowRewarded(ended, AdPlacement);
}

} // namespace Pelmora
