#include "Offers/Carousel/FreeCarouselManager.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/RemoteDate.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "Engine/SettingsFile.h"
#include "Engine/Texts.h"
#include "MainMenu/MainMenuController.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Offers/Carousel/FreeCarouselWindow.h"
#include "Offers/OffersSettings.h"
#include "SaveData/FreeCarouselDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/Notices/MainMenuEvents.h"

namespace Pelmora::FreeCarousel {

namespace {

const QString AdPlacement = QStringLiteral("FreeCarouselItem");

FreeCarouselDataHandler &saved()
{
    return *SaveDataManager::Instance()->FreeCarouselDataHandler;
}

QByteArray remoteList()
{
    using namespace OffersSettings;
    const int cohort = FreeCarouselCohort();
    return (cohort == 2   ? FreeCarouselConfigAlt2()
            : cohort == 1 ? FreeCarouselConfigAlt1()
                          : OffersSettings::FreeCarouselConfig())
        .toUtf8();
}

} // namespace

FreeCarouselManager::FreeCarouselManager()
    : settings(readSettingsFile<FreeCarouselSettings>(QStringLiteral("FreeCarousel.json")))
{}

void FreeCarouselManager::Initialize()
{
    if (IsAvailable())
        return;
    if (!OffersSettings::FreeCarouselEnabled()) {
        DebugUtils::Log(QStringLiteral("Free Carousel disabled in remote config."));
        return;
    }
    const Choice choice = GetConfig(remoteList(), settings, utcNow());
    if (!choice.config) {
        DebugUtils::Log(QStringLiteral("Free Carousel Firebase config was not properly set up, aborting."));
        return;
    }
    m_config = choice.config;
    m_nextStart = choice.nextStart;
    m_deadline = *readRemoteDate(m_config->endDate, DateTime::Kind::Utc);
    if (m_config->id != saved().GetCurrentEventID()) {
        const SaveAsOne together;
        saved().ResetCurrentItemID();
        saved().SetCurrentEventID(m_config->id);
    }
    connect(&MainMenuEvents::instance(), &MainMenuEvents::OnMainMenuUpdated, this, &FreeCarouselManager::showButton);
    connect(EconomyManager::Instance(), &EconomyManager::OnProductRedeemed, this, &FreeCarouselManager::redeem);
    connect(&Texts::instance(), &Texts::languageChanged, this, [this] {
        if (m_button)
            m_button->destroy(); // the menu gets a new one
    });
    GlobalTimerManager::Instance()->Subscribe(1, this, &FreeCarouselManager::UpdateTimer);
    DebugUtils::Log(QStringLiteral("Free Carousel Manager successfully initialized"));
}

void FreeCarouselManager::Deinitialize()
{
    GlobalTimerManager::Instance()->Unsubscribe(this, &FreeCarouselManager::UpdateTimer);
    disconnect(&MainMenuEvents::instance(), nullptr, this, nullptr);
    if (m_button)
        m_button->destroy();
    if (m_window)
        m_window->Hide();
    m_config.reset();
}

int FreeCarouselManager::currentItem() const
{
    return saved().GetCurrentItemID();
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
    if (timeLeft() <= TimeSpan())
        return Deinitialize();
    showButton();
    emit ticked();
}

// --- In the menu ---

void FreeCarouselManager::showButton()
{
    const MainMenuController *menu = MainMenuController::Instance();
    if (!menu || !menu->metaGroup)
        return;
    if (!m_button || m_button->isDestroyed()) {
        m_button =
            MainMenuButton::Add(menu->metaGroup, QStringLiteral("freeCarousel"), settings.GetIcon(m_config->iconID),
                                text(QStringLiteral("free_carousel")), [this] { OpenUI(); });
        if (!m_button)
            return;
    }
    const int current = currentItem();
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
    return EconomyManager::Instance()->GetPrice(settings.GetCatalogId(offer.purchaseID));
}

void FreeCarouselManager::claim()
{
    if (!IsAvailable() || currentItem() >= offers().size() || m_asking)
        return;
    const FreeCarouselOfferData offer = offers()[currentItem()];
    if (offer.offerType == u"RV") {
        watchAd();
    } else if (offer.offerType == u"IAP") {
        m_asking = true;
        EconomyManager::Instance()->BuyProduct(settings.GetCatalogId(offer.purchaseID),
                                               [self = QPointer(this)](const RealMoneyPurchaseResult &result) {
                                                   if (result.purchaseStatus != PurchaseStatus::Success)
                                                       DebugUtils::Log(QStringLiteral("Purchase failed"));
                                                   if (self)
                                                       self->m_asking = false;
                                               });
    } else {
        UnlockItem(offer);
    }
}

void FreeCarouselManager::watchAd()
{
    m_asking = true;
    AdManager::Instance()->SendRvSuggestedEvent(AdPlacement);
    AdManager::Instance()->ShowRewarded(
        [self = QPointer(this)](bool earned) {
            if (!self)
                return;
            self->m_asking = false;
            if (earned && self->IsAvailable() && self->currentItem() < self->offers().size())
                self->UnlockItem(self->offers()[self->currentItem()]);
        },
        AdPlacement);
}

// Given and struck off in one change. What the wallet refuses stays to be claimed.
bool FreeCarouselManager::UnlockItem(const FreeCarouselOfferData &offer)
{
    const SaveAsOne together;
    const int claimed = currentItem();
    const auto shown = [self = QPointer(this)] {
        if (self)
            emit self->itemsMoved();
    };
    if (!RewardManager::Instance()->ClaimReward(offer.rewards, Category::FreeCarousel, shown))
        return false;
    saved().IncreaseCurrentItemID();
    Vantigo::VGAnalytics::NewProgressionEvent(Vantigo::LevelStatus::Complete, QStringLiteral("FreeCarousel"),
                                              QString::number(claimed), -1);
    return true;
}

// Whoever paid gets it, also when the purchase comes back in a later run.
void FreeCarouselManager::redeem(const QString &catalogId)
{
    if (!IsAvailable())
        return;
    const auto isSoldAs = [&](const FreeCarouselOfferData &offer) {
        return offer.offerType == u"IAP" && settings.GetCatalogId(offer.purchaseID) == catalogId;
    };
    if (currentItem() < offers().size() && isSoldAs(offers()[currentItem()])) {
        UnlockItem(offers()[currentItem()]);
        return;
    }
    const auto sold = std::find_if(offers().begin(), offers().end(), isSoldAs);
    if (sold != offers().end())
        RewardManager::Instance()->ClaimReward(sold->rewards, Category::FreeCarousel);
}

} // namespace Pelmora::FreeCarousel
