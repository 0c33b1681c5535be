#pragma once

#include "Engine/Task.h"
#include "EventGames/ContinueOffer/EndGamePurchaseController.h"
#include "Trellune/TrelluneManager.h"

#include <QPointer>

#include <functional>

namespace Pelmora::Trellune {

class GameplayController;

// Runs the end of a level: the cheer or the offer to continue, the result, and an ad before leaving.
class EndGameController : public QObject, public EGP::IEndGamePurchaseHandler
{
    Q_OBJECT

public:
    explicit EndGameController(GameplayController &controller);

    void Open(bool victory);
    void TryShowInter(bool victory, std::function<void()> callback); // calls back after the ad, or at once without one

    int GetPurchaseCount() const override;
    QList<EGP::Payment> GetPaymentMethods() const override { return m_payments; }
    bool IsOffered() const override { return !TrelluneManager::Instance()->HasEnded(); }
    QString GetTitleLocalizationKey(bool beforeDismiss) const override;
    QString GetSubtitleLocalizationKey(bool beforeDismiss) const override;
    QString GetRewardLocalizationKey() const override { return QStringLiteral("moves"); }
    void PurchaseSucceeded(EGP::PaymentType type, const EGP::Payment &payment) override;
    void LevelContinues() override;
    void PurchaseDenied() override;

private:
    Task<> showInterThen(bool victory, std::function<void()> callback);
    Task<> celebrate();
    bool openOffer();
    Task<> showDefeat();
    void showResult(bool victory);

    GameplayController &m_controller;
    QList<EGP::Payment> m_payments;
    QPointer<EGP::EndGamePurchaseController> m_offer;
};

} // namespace Pelmora::Trellune
