#pragma once

#include "Core/GameLogic/HintType.h"
#include "Core/Widgets/AnimatedButton.h"

namespace Pelmora {

// How the player pays for a hint in the classic modes.
class HintPaymentTypes
{
    Q_GADGET

public:
    enum HintPaymentType { RVAd, Gems, Inventory };
    Q_ENUM(HintPaymentType)
};
using HintPaymentType = HintPaymentTypes::HintPaymentType;

// The button of one hint, with its current price. Template "Economy/HintKey".
class HintButton : public AnimatedButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString iconName MEMBER iconName NOTIFY changed)
    Q_PROPERTY(int payment READ paymentNumber NOTIFY changed)
    Q_PROPERTY(int amount MEMBER amount NOTIFY changed)
    Q_PROPERTY(QString currency MEMBER currency NOTIFY changed)

public:
    using AnimatedButton::AnimatedButton;

    HintType type = HintType::Invalid;
    bool forceDisable = false;
    QString iconName; // the hint's picture
    HintPaymentType payment = HintPaymentType::Gems;
    int amount = 0;                           // the price, or the number of hints that the player owns
    QString currency = QStringLiteral("GEM"); // in which the price is paid

    int paymentNumber() const { return payment; }

signals:
    void changed();
};

} // namespace Pelmora
