#pragma once

#include "Economy/Hints/HintsController.h"

#include <functional>

namespace Pelmora {

// The hint buttons of modes without special rules for hints. The mode sets the members, then calls
// PrepareHintButtons(). Screens place the template `HintBar` in the hints of a GuessArea.
class ClassicHintsController : public HintsController
{
    Q_OBJECT
    QML_ELEMENT

public:
    using HintsController::HintsController;

    // Which hints are offered; empty = all that the settings allow.
    std::function<bool(HintType)> Offers;
    std::function<void(const HintsController &)> SendUsed; // sends an analytics event after each hint

    void PrepareHintButtons() override;
    void GiveHintReward() override;
    void HintUsedAnalyticsEvent() override;
};

// The word run decides for each level which hints are offered.
using WordRunHintsController = ClassicHintsController;

} // namespace Pelmora
