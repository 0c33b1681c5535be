#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Engine/Task.h"
#include "Levels/Lives/LivesRefill.h"

namespace Pelmora {

// All lives for gems, or one for a rewarded ad. Closes when a life is back. Template
// "Levels/NormalModeMoreEnergyPopup".
class NormalModeMoreEnergyPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int lives MEMBER m_lives NOTIFY changed) // bought with gems
    Q_PROPERTY(int price MEMBER m_price NOTIFY changed)
    Q_PROPERTY(bool offersAd MEMBER m_offersAd NOTIFY changed)
    Q_PROPERTY(bool busy MEMBER m_busy NOTIFY changed)
    Q_PROPERTY(QString timeToNextLife MEMBER m_timeToNextLife NOTIFY changed) // empty: nothing to wait for

public:
    using SimplePopup::SimplePopup;

    void Open(const EnergyConfig &config, const std::function<void()> &goOn); // `goOn` is called once there are lives
    Q_INVOKABLE void PurchaseWithRVAd();
    Q_INVOKABLE void PurchaseWithCurrency();

signals:
    void changed();

protected:
    void CloseClicked() override; // not while waiting for an ad: its life would be lost

private:
    Task<> followTimer();
    Task<> watchAd();
    void setBusy(bool busy);
    void hideAndGoOn();

    std::function<void()> m_goOn;
    int m_lives = 0;
    int m_price = 0;
    bool m_offersAd = false;
    bool m_busy = false;
    QString m_timeToNextLife;
};

} // namespace Pelmora
