#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Engine/DateTime.h"

namespace Pelmora {

// Offers a past day for gems or an ad. Template "Calendar/UnlockDayPopup".
class PlayWithIap : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString date READ date NOTIFY changed)
    Q_PROPERTY(int price MEMBER m_price NOTIFY changed)
    Q_PROPERTY(bool canUseAd READ CanUseRV NOTIFY changed)
    Q_PROPERTY(QString adsLeft READ adsLeft NOTIFY changed) // "1/2"; empty without a limit

public:
    using SimplePopup::SimplePopup;

    // `unlock` is called in the same saved change as the payment.
    void Setup(const DateTime &date, std::function<void()> unlock);

    Q_INVOKABLE void payGems();
    Q_INVOKABLE void watchAd();

    static bool CanUseRV();

signals:
    void changed();

protected:
    void enabled() override;

private:
    QString date() const;
    static QString adsLeft();
    static void reportUnlock(const DateTime &date);

    DateTime m_date;
    int m_price = 0;
    std::function<void()> m_unlock;
    bool m_isWatching = false;
};

} // namespace Pelmora
