#pragma once

#include "Core/Popups/SimplePopup.h"

#include <QPointer>

#include <functional>

namespace Pelmora::Trellune {

// Sells lives: one for watching an ad, a few times a day, or a full pack. Template "Trellune/MoreLivesPopup".
class MoreLivesPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString timeToNext MEMBER m_timeToNext NOTIFY changed) // empty if none is regenerating
    Q_PROPERTY(int packLives MEMBER m_packLives NOTIFY changed)
    Q_PROPERTY(QString packCurrency MEMBER m_packCurrency NOTIFY changed)
    Q_PROPERTY(int packPrice MEMBER m_packPrice NOTIFY changed)
    Q_PROPERTY(bool hasAds MEMBER m_hasAds NOTIFY changed) // whether any are left today
    Q_PROPERTY(bool hasRoulette MEMBER m_hasRoulette NOTIFY changed)
    Q_PROPERTY(bool busy MEMBER m_busy NOTIFY changed) // while a payment is in progress

public:
    using SimplePopup::SimplePopup;

    void Open(const std::function<void()> &goOn); // `goOn` is called after it has closed, if the player has lives
    Q_INVOKABLE void PurchaseWithRVAd();
    Q_INVOKABLE void PurchaseWithCurrency();
    Q_INVOKABLE void OpenRoulette();

signals:
    void changed();

protected:
    void enabled() override;

private:
    Task<> follow();
    void update();
    void setBusy(bool busy);
    void goOnWithLives(); // once the popup is closed
    static void finishPurchase(QPointer<MoreLivesPopup> self, bool paid, int lives, const QString &payment);

    std::function<void()> m_goOn;
    QString m_timeToNext;
    int m_packLives = 0;
    QString m_packCurrency;
    int m_packPrice = 0;
    bool m_hasAds = false;
    bool m_hasRoulette = false;
    bool m_busy = false;
};

} // namespace Pelmora::Trellune
