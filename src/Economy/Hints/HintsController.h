#pragma once

#include "Economy/Category.h"
#include "Economy/Hints/HintButton.h"

#include <QList>
#include <QPointer>

namespace Pelmora {

class BaseGameController;

inline const QString HintAdPlacement = QStringLiteral("Hint"); // in all games

// The hint buttons of a classic mode: which hints there are, and how each is paid. A mode derives from it and says in
// PrepareHintButtons() what it offers, or sets up a ClassicHintsController.
//
// A hint is paid with one that the player owns, else with a rewarded ad while the day's free ones last, else with gems.
class HintsController : public View
{
    Q_OBJECT
    Q_PROPERTY(QQuickItem *buttons MEMBER m_buttons)

public:
    using View::View;

    BaseGameController *GameController = nullptr;    // the one above this view, unless set
    HintType CurrentHintType = HintType::Invalid;    // these three: of the hint that is being bought, or was last
    Category CurrentCategory = Category::DailyHints; // why the wallet is asked
    HintPaymentType CurrentPaymentType = HintPaymentType::Gems;

    void ClearAllButtons();
    void InstantiateHint(HintType type, bool forceDisable);
    static void GetInventoryBalance(HintType type, QString *currencyId, int *balance);

    virtual void PrepareHintButtons() { UpdateHintButtons(); } // to be called after the mode's own part
    void UpdateHintButtons();                                  // when what they can reveal has changed
    // After a hint was paid. The base only counts it: the mode then reveals it.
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
    void choosePayment(HintButton *button) const;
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
};

} // namespace Pelmora
