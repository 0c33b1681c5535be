#pragma once

#include "Economy/Category.h"
#include "Economy/Hints/HintButton.h"
#include "Shell/NextAd.h"

#include <QList>
#include <QPointer>

namespace Pelmora {

class BaseGameController;

inline const QString HintAdPlacement = QStringLiteral("Hint"); // the same for all games

// The hint buttons of a classic mode: which hints there are, and how each is paid for. Modes either derive from this
// and add their hints in PrepareHintButtons(), or set up a ClassicHintsController.
//
// The player pays with a hint that they own. If they have none, they pay with a rewarded ad, up to a daily limit, and
// then with gems.
class HintsController : public View
{
    Q_OBJECT
    Q_PROPERTY(QQuickItem *buttons MEMBER m_buttons)

public:
    using View::View;

    BaseGameController *GameController = nullptr;    // the nearest one above this view, if not set
    HintType CurrentHintType = HintType::Invalid;    // this and the next two describe the current or last purchase
    Category CurrentCategory = Category::DailyHints; // category of the payment
    HintPaymentType CurrentPaymentType = HintPaymentType::Gems;

    void ClearAllButtons();
    void InstantiateHint(HintType type, bool forceDisable);
    static void GetInventoryBalance(HintType type, QString *currencyId, int *balance);

    virtual void PrepareHintButtons() { UpdateHintButtons(); } // call this at the end of an override
    // Call it when the hints can reveal something else than before.
    void UpdateHintButtons();
    // Called after a hint was paid for. The base class only counts it; the mode reveals it.
    virtual void GiveHintReward();
    virtual void HintUsedAnalyticsEvent() {}

protected:
    void RevealCurrentHint();
    void enabled() override;

private:
    void listen();
    void checkGuess(bool checking);
    void resetDay();
    bool hasFreeHints() const;
    void refresh();
    void choosePayment(HintButton *button);
    bool canReveal(HintType type) const;
    void request(HintButton *button);
    void answer(bool paid);
    Task<> waitForAd();

    QQuickItem *m_buttons = nullptr;
    QList<QPointer<HintButton>> m_hints;
    bool m_connected = false;
    bool m_paying = false;
    bool m_checkingGuess = false;
    TaskHandle m_waitingForAd;
    NextAd m_nextAd;
};

} // namespace Pelmora
