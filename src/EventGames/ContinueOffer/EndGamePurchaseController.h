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
    int reward = 0; // 0 or less: this payment isn't offered
    PelResource resource;
    FIELDS(reward, resource)
};

// One step of the offer. Each purchase in a level moves on to the next step; the last one repeats.
struct Payment
{
    int rvadReward = 0; // for a rewarded ad; 0 or less: no ad is offered
    Requirements hc;
    FIELDS(rvadReward, hc)
};

// The game that makes the offer.
class IEndGamePurchaseHandler
{
public:
    virtual ~IEndGamePurchaseHandler() = default;

    virtual int GetPurchaseCount() const = 0;             // in this level
    virtual QList<Payment> GetPaymentMethods() const = 0; // at least one
    virtual bool IsOffered() const { return true; }       // false once the event has ended
    // Text keys for the offer, and for the warning after the player first declines.
    virtual QString GetTitleLocalizationKey(bool beforeDismiss) const = 0;
    virtual QString GetSubtitleLocalizationKey(bool beforeDismiss) const = 0;
    virtual QString GetRewardLocalizationKey() const = 0; // text key of the reward's unit
    virtual void AnimateElements() {}                     // the game's own parts of the open popup

    // Called during the payment: everything saved here is saved together with it.
    virtual void PurchaseSucceeded(PaymentType type, const Payment &payment) = 0;
    // Called after the popup has closed.
    virtual void LevelContinues() = 0;
    virtual void PurchaseDenied() = 0;
};

// Offers to continue a lost level of an event game, for a rewarded ad or a price. The first time the player declines, a
// warning is shown; the second time, the level is lost. The close button and the back key also decline. The template
// adds the game's own content.
class EndGamePurchaseController : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *topFrame MEMBER topFrame)    // an item with a colour
    Q_PROPERTY(QVariantList loseIcons MEMBER loseIcons) // icons that the warning puts on what the player would lose
    Q_PROPERTY(QString title MEMBER title NOTIFY changed)
    Q_PROPERTY(QString message MEMBER message NOTIFY changed)
    Q_PROPERTY(QString refusal MEMBER refusal NOTIFY changed)
    Q_PROPERTY(bool alerted MEMBER alerted NOTIFY changed)      // the warning is shown
    Q_PROPERTY(QString adReward MEMBER adReward NOTIFY changed) // empty if not offered, like currencyReward
    Q_PROPERTY(QString currencyReward MEMBER currencyReward NOTIFY changed)
    Q_PROPERTY(QString currencyId MEMBER currencyId NOTIFY changed)
    Q_PROPERTY(int currencyPrice MEMBER currencyPrice NOTIFY changed)
    Q_PROPERTY(bool canPay READ canPay NOTIFY changed)
    Q_PROPERTY(bool adReady READ adReady NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    // Without ads and wallet (a screen opened without the game), continuing is free.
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
    bool m_open = false;   // the player can choose
    bool m_paying = false; // only one payment at a time
    TaskHandle m_warning;
};

} // namespace Pelmora::EGP
