#pragma once

#include "Engine/Task.h"
#include "Engine/View.h"
#include "PrizeWheel/RouletteConfig.h"
#include "PrizeWheel/RouletteResult.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora::Roulette {

class RouletteManager;

// The wheel, and the button that turns it in the way that the player has left: free, for an ad or for gems. Template
// "PrizeWheel/WheelPanel".
class RoulettePanel : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *roulette MEMBER roulette)
    Q_PROPERTY(Pelmora::Roulette::RouletteResult *result MEMBER m_result)
    Q_PROPERTY(QVariantList sections READ sections NOTIFY sectionsChanged)
    Q_PROPERTY(Offer offer MEMBER m_offer NOTIFY changed)
    Q_PROPERTY(int price MEMBER m_price NOTIFY changed)
    Q_PROPERTY(int slots MEMBER m_slots NOTIFY changed) // free and ad spins of the period; 0 when all are used
    Q_PROPERTY(int usedSlots MEMBER m_usedSlots NOTIFY changed)
    Q_PROPERTY(int freeSlots MEMBER m_freeSlots NOTIFY changed)      // of all slots, also when they are used
    Q_PROPERTY(bool slotsReturn MEMBER m_slotsReturn NOTIFY changed) // with the next period
    Q_PROPERTY(bool canLeave MEMBER m_canLeave NOTIFY changed)
    Q_PROPERTY(bool spinning MEMBER IsSpinning NOTIFY changed)
    Q_PROPERTY(bool loading MEMBER m_loading NOTIFY changed) // an ad is awaited
    Q_PROPERTY(QString timeLeft READ timeLeft NOTIFY secondPassed)

public:
    enum Offer { Free, Ad, Gems, Wait };
    Q_ENUM(Offer)

    using View::View;

    bool IsSpinning = false;

    void Open(RouletteManager *manager, bool autoTriggered);
    void AfterResetUpdate();
    Q_INVOKABLE void press(); // the spin button
    Q_INVOKABLE void leave(); // the way back, by button or key
    Q_INVOKABLE void explain(const QString &currencyId);

    Task<bool> WatchAd(QString placement); // waits a little for one that is not there yet
    bool IsWaitingForAd() const { return m_loading; }

signals:
    void changed();
    void sectionsChanged();
    void secondPassed();

protected:
    void enabled() override;
    void disabled() override;
    void frame(double seconds) override;

private:
    QVariantList sections() const;
    QString timeLeft() const;
    void PrepareSpinButton();
    void SpinRoulette(PaymentType payment); // counted by now
    Task<> runClock();                      // the text of the time that is left
    Task<> spinForAd();
    Task<> showResult();

    RouletteManager *m_manager = nullptr;
    QQuickItem *roulette = nullptr;
    RouletteResult *m_result = nullptr;
    Offer m_offer = Wait;
    int m_price = 0;
    int m_slots = 0;
    int m_usedSlots = 0;
    int m_freeSlots = 0;
    bool m_slotsReturn = false;
    bool m_canLeave = true;
    bool m_loading = false;
    bool autoTriggered = false;
    int currentConfigId = -1;

    int m_section = 0; // where the wheel stops
    PaymentType m_payment = PaymentType::Free;
    double m_start = 0; // of the turn, in degrees
    double m_total = 0;
    double m_turned = 0;
};

} // namespace Pelmora::Roulette
