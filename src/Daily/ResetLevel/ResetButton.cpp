/*
 * Offers another try at a daily word that wasn't won. Initialize finds the game, shows the payment
 * due and starts a loop that watches for an ad. A tap hands the payment on display to
 * ResetLevelManager, whose signals lead to finishReset: it either starts the same day again or
 * gives the controls back.
 */
#include "Daily/ResetLevel/ResetButton.h"

#include "Classic/ClassicSettings.h"
#include "Classic/Results/EndGameScreen.h"
#include "Core/Text/DebugUtils.h"
#include "Daily/DailyWordController.h"
#include "Engine/Scenes.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

bool ResetButton::ShouldInstantiate()
{
    const auto *game = Scenes::instance().find<DailyWordController>();
    return game && !game->DidPlayerWin && ClassicSettings::ResetEnabled();
}

void ResetButton::Initialize(EndGameScreen *endGameScreen)
{
    EndGameButton::Initialize(endGameScreen);
    dailyWordController = Scenes::instance().find<DailyWordController>();
    showPayment();
    startTask(this, followAds());
}

// Makes it free when an ad arrives. A free one shows its price only after a tap, so that nobody pays by surprise.
Task<> ResetButton::followAds()
{
    while (true) {
        co_await seconds(1);
        // The overload without a date is enough, because the date of the word can change only the
        // price, not whether the reset is free.
        if (!m_payment.isFree && ResetLevelManager::Instance()->GetPaymentMethod().isFree)
            showPayment();
    }
}

void ResetButton::showPayment()
{
    m_payment = ResetLevelManager::Instance()->GetPaymentMethod(dailyWordController->SelectedDate);
    // A payment that isn't possible also counts as an ad, so the disabled button doesn't quote
    // gems that can't be spent.
    m_showsAd = m_payment.isFree || !m_payment.isPossible();
    button->setEnabled(m_payment.isPossible());
    if (m_payment.isFree)
        AdManager::Instance()->SendRvSuggestedEvent(QStringLiteral("ResetLevel"));
    emit paymentChanged();
}

void ResetButton::HandleButtonClicked()
{
    DebugUtils::Log(QStringLiteral("Attempting to reset level."));
    Controller->DisableInteractions();
    ResetLevelManager *resets = ResetLevelManager::Instance();
    // Connected before the call, so that an answer given before ResetLevelData returns isn't
    // missed.
    connect(resets, &ResetLevelManager::OnSuccessCallback, this, [this] { finishReset(true); });
    connect(resets, &ResetLevelManager::OnFailCallback, this, [this] { finishReset(false); });
    resets->ResetLevelData(dailyWordController->SelectedDate, dailyWordController->GameDifficulty, m_payment);
}

void ResetButton::finishReset(bool success)
{
    // Without this, the next tap would add a second pair of connections and one answer would run
    // finishReset twice.
    disconnect(ResetLevelManager::Instance(), nullptr, this, nullptr);
    if (success) {
        DebugUtils::Log(QStringLiteral("Reset was successful!"));
        GameManager::Instance()->StartDailyWord(dailyWordController->GameDifficulty,
                                                GameManager::DayIndex(dailyWordController->SelectedDate));
    } else {
        DebugUtils::Log(QStringLiteral("Reset failed! Reactivating buttons and top bar!"));
        Controller->EnableInteractions();
        showPayment(); // the ad may no longer be available
    }
}

} // namespace Pelmora
