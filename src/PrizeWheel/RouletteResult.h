#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Engine/Task.h"
#include "PrizeWheel/RouletteConfig.h"

#include <QVariantList>

namespace Pelmora::Roulette {

class RouletteManager;
class RoulettePanel;

// The prize of a spin. The player can collect it, or double it for an ad.
class RouletteResult : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList rewards MEMBER m_rewards NOTIFY changed)
    Q_PROPERTY(QString box MEMBER m_box NOTIFY changed) // the box that contains several rewards; empty for a single one

public:
    using SimplePopup::SimplePopup;

    void Open(RouletteManager *manager, RoulettePanel *panel, int rewardIndex, PaymentType payment);
    Q_INVOKABLE void collect();
    Q_INVOKABLE void doubleCollect();

signals:
    void changed();

protected:
    void CloseClicked() override; // collects the prize, because the player has won it and may have paid for it

private:
    Task<> doubleForAd();
    void give(bool doubled);

    RouletteManager *m_manager = nullptr;
    RoulettePanel *m_panel = nullptr;
    SectionConfig m_section;
    int m_rewardIndex = 0;
    PaymentType m_payment = PaymentType::Free;
    QVariantList m_rewards;
    QString m_box;
};

} // namespace Pelmora::Roulette
