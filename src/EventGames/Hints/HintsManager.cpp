/*
 * Runs the hint bar: creates a button for each configured hint, chooses how each can be paid for,
 * and carries out the purchase. RefreshHints() decides which buttons are visible, and
 * UpdateHints() stores an offer in each hint. A click takes that offer through RequestHint(),
 * which locks the bar until finishPayment() has reported to the handler and the hint has had its
 * effect. A balance signal and a task that checks each second keep the offers current.
 * Initialize() comes first, as it sets the handler that the others use.
 */
#include "EventGames/Hints/HintsManager.h"

#include "Core/Popups/SimplePopup.h"
#include "Economy/EconomyManager.h"
#include "Economy/Hints/HintsController.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "Engine/SceneEnd.h"
#include "Shell/AdManager.h"
#include "Shell/RemoteConfigManager.h"

namespace Pelmora::Hints {

void HintsManager::Initialize(const QString &config, IHintsHandler *hintsHandler, int economyCategory, bool isTestMode)
{
    const std::optional<HintsConfig> parsed = readHintsConfig(config);
    // The handler stays null then, which RefreshHints() and EnableHints() check for.
    if (!parsed)
        return;
    m_config = *parsed;
    m_handler = hintsHandler;
    m_category = economyCategory;
    m_isTestMode = isTestMode;
    m_hints.reserve(m_config.hints.size()); // the buttons keep pointers to the elements
    for (const HintData &data : std::as_const(m_config.hints)) {
        auto *button = createView<HintButton>(QStringLiteral("Economy/HintKey"), m_buttons);
        // A hint without a button gets no entry in `m_hints`, so the loops over it can use the
        // buttons without a check.
        if (!button)
            continue;
        button->setObjectName(data.id);
        button->iconName = QStringLiteral("GameResources/") + data.id;
        Hint &hint = m_hints.emplace_back(Hint{data, button, {}});
        connect(button, &HintButton::clicked, this, [this, &hint] { RequestHint(hint); });
    }
    moveToFront(m_helpButton); // moves the help button to the end of the row
    connect(EconomyManager::Instance(), &EconomyManager::OnBalanceChanged, this, [this] {
        // During a purchase the bar is disabled, and the payment itself may change the balance.
        // EnableHints(true) updates the offers afterwards.
        if (m_enabled && !isDestroyed())
            UpdateHints();
    });
    RefreshHints();
    startTask(this, followTheDay());
}

// --- Display ---

bool HintsManager::isAvailable(const QString &hintId) const
{
    const bool isOwned = !m_isTestMode && EconomyManager::Instance()->GetBalance(hintId) > 0;
    // After the end of the event, a hint remains only while the player owns some. Test mode
    // ignores the wallet, so there it depends on IsSelling() alone.
    return m_handler->IsHintAvailable(hintId) && (isOwned || m_handler->IsSelling());
}

QStringList HintsManager::availableHints() const
{
    QStringList ids;
    for (const Hint &hint : m_hints) {
        if (isAvailable(hint.data.id))
            ids.append(hint.data.id);
    }
    return ids;
}

void HintsManager::RefreshHints()
{
    if (!m_handler)
        return;
    const QStringList available = availableHints();
    for (const Hint &hint : m_hints)
        hint.button->setVisible(available.contains(hint.data.id));
    m_helpButton->setVisible(!available.isEmpty());
    // Before UpdateHints(), because prices and remaining ads depend on the counters that a new day
    // resets.
    CheckReset();
    UpdateHints();
    emit hintsChanged();
}

void HintsManager::HideHints()
{
    // The help button stays as it is; only RefreshHints() changes its visibility.
    for (const Hint &hint : m_hints)
        hint.button->setVisible(false);
}

void HintsManager::EnableHints(bool enable)
{
    m_enabled = enable;
    for (Hint &hint : m_hints) {
        hint.button->setEnabled(enable);
        hint.offer = {}; // what is offered after a purchase is a new offer
    }
    if (enable && m_handler)
        UpdateHints();
}

void HintsManager::UpdateHints()
{
    for (Hint &hint : m_hints) {
        // Kept to notice when an ad is newly offered. Repeated updates with the same ad offer then
        // send the event below only once.
        const HintPaymentType before = hint.offer.type;
        hint.offer = choosePayment(hint.data);
        HintButton *button = hint.button;
        using Shown = Pelmora::HintPaymentTypes;
        button->payment = hint.offer.type == HintPaymentType::RVAd        ? Shown::RVAd
                          : hint.offer.type == HintPaymentType::Inventory ? Shown::Inventory
                                                                          : Shown::Gems;
        // The price of an owned hint is 1, but the button shows how many the player has.
        button->amount = hint.offer.type == HintPaymentType::Inventory
                             ? EconomyManager::Instance()->GetBalance(hint.data.id)
                             : hint.offer.price.amount;
        button->currency = hint.offer.price.id;
        emit button->changed();
        if (hint.offer.type == HintPaymentType::RVAd && before != HintPaymentType::RVAd)
            AdManager::Instance()->SendRvSuggestedEvent(HintAdPlacement);
    }
}

bool HintsManager::hasAdsLeft() const
{
    // -1 lifts the daily limit. Otherwise, with a maximum of 3, an ad is possible after 0, 1 or 2
    // used ones.
    return RemoteConfigManager::FreeHintsPerDay() == -1 || m_handler->GetUsedRVAds() < m_config.maximumRVAds;
}

HintOffer HintsManager::choosePayment(const HintData &data)
{
    if (m_isTestMode)
        return {HintPaymentType::Test, data.price(m_handler->GetPurchasesCount(data.id))};
    const EconomyManager &wallet = *EconomyManager::Instance();
    if (wallet.GetBalance(data.id) > 0)
        return {HintPaymentType::Inventory, {data.id, 1}};
    // With costs of 10, 20 and 30, the first purchase of the day costs 10, and the third and all
    // later ones cost 30.
    const PelResource price = data.price(m_handler->GetPurchasesCount(data.id));
    // At a price of 50 and a balance of 30, an ad is preferred. If none can be offered, the
    // currency is still shown, although the player can't pay yet.
    const bool prefersAd = m_config.favorRVAds || wallet.GetBalance(price.id) < price.amount;
    if (prefersAd && hasAdsLeft() && canOfferAd())
        return {HintPaymentType::RVAd, {QStringLiteral("RVAd"), 0}};
    return {HintPaymentType::Currency, price};
}

void HintsManager::CheckReset()
{
    // Any other date counts, so setting the phone's clock back also resets the counters.
    if (m_handler->GetLastResetDate().date() != today())
        m_handler->ResetData();
}

// Updates the bar when a new day resets ads and prices, an ad becomes available, or the event ends.
Task<> HintsManager::followTheDay()
{
    while (true) {
        // The state before the wait is compared with the state after it, so each change is handled
        // once.
        const bool couldOfferAd = canOfferAd();
        const bool wasSelling = m_handler->IsSelling();
        const QStringList before = availableHints();
        co_await seconds(1);
        const bool isNewDay = m_handler->GetLastResetDate().date() != today();
        // While the event is selling, changes in availability are left to callers of
        // RefreshHints(). After its end, using up the last owned hint removes its button here.
        const bool isOver = !m_handler->IsSelling() && (wasSelling || availableHints() != before);
        if (isNewDay || isOver)
            RefreshHints();
        else if (m_enabled && couldOfferAd != canOfferAd())
            UpdateHints();
    }
}

void HintsManager::ShowHelpPopup()
{
    const QString name = QStringLiteral("EventGames/HintsPopup");
    if (auto *popup = m_popups.GetObjById<SimplePopup>(name, name)) {
        endWithScene(popup);
        popup->setProperty("hints", availableHints());
        popup->Show();
    }
}

// --- Purchases ---

void HintsManager::RequestHint(Hint &hint)
{
    const QString id = hint.data.id;
    // Checked again on the click, as the event may have ended since the bar was last refreshed.
    if (!m_enabled || !isAvailable(id) || !m_handler->IsHintUsable(id))
        return;
    // A copy, because EnableHints(false) below clears the offer in `hint`.
    const HintOffer offer = hint.offer;
    // Returns before PaymentRequested(), so the handler isn't left waiting for a result.
    if (offer.type == HintPaymentType::RVAd && !AdManager::Instance()->IsRewardedReady())
        return AdManager::Instance()->ShowRewarded([](bool) {}, HintAdPlacement); // says that there is none

    m_handler->PaymentRequested(id);
    EnableHints(false);
    const auto answered = [self = QPointer<HintsManager>(this), id, offer, day = today()](auto paid) {
        if (!self) // the player may have left during the ad
            return;
        // Lasts until the end of this function, so it covers both the payment and the reset for a
        // new day.
        const SaveAsOne together;
        self->finishPayment(id, offer, bool(paid));
        // An ad started at 23:59 and answered at 00:01 is counted first and then cleared by the
        // reset, so it doesn't use up one of the new day's ads.
        if (day != today()) { // the ad belongs to the day before
            self->m_handler->ResetData();
            self->RefreshHints();
        }
    };
    if (offer.type == HintPaymentType::Test)
        answered(true);
    else if (offer.type == HintPaymentType::RVAd)
        AdManager::Instance()->ShowRewarded(answered, HintAdPlacement);
    else
        EconomyManager::Instance()->Use(offer.price, Category(m_category), answered);
}

void HintsManager::finishPayment(const QString &hintId, const HintOffer &offer, bool paid)
{
    if (offer.type == HintPaymentType::RVAd)
        m_nextAd.expect();
    // The handler calls this when the hint has had its effect; by then the bar may be gone.
    const auto finish = [self = QPointer<HintsManager>(this)] {
        if (self)
            self->EnableHints(true);
    };
    if (paid)
        return m_handler->PaymentSucceeded(hintId, offer.type == HintPaymentType::Test ? QString() : offer.price.id,
                                           offer.type, finish);
    // There is no effect to wait for, so the bar is unlocked at once.
    m_handler->PaymentFailed(hintId);
    EnableHints(true);
}

} // namespace Pelmora::Hints
