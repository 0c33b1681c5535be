/*
 * Runs the gift trail from choosing it to handing out its gifts. Initialize() picks the trail, and
 * UpdateTimer() calls it again when the trail ends or another one starts. The saved trail and gift
 * numbers hold the player's position; changeTrail() sets it for another trail and strikeOff()
 * advances it. claim() leads free gifts and watched ads to UnlockItem(), while a purchase advances
 * the trail through redeem(). Since ads and purchases take time, the text from turn() tells
 * whether the player is still at the same gift.
 */
#include "Offers/Carousel/FreeCarouselManager.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/RemoteDate.h"
#include "Economy/EconomyManager.h"
#include "Economy/OwedBundle.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "Engine/SettingsFile.h"
#include "Engine/Texts.h"
#include "MainMenu/MainMenuController.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Offers/Carousel/FreeCarouselWindow.h"
#include "Offers/OffersSettings.h"
#include "SaveData/FreeCarouselDataHandler.h"
#include "SaveData/RewardMarks.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/Notices/MainMenuEvents.h"

namespace Pelmora::FreeCarousel {

namespace {

constexpr OwedBundle Gift{"GiftTrail", Category::FreeCarousel};

const QString AdPlacement = QStringLiteral("FreeCarouselItem");
const QString SaleKey = QStringLiteral("GiftTrailSale"); // the last gift that was sold for real money

QByteArray remoteList()
{
    using namespace OffersSettings;
    const int cohort = FreeCarouselCohort();
    // Other cohorts get the standard list. Its function needs the namespace in front, because the
    // bare name means the struct of this namespace.
    return (cohort == 2   ? FreeCarouselConfigAlt2()
            : cohort == 1 ? FreeCarouselConfigAlt1()
                          : OffersSettings::FreeCarouselConfig())
        .toUtf8();
}

Choice chooseConfig(const FreeCarouselSettings &settings)
{
    switch (configSourceInForce(settings.configSource, &CheatModeManager::FreeCarouselSource)) {
    case ConfigSource::Settings:
        return {settings.testConfig, {}}; // used regardless of its dates
    case ConfigSource::TestJSON:
        return GetConfig(readTestJson(QStringLiteral("FreeCarouselTest.json")), settings, utcNow());
    case ConfigSource::Firebase:
        return GetConfig(remoteList(), settings, utcNow());
    }
    return GetConfig({}, settings, utcNow());
}

// Starts a new trail. If it is the previous one, continues it, because the clock may only have been ahead for a while.
void changeTrail(int id)
{
    // Where the player left the previous trail, as "trail/gift".
    const QString FormerKey = QStringLiteral("FormerGiftTrail");
    auto &trail = saved<FreeCarouselDataHandler>();
    // Has to be read before the mark is overwritten below. Without a mark, the split still yields
    // one empty element, so former[0] exists.
    const QStringList former = rewardMark(FormerKey).split(u'/');
    const SaveAsOne together;
    setRewardMark(FormerKey, QStringLiteral("%1/%2").arg(trail.GetCurrentEventID()).arg(trail.GetCurrentItemID()));
    trail.SetCurrentEventID(id);
    // If trail 8 replaces trail 7 at gift 3, the mark becomes "7/3" and trail 8 starts at 0. If 7
    // then returns, it continues at 3 and the mark becomes "8/0". Only one former trail is
    // remembered, so any older one starts at 0 again.
    trail.SetCurrentItemID(former[0] == QString::number(id) ? former.value(1).toInt() : 0);
}

} // namespace

FreeCarouselManager::FreeCarouselManager()
    : settings(readSettingsFile<FreeCarouselSettings>(QStringLiteral("FreeCarousel.json")))
{
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this, &FreeCarouselManager::showButton);
    connect(EconomyManager::Instance(), &EconomyManager::OnProductRedeemed, this, &FreeCarouselManager::redeem);
    connect(&Texts::instance(), &Texts::languageChanged, this, [this] {
        if (m_button)
            m_button->destroy(); // the menu then creates a new one
    });
    GlobalTimerManager::Instance()->Subscribe(1, this, &FreeCarouselManager::UpdateTimer);
}

void FreeCarouselManager::Initialize()
{
    // Cleared before the early returns, because UpdateTimer() would otherwise keep reacting to an
    // old start date while the feature is disabled.
    m_nextStart.reset();
    if (!OffersSettings::FreeCarouselEnabled()) {
        DebugUtils::Log(QStringLiteral("Free Carousel disabled in remote config."));
        return Deinitialize();
    }
    const Choice choice = chooseConfig(settings);
    // Kept even if no trail is running now, so that UpdateTimer() can start the next one when its
    // time comes.
    m_nextStart = choice.nextStart;
    if (!choice.config) {
        DebugUtils::Log(QStringLiteral("Free Carousel Firebase config was not properly set up, aborting."));
        return Deinitialize();
    }
    // GetConfig() has already skipped trails with unreadable dates, so the fallback only concerns
    // the test config from the settings, which then has no end.
    m_deadline = readRemoteDate(choice.config->endDate, DateTime::Kind::Utc).value_or(DateTime::maximum());
    // Has to be determined before m_config is replaced. With the same id, the button and the
    // window stay and are only told to refresh; another id closes them first.
    const bool goesOn = IsAvailable() && m_config->id == choice.config->id;
    if (!goesOn)
        Deinitialize();
    m_config = choice.config;
    if (goesOn)
        return emit renewed(); // the gifts may have changed
    // Compares with the saved id, not with m_config, so the player's position survives a restart
    // of the game during the same trail.
    if (m_config->id != saved<FreeCarouselDataHandler>().GetCurrentEventID())
        changeTrail(m_config->id);
    DebugUtils::Log(QStringLiteral("Free Carousel Manager successfully initialized"));
}

void FreeCarouselManager::Deinitialize()
{
    if (!IsAvailable())
        return;
    if (m_button)
        m_button->destroy();
    if (m_window)
        m_window->Hide();
    // m_nextStart is left alone, because the timer still needs it after a trail has ended.
    m_config.reset();
}

int FreeCarouselManager::currentItem() const
{
    return saved<FreeCarouselDataHandler>().GetCurrentItemID();
}

TimeSpan FreeCarouselManager::timeLeft() const
{
    return m_deadline - utcNow();
}

std::optional<TimeSpan> FreeCarouselManager::timeToNext() const
{
    return m_nextStart ? std::optional(*m_nextStart - utcNow()) : std::nullopt;
}

void FreeCarouselManager::UpdateTimer()
{
    const DateTime now = utcNow();
    // A new search doesn't find the same moment again: GetConfig() excludes a trail at its end and
    // only reports a next start that is later than now.
    if ((IsAvailable() && m_deadline <= now) || (m_nextStart && *m_nextStart <= now))
        Initialize();
    // Checked again, because Initialize() may just have ended the trail.
    if (!IsAvailable())
        return;
    showButton();
    emit ticked();
}

// --- In the menu ---

void FreeCarouselManager::showButton()
{
    const MainMenuController *menu = MainMenuController::Instance();
    if (!menu || !menu->metaGroup || !IsAvailable())
        return;
    // The pointer may still be set after the button was destroyed, for example by a change of
    // language, so both cases are checked.
    if (!m_button || m_button->isDestroyed()) {
        m_button =
            MainMenuButton::Add(menu->metaGroup, QStringLiteral("freeCarousel"), settings.GetIcon(m_config->iconID),
                                text(QStringLiteral("free_carousel")), [this] { OpenUI(); });
        if (!m_button)
            return;
    }
    const int current = currentItem();
    // After the last gift, current equals the size of the list, so the range has to be checked
    // before the access. Ads and purchases don't show the mark.
    m_button->notification->setVisible(current < offers().size() && offers()[current].offerType == u"Free");
    if (m_button->countdownIndicator)
        m_button->countdownIndicator->SetTimeSpan(timeLeft());
}

void FreeCarouselManager::OpenUI()
{
    MainMenuController *menu = MainMenuController::Instance();
    m_window = menu ? menu->popup<FreeCarouselWindow>(QStringLiteral("Offers/FreeCarouselWindow")) : nullptr;
    if (m_window && IsAvailable())
        m_window->Show();
}

// --- Claiming ---

QString FreeCarouselManager::priceOf(const FreeCarouselOfferData &offer) const
{
    const QString product = settings.GetCatalogId(offer.purchaseID);
    return product.isEmpty() ? QString() : EconomyManager::Instance()->GetPrice(product); // most gifts are free
}

QList<RewardItemData> FreeCarouselManager::giftSoldAs(const QString &catalogId) const
{
    const auto price = std::ranges::find(settings.priceData, catalogId, &FreeCarouselSettings::Price::catalogID);
    if (price == settings.priceData.end())
        return {};
    // Starts at the current gift, because earlier ones are already claimed. If gifts 1 and 3 have
    // the same price and the player is at 2, this returns the rewards of 3. IsAvailable() has to
    // come before offers(), which reads m_config.
    for (int i = currentItem(); IsAvailable() && i < offers().size(); ++i) {
        if (offers()[i].offerType == u"IAP" && offers()[i].purchaseID == price->priceId)
            return offers()[i].rewards;
    }
    return price->usualRewards;
}

QString FreeCarouselManager::turn() const
{
    // Gift 2 of trail 7 gives "7/2". After the last gift the result is empty, which claim() and
    // redeem() take as nothing left to claim.
    return IsAvailable() && currentItem() < offers().size()
               ? QStringLiteral("%1/%2").arg(m_config->id).arg(currentItem())
               : QString();
}

void FreeCarouselManager::claim()
{
    // m_asking keeps a second tap from starting another ad or purchase while one is in progress.
    if (turn().isEmpty() || m_asking)
        return;
    // A copy, so that the gift stays intact if m_config is replaced or reset while it is being
    // claimed.
    const FreeCarouselOfferData offer = offers()[currentItem()];
    if (offer.offerType == u"RV")
        watchAd(offer);
    else if (offer.offerType == u"IAP")
        buy(offer);
    else
        UnlockItem(offer);
}

void FreeCarouselManager::buy(const FreeCarouselOfferData &offer)
{
    m_asking = true;
    // Has to be noted before the purchase starts, because redeem() compares it with the gift that
    // is current when the product is redeemed.
    Preferences::instance().setText(SaleKey, turn());
    EconomyManager::Instance()->BuyProduct(
        settings.GetCatalogId(offer.purchaseID),
        [self = QPointer(this)](const RealMoneyPurchaseResult &result) {
            // The result only ends the waiting, also after a failure, so that the player can try
            // again. The trail advances in redeem().
            if (result.purchaseStatus != PurchaseStatus::Success)
                DebugUtils::Log(QStringLiteral("Purchase failed"));
            if (self)
                self->m_asking = false;
        },
        false, 0, offer.rewards);
}

// The player gets the gift even if the trail ended during the ad.
void FreeCarouselManager::watchAd(const FreeCarouselOfferData &offer)
{
    m_asking = true;
    AdManager::Instance()->SendRvSuggestedEvent(AdPlacement);
    // The gift and its turn are captured before the ad. If trail 8 replaces trail 7 meanwhile,
    // "7/2" no longer equals turn(), so UnlockItem() gives the reward without advancing trail 8.
    AdManager::Instance()->ShowRewarded(
        [self = QPointer(this), offer, asked = turn()](bool earned) {
            if (!self)
                return;
            self->m_asking = false;
            if (earned)
                self->UnlockItem(offer, asked);
        },
        AdPlacement);
}

// Marks the gift as claimed in the same change in which it becomes owed.
void FreeCarouselManager::UnlockItem(const FreeCarouselOfferData &offer, const QString &asked)
{
    const SaveAsOne together;
    // Handed on as a callback instead of being run here, so itemsMoved() is separate from
    // struckOff(), which strikeOff() emits at once.
    const auto shown = [self = QPointer(this)] {
        if (self)
            emit self->itemsMoved();
    };
    // Free gifts are claimed immediately and pass no turn, so they always advance the trail.
    if (asked.isEmpty() || asked == turn())
        strikeOff();
    QList<RewardItemData> unique;
    for (const RewardItemData &reward : offer.rewards) {
        // Splits the gift: currencies are noted as owed one by one, and the rest is collected for
        // ClaimReward().
        if (RewardManager::IsCurrency(reward.itemType))
            Gift.Owe({{reward.itemType, reward.itemAmount}});
        else
            unique.append(reward);
    }
    // The callback goes to one receiver only: here if there are just currencies, otherwise to
    // ClaimReward(). Passing it to both could announce the move twice.
    if (unique.isEmpty())
        return Gift.Give(OwedBundle::Show::InBoxes, shown);
    RewardManager::Instance()->ClaimReward(unique, Category::FreeCarousel, shown);
    Gift.Give(OwedBundle::Show::InBoxes);
}

void FreeCarouselManager::strikeOff()
{
    Vantigo::VGAnalytics::NewProgressionEvent(Vantigo::LevelStatus::Complete, QStringLiteral("FreeCarousel"),
                                              QString::number(currentItem()), -1);
    // The analytics event above needs the number of the claimed gift, so it comes before this. The
    // signal comes afterwards, because the window reads the new number when it receives it.
    saved<FreeCarouselDataHandler>().IncreaseCurrentItemID();
    emit struckOff();
}

// The gift itself is granted with the purchase, because it was noted when it was sold. This only marks it as claimed,
// unless the player has moved on to another gift by then. If this phone hasn't sold any gift yet, the purchase counts
// for the current one.
void FreeCarouselManager::redeem(const QString &catalogId)
{
    // The turn is also the default value, so a missing note passes the comparison. If "7/2" was
    // sold but the player is already at "7/3", nothing is struck off. The last condition ignores
    // products that don't belong to the current gift.
    if (turn().isEmpty() || Preferences::instance().getText(SaleKey, turn()) != turn() ||
        settings.GetCatalogId(offers()[currentItem()].purchaseID) != catalogId)
        return;
    strikeOff();
    emit itemsMoved();
}

} // namespace Pelmora::FreeCarousel
