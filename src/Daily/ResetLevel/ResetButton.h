/*
 * Declares a results button whose displayed price and ad state both come from one stored payment,
 * which is also what a tap charges. Both properties are announced together by paymentChanged.
 */
#pragma once

#include "Classic/Results/EndGameButton.h"
#include "Daily/ResetLevel/ResetLevelManager.h"

#include <QPointer>

namespace Pelmora {

class DailyWordController;

// On the results of a lost daily word: play it again. Template "Daily/ResetButton".
class ResetButton : public EndGameButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool showsAd READ showsAd NOTIFY paymentChanged) // otherwise the price
    Q_PROPERTY(int price READ price NOTIFY paymentChanged)

public:
    using EndGameButton::EndGameButton;

    bool ShouldInstantiate() override;
    void Initialize(EndGameScreen *endGameScreen) override;
    void HandleButtonClicked() override;

    bool showsAd() const { return m_showsAd; }
    int price() const { return m_payment.price; }

signals:
    void paymentChanged();

private:
    void showPayment();
    Task<> followAds();
    void finishReset(bool success);

    QPointer<DailyWordController> dailyWordController;
    ResetPayment m_payment;
    // Starts as true, so that the initial price of 0 isn't presented before showPayment has run.
    bool m_showsAd = true;
};

} // namespace Pelmora
