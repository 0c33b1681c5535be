/*
 * Leads the player through one offer: pay, or decline twice. OpenPanel() picks the step and fills
 * the properties for QML; canPay() then guards the choices through m_open and m_paying. Both
 * payments end in answer(), and success, a repeated refusal or the end of the event leads to
 * close(), which hides the popup and tells the handler the outcome.
 */
#include "EventGames/ContinueOffer/EndGamePurchaseController.h"

#include "Economy/EconomyManager.h"
#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"
#include "Shell/AdManager.h"

namespace Pelmora::EGP {

namespace {

const QString Placement = QStringLiteral("EndGamePurchase");
const QColor AlertColor(0xF2, 0x56, 0x5F);

} // namespace

void EndGamePurchaseController::OpenPanel(IEndGamePurchaseHandler *handler, Category category)
{
    m_handler = handler;
    m_category = category;
    const QList<Payment> steps = handler->GetPaymentMethods();
    // With three steps and five purchases, the index stays at 2. The list must not be empty.
    m_step = steps[std::clamp<int>(handler->GetPurchaseCount(), 0, steps.size() - 1)];
    if (AdManager *ads = AdManager::Instance())
        ads->SendRvSuggestedEvent(Placement);

    const auto reward = [&](int amount) {
        return amount <= 0 ? QString() : text(handler->GetRewardLocalizationKey()) + u' ' + writtenGain(amount);
    };
    adReward = reward(m_step.rvadReward);
    currencyReward = reward(m_step.hc.reward);
    currencyId = m_step.hc.resource.id;
    currencyPrice = m_step.hc.resource.amount;
    // Set before showTexts(), whose changed() signal makes QML read canPay.
    m_open = true;
    showTexts(true);
    Show();
    handler->AnimateElements();
    startTask(this, follow());
}

void EndGamePurchaseController::showTexts(bool beforeDismiss)
{
    title = text(m_handler->GetTitleLocalizationKey(beforeDismiss));
    message = text(m_handler->GetSubtitleLocalizationKey(beforeDismiss));
    refusal = text(beforeDismiss ? QStringLiteral("egp_decline") : QStringLiteral("egp_give_up"));
    emit changed();
}

bool EndGamePurchaseController::adReady() const
{
    const AdManager *ads = AdManager::Instance();
    return canPay() && (!ads || ads->IsRewardedReady());
}

// Updates the offer when an ad becomes available or the event ends.
Task<> EndGamePurchaseController::follow()
{
    constexpr double SecondsBetweenLooks = 0.5;
    while (m_open) {
        co_await seconds(SecondsBetweenLooks);
        // Lets QML notice an ad that has become ready.
        emit changed();
        // A running payment is left to finish; a later look closes the offer if it failed.
        if (m_open && !m_paying && !m_handler->IsOffered())
            startTask(parent(), close(false));
    }
}

// --- Payment ---

void EndGamePurchaseController::PayWithRVAds()
{
    if (!adReady())
        return;
    if (!AdManager::Instance())
        return answer(PaymentType::RVAds, true);
    // Set before the call, so that an answer given inside it isn't overwritten.
    m_paying = true;
    emit changed();
    AdManager::Instance()->ShowRewarded(
        [self = QPointer(this)](bool rewarded) {
            // The popup may be gone by the time the ad ends.
            if (self)
                self->answer(PaymentType::RVAds, rewarded);
        },
        Placement);
}

void EndGamePurchaseController::PayWithGems()
{
    if (!canPay())
        return;
    if (!EconomyManager::Instance())
        return answer(PaymentType::Currency, true);
    m_paying = true;
    emit changed();
    EconomyManager::Instance()->Use(m_step.hc.resource, m_category, [self = QPointer(this)](CurrencyRequest request) {
        if (self)
            self->answer(PaymentType::Currency, bool(request));
    });
}

void EndGamePurchaseController::answer(PaymentType type, bool paid)
{
    m_paying = false;
    if (paid) {
        m_handler->PurchaseSucceeded(type, m_step);
        startTask(parent(), close(true));
    }
    // After a failed payment, the offer stays open for another try.
    emit changed();
}

// --- Declining ---

void EndGamePurchaseController::Dismiss()
{
    if (!canPay())
        return;
    // alerted comes half a second after the first refusal; earlier repeats are counted but
    // ignored.
    if (m_dismissCount++ == 0)
        m_warning = startTask(this, warn());
    else if (alerted) // otherwise nobody has read the question yet
        startTask(parent(), close(false));
}

Task<> EndGamePurchaseController::warn()
{
    showTexts(false);
    const QColor former = topFrame->property("color").value<QColor>();
    // Not awaited: the flash runs on while the icons appear.
    inTurn({colourTo(topFrame, "color", AlertColor, 0.2), colourTo(topFrame, "color", former, 1.3)});
    co_await seconds(0.5);
    alerted = true;
    emit changed();
    shake(topFrame, 10, 1);
    for (const QVariant &each : std::as_const(loseIcons)) {
        auto *icon = each.value<QQuickItem *>();
        icon->setVisible(true);
        icon->setScale(2);
        // Waiting here drops the icons one after another; close() stops the ones still to come.
        co_await finished(scaleTo(icon, 1, 0.3).ease(Ease::InQuad));
    }
}

// Owned by the parent, because hiding the popup stops its own tasks.
Task<> EndGamePurchaseController::close(bool paid)
{
    // Copied, because the popup may be deleted during the wait below; after it, only local values
    // are used.
    IEndGamePurchaseHandler *handler = m_handler;
    m_open = false;
    m_warning.stop();
    Hide();
    co_await seconds(paid ? 0.5 : 0.4);
    if (paid)
        handler->LevelContinues();
    else
        handler->PurchaseDenied();
}

} // namespace Pelmora::EGP
