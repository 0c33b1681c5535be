#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Economy/Category.h"
#include "Core/PelResource.h"

#include <QColor>
#include <QList>

namespace Pelmora::EGP {

enum class PaymentType { RVAds, Currency };

struct Requirements
{
    int reward = 0; // 0 or less: no such way to pay
    PelResource resource;
    FIELDS(reward, resource)
};

// One step of the offer. Each purchase in a level leads to the next; the last one stays.
struct Payment
{
    int rvadReward = 0; // for a rewarded ad; 0 or less: none is offered
    Requirements hc;
    FIELDS(rvadReward, hc)
};

// The game that the offer belongs to.
class IEndGamePurchaseHandler
{
public:
    virtual ~IEndGamePurchaseHandler() = default;

    virtual int GetPurchaseCount() const = 0;             // in this level
    virtual QList<Payment> GetPaymentMethods() const = 0; // at least one
    virtual bool IsOffered() const { return true; }       // false: the event has ended, and the offer with it
    // Text keys: of the offer, and of the warning after the first refusal.
    virtual QString GetTitleLocalizationKey(bool beforeDismiss) const = 0;
    virtual QString GetSubtitleLocalizationKey(bool beforeDismiss) const = 0;
    virtual QString GetRewardLocalizationKey() const = 0; // of its unit

    // At the moment of the payment: what it saves now is saved together with it.
    virtual void PurchaseSucceeded(PaymentType type, const Payment &payment) = 0;
    // When the popup has gone.
    virtual void LevelContinues() = 0;
    virtual void PurchaseDenied() = 0;
};

// After a lost level of an event game: go on, for a rewarded ad or a price. The first "no" brings a warning, the second
// gives up; closing the popup by button or back key is a "no". The template adds what the game has to show.
class EndGamePurchaseController : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *topFrame MEMBER topFrame)    // has a colour
    Q_PROPERTY(QVariantList loseIcons MEMBER loseIcons) // items that the warning stamps on what is about to be lost
    Q_PROPERTY(QString title MEMBER title NOTIFY changed)
    Q_PROPERTY(QString message MEMBER message NOTIFY changed)
    Q_PROPERTY(QString refusal MEMBER refusal NOTIFY changed)
    Q_PROPERTY(bool alerted MEMBER alerted NOTIFY changed)      // what is about to be lost shows it
    Q_PROPERTY(QString adReward MEMBER adReward NOTIFY changed) // empty: not offered, as the next one
    Q_PROPERTY(QString currencyReward MEMBER currencyReward NOTIFY changed)
    Q_PROPERTY(QString currencyId MEMBER currencyId NOTIFY changed)
    Q_PROPERTY(int currencyPrice MEMBER currencyPrice NOTIFY changed)
    Q_PROPERTY(bool canPay READ canPay NOTIFY changed)
    Q_PROPERTY(bool adReady READ adReady NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    // Without ads and wallet, as in a screen that was opened by itself, going on is free.
    void OpenPanel(IEndGamePurchaseHandler *handler, Category category);
    Q_INVOKABLE void Dismiss();
    Q_INVOKABLE void PayWithRVAds();
    Q_INVOKABLE void PayWithGems();

signals:
    void changed();

protected:
    void CloseClicked() override { Dismiss(); }

private:
    bool canPay() const { return m_open && !m_paying && m_handler->IsOffered(); }
    bool adReady() const;
    void showTexts(bool beforeDismiss);
    Task<> follow();
    Task<> warn();
    void answer(PaymentType type, bool paid);
    Task<> close(bool paid);

    QQuickItem *topFrame = nullptr;
    QVariantList loseIcons;
    QString title;
    QString message;
    QString refusal;
    bool alerted = false;
    QString adReward;
    QString currencyReward;
    QString currencyId;
    int currencyPrice = 0;

    IEndGamePurchaseHandler *m_handler = nullptr;
    Category m_category = Category::EndGamePurchaseDaily;
    Payment m_step;
    int m_dismissCount = 0;
    bool m_open = false;   // the player can answer
    bool m_paying = false; // one payment at a time
    TaskHandle m_warning;
};

} // namespace Pelmora::EGP
