#pragma once

#include "Engine/Task.h"
#include "Engine/View.h"
#include "PrizeWheel/RouletteConfig.h"
#include "PrizeWheel/RouletteResult.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora::Roulette {

class RouletteManager;

// The wheel, and the button that spins it for free, for an ad or for gems, depending on what is available. Template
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
    // Free spins and spins for ads in this period; 0 if all are used.
    Q_PROPERTY(int slots MEMBER m_slots NOTIFY changed)
    Q_PROPERTY(int usedSlots MEMBER m_usedSlots NOTIFY changed)
    // Free spins among these slots, including used ones.
    Q_PROPERTY(int freeSlots MEMBER m_freeSlots NOTIFY changed)
    Q_PROPERTY(bool slotsReturn MEMBER m_slotsReturn NOTIFY changed) // there are new ones in the next period
    Q_PROPERTY(bool canLeave MEMBER m_canLeave NOTIFY changed)
    Q_PROPERTY(bool spinning MEMBER IsSpinning NOTIFY changed)
    Q_PROPERTY(bool loading MEMBER m_loading NOTIFY changed) // waiting for an ad
    Q_PROPERTY(QString timeLeft READ timeLeft NOTIFY secondPassed)

public:
    enum Offer { Free, Ad, Gems, Wait };
    Q_ENUM(Offer)

    using View::View;

    bool IsSpinning = false;

    void Open(RouletteManager *manager, bool autoTriggered);
    void AfterResetUpdate();
    Q_INVOKABLE void press(); // the spin button was pressed
    Q_INVOKABLE void leave(); // the back button or key was pressed
    Q_INVOKABLE void explain(const QString &currencyId);

    Task<bool> WatchAd(QString placement); // waits a moment if no ad is ready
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
    void SpinRoulette(PaymentType payment); // call it after counting the spin
    Task<> runClock();                      // updates the remaining time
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

    int m_section = 0; // the section where the wheel stops
    PaymentType m_payment = PaymentType::Free;
    double m_start = 0; // angle at the start of the spin, in degrees
    double m_total = 0;
    double m_turned = 0;
};

} // namespace Pelmora::Roulette
