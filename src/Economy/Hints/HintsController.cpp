/*
 * Runs the hint buttons from the click to the reveal. A click fixes the hint and its payment in
 * the Current members and locks all buttons with m_paying; the ad or the wallet then answers,
 * which grants the hint through the virtual GiveHintReward() and unlocks them. Changes of balance,
 * day or guess state end in refresh(), which works out payment and enabled state again. The daily
 * counts hold only for the date saved with them, so resetDay() runs before they are read.
 */
#include "Economy/Hints/HintsController.h"

#include "Core/GameEvents/MissionReport.h"
#include "Core/GameLogic/GameAround.h"
#include "Core/Text/Utils.h"
#include "Core/Widgets/Clicks.h"
#include "Economy/EconomyManager.h"
#include "Economy/Hints/HintPrices.h"
#include "Engine/Device.h"
#include "Engine/Saves.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AdManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WorldWatch.h"

#include <QMetaEnum>

namespace Pelmora {

namespace {

QString todayKey()
{
    return Utils::GetFormattedDateFromDateTime(today(), false);
}

} // namespace

void HintsController::enabled()
{
    View::enabled();
    UpdateHintButtons();
}

void HintsController::listen()
{
    if (!GameController)
        GameController = gameAround(this);
    // Without a controller m_connected stays false, so the next UpdateHintButtons() tries again.
    // Once connected, the signals aren't connected a second time.
    if (!GameController || m_connected)
        return;
    m_connected = true;
    const auto update = [this] {
        if (!isDestroyed())
            refresh();
    };
    connect(EconomyManager::Instance(), &EconomyManager::OnBalanceChanged, this, update);
    keepUpToDate(this, Change::Day, update);
    // Don't use the submit button's signal: its listeners are called in any order, so a refused guess may be over
    // before this one runs.
    connect(GameController, &BaseGameController::OnWordValidated, this, [this] { checkGuess(true); });
    connect(GameController, &BaseGameController::OnWordValidationFinished, this, [this] { checkGuess(false); });
}

// Hints can't be bought while a guess is checked, because the row is about to change.
void HintsController::checkGuess(bool checking)
{
    m_checkingGuess = checking;
    refresh();
}

void HintsController::ClearAllButtons()
{
    for (const auto &hint : std::as_const(m_hints)) {
        if (hint)
            hint->destroy();
    }
    m_hints.clear();
}

// Leaves payment, amount and enabled state open. UpdateHintButtons() has to follow and fill them
// in.
void HintsController::InstantiateHint(HintType type, bool forceDisable)
{
    auto *button = createView<HintButton>("Economy/HintKey", m_buttons);
    if (!button)
        return;
    int owned = 0;
    QString currencyId;
    GetInventoryBalance(type, &currencyId, &owned);
    button->type = type;
    button->forceDisable = forceDisable;
    button->iconName = QStringLiteral("GameResources/") + currencyId;
    AddClickListener(button, this, [this, button] { request(button); });
    m_hints.append(button);
}

// A type without an inventory item gives an empty id and a balance of 0.
void HintsController::GetInventoryBalance(HintType type, QString *currencyId, int *balance)
{
    switch (type) {
    case HintType::RevealRandomLetter:
        *currencyId = QStringLiteral("HINT_REVEAL_LETTER");
        break;
    case HintType::RevealKeyboardIncorrectLetters:
        *currencyId = QStringLiteral("HINT_REVEAL_KEYBOARD");
        break;
    case HintType::RevealKeyboardCorrectLetters:
        *currencyId = QStringLiteral("HINT_REVEAL_KEYBOARD_CORRECT");
        break;
    default:
        currencyId->clear();
    }
    *balance = currencyId->isEmpty() ? 0 : EconomyManager::Instance()->GetBalance(*currencyId);
}

void HintsController::UpdateHintButtons()
{
    listen();
    m_buttons->setVisible(!m_hints.isEmpty());
    // If the end of a guess was never signalled, the buttons would otherwise stay disabled.
    m_checkingGuess = false;
    refresh();
}

// Clears the daily counts when the saved date isn't today. Any difference counts, so setting the
// clock back clears them too.
void HintsController::resetDay()
{
    HintsDataHandler &usage = saved<HintsDataHandler>();
    if (usage.GetLastHintUsageDate() == todayKey())
        return;
    // Goes through the enum itself, so that a newly added hint type is reset as well.
    const auto types = QMetaEnum::fromType<HintType>();
    for (int i = 0; i < types.keyCount(); ++i)
        usage.SetHintsPurchasedByType(HintType(types.value(i)), 0);
    usage.SetFreePurchases(0);
    usage.SetLastHintUsageDate(todayKey());
}

void HintsController::refresh()
{
    if (m_hints.isEmpty())
        return;
    resetDay();
    for (const auto &hint : std::as_const(m_hints)) {
        if (!hint)
            continue;
        choosePayment(hint);
        hint->setEnabled(!hint->forceDisable && !m_paying && !m_checkingGuess && canReveal(hint->type));
    }
    // An ad may become ready without any of the connected signals, so a task looks for it. The
    // check for a running task keeps it to one.
    if (hasFreeHints() && !AdManager::Instance()->IsRewardedReady() && !m_waitingForAd.isRunning())
        m_waitingForAd = startTask(this, waitForAd());
}

// A negative setting means no limit. With a setting of 3, counts of 0 to 2 leave a free hint and a
// count of 3 doesn't.
bool HintsController::hasFreeHints() const
{
    const int freePerDay = RemoteConfigManager::FreeHintsPerDay();
    return freePerDay < 0 || saved<HintsDataHandler>().GetFreePurchases() < freePerDay;
}

// `amount` changes its meaning with the payment. With 2 owned hints it is 2 and the payment is
// Inventory; with none and no ad on offer it becomes the gem price, such as 100 for
// RevealRandomLetter.
void HintsController::choosePayment(HintButton *button)
{
    const HintPaymentType before = button->payment;
    QString currencyId;
    GetInventoryBalance(button->type, &currencyId, &button->amount);
    if (button->amount > 0) {
        button->payment = HintPaymentType::Inventory;
    } else if (hasFreeHints() && m_nextAd.canBeOffered()) {
        button->payment = HintPaymentType::RVAd;
        // refresh() runs often, so the event is sent only when the button changes to an ad.
        if (before != HintPaymentType::RVAd)
            AdManager::Instance()->SendRvSuggestedEvent(HintAdPlacement);
    } else {
        button->payment = HintPaymentType::Gems;
        button->amount = gemPriceOf(button->type);
    }
    emit button->changed();
}

// Keeps the player from paying for a hint that has nothing left to reveal.
bool HintsController::canReveal(HintType type) const
{
    if (!GameController || GameController->CorrectWord.isEmpty())
        return false;
    switch (type) {
    case HintType::RevealRandomLetter:
        return !GameController->unknownIndexes().isEmpty();
    case HintType::RevealKeyboardIncorrectLetters:
        return !GameController->unknownKeys(false).isEmpty();
    case HintType::RevealKeyboardCorrectLetters:
        return !GameController->unknownKeys(true).isEmpty();
    default:
        return false;
    }
}

// Ends when an ad is ready or when m_nextAd changes its mind, since either can change a button's
// payment or what a click does.
Task<> HintsController::waitForAd()
{
    constexpr double LookEvery = 1;
    const bool isOffered = m_nextAd.canBeOffered();
    while (!AdManager::Instance()->IsRewardedReady() && m_nextAd.canBeOffered() == isOffered)
        co_await seconds(LookEvery);
    // Cleared before refresh(), which would otherwise take this task for a running one and not
    // start the next wait.
    m_waitingForAd = {};
    refresh();
}

void HintsController::request(HintButton *button)
{
    if (m_paying || m_checkingGuess || !canReveal(button->type))
        return;
    const HintPaymentType shown = button->payment;
    resetDay();
    choosePayment(button); // the payment may have changed since the button was drawn, after midnight or an ad
    if (button->payment != shown)
        return refresh(); // only show it: the player agreed to something else
    if (button->payment == HintPaymentType::RVAd && !AdManager::Instance()->IsRewardedReady())
        return AdManager::Instance()->ShowRewarded([](bool) {}, HintAdPlacement); // says that there is none
    CurrentHintType = button->type;
    CurrentPaymentType = button->payment;
    // Has to be set before the payment starts: answer() ignores whatever arrives while it is
    // false, and an answer may come within the call.
    m_paying = true;
    refresh();

    // Takes both the bool of an ad and the wallet's answer, hence `auto`. The view may be gone by
    // then, which the QPointer detects.
    const auto answered = [self = QPointer<HintsController>(this), day = todayKey()](auto paid) {
        if (!self)
            return;
        const SaveAsOne together;
        self->answer(bool(paid));
        if (day != todayKey()) { // the ad belongs to the day before
            // Example: an ad starts on Monday at 23:59 and ends on Tuesday. GiveHintReward() has
            // counted it for Tuesday; with Monday's date put back, refresh() sees an old day and
            // sets the counts to 0, so Tuesday's free hints stay complete.
            saved<HintsDataHandler>().SetLastHintUsageDate(day);
            self->refresh();
        }
    };
    if (CurrentPaymentType == HintPaymentType::RVAd) {
        AdManager::Instance()->ShowRewarded(answered, HintAdPlacement);
    } else {
        PelResource price{CurrencyIds::GemsKey, button->amount};
        if (CurrentPaymentType == HintPaymentType::Inventory) {
            // This also writes the whole balance into the amount, so the amount is set to one hint
            // afterwards.
            GetInventoryBalance(CurrentHintType, &price.id, &price.amount);
            price.amount = 1;
        }
        EconomyManager::Instance()->Use(price, CurrentCategory, answered);
    }
}

void HintsController::answer(bool paid)
{
    // A second answer to the same purchase must not grant another hint.
    if (!m_paying)
        return;
    if (paid) {
        const SaveAsOne together; // the wallet calls this in its own SaveAsOne, so the payment is included
        GiveHintReward();
    }
    // Applies whether or not the ad was earned.
    if (CurrentPaymentType == HintPaymentType::RVAd)
        m_nextAd.expect();
    m_paying = false;
    refresh();
}

// Hints from the inventory count only towards the total, not towards the purchases of the day. Ads
// count as a purchase and also use up a free one.
void HintsController::GiveHintReward()
{
    HintsDataHandler &usage = saved<HintsDataHandler>();
    if (CurrentPaymentType != HintPaymentType::Inventory) {
        resetDay(); // midnight may have passed during the ad
        if (CurrentPaymentType == HintPaymentType::RVAd)
            usage.IncrementFreePurchases();
        usage.IncrementHintsPurchasedByType(CurrentHintType);
    }
    usage.IncreaseTotalHintUsageByType(CurrentHintType);
    if (CurrentHintType == HintType::RevealRandomLetter)
        reportMission(AchievementType::UseXHintBoosters);
    else if (CurrentHintType == HintType::RevealKeyboardIncorrectLetters)
        reportMission(AchievementType::UseXBombBoosters);
}

// Relies on request() having checked GameController through canReveal() before the payment.
void HintsController::RevealCurrentHint()
{
    switch (CurrentHintType) {
    case HintType::RevealRandomLetter:
        GameController->RevealRandomLetter();
        break;
    case HintType::RevealKeyboardIncorrectLetters:
        GameController->RevealIncorrectKeyboardLetters();
        break;
    case HintType::RevealKeyboardCorrectLetters:
        GameController->RevealCorrectKeyboardLetters();
        break;
    default:
        break;
    }
}

} // namespace Pelmora
