#pragma once

#include "EventGames/Hints/HintsManager.h"

namespace Pelmora::Trellune {

class GameplayController;

// The two hints of the crossword: a free swap that puts a letter in its place, and undoing the last move.
class HintsHandler : public Hints::IHintsHandler
{
public:
    HintsHandler(GameplayController &controller, Hints::HintsManager &bar);

    int GetUsedRVAds() const override;
    DateTime GetLastResetDate() const override;
    int GetPurchasesCount(const QString &hintId) const override;
    void ResetData() override;
    bool IsHintUsable(const QString &hintId) const override;
    bool IsHintAvailable(const QString & /*hintId*/) const override { return true; }
    bool IsSelling() const override;

    void PaymentRequested(const QString &hintId) override;
    void PaymentFailed(const QString &hintId) override;
    void PaymentSucceeded(const QString &hintId, const QString &paymentCurrencyId, Hints::HintPaymentType paymentType,
                          std::function<void()> onFinish) override;

private:
    bool act(const QString &hintId);

    GameplayController &m_controller;
};

} // namespace Pelmora::Trellune
