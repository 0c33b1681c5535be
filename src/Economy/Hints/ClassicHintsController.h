#pragma once

#include "Economy/Hints/HintsController.h"

#include <functional>

namespace Pelmora {

// The hint buttons of a mode without rules of its own about them. It sets the members, then calls PrepareHintButtons().
// Screens place the template `HintBar` in the hints of a GuessArea.
class ClassicHintsController : public HintsController
{
    Q_OBJECT
    QML_ELEMENT

public:
    using HintsController::HintsController;

    std::function<bool(HintType)> Offers;                  // none: every hint that the settings allow
    std::function<void(const HintsController &)> SendUsed; // to analytics, after each hint

    void PrepareHintButtons() override;
    void GiveHintReward() override;
    void HintUsedAnalyticsEvent() override;

protected:
    void enabled() override;
};

// A Word Run asks its levels which hints they offer.
using WordRunHintsController = ClassicHintsController;

} // namespace Pelmora
