/*
 * Offers the hints that the settings and the mode's filter allow, and carries out a hint once it
 * is paid. The base class counts the hint first, then it is revealed, and only then is its use
 * reported.
 */
#include "Economy/Hints/ClassicHintsController.h"

#include "Shell/RemoteConfigManager.h"

namespace Pelmora {

void ClassicHintsController::PrepareHintButtons()
{
    ClearAllButtons();
    for (const HintType type : {HintType::RevealRandomLetter, HintType::RevealKeyboardIncorrectLetters,
                                HintType::RevealKeyboardCorrectLetters}) {
        const bool allowed =
            type != HintType::RevealKeyboardCorrectLetters || RemoteConfigManager::KeyboardCorrectLettersHintEnabled();
        if (allowed && (!Offers || Offers(type)))
            InstantiateHint(type, false);
    }
    // Comes last, because it shows and prices the buttons created above.
    HintsController::PrepareHintButtons();
}

void ClassicHintsController::GiveHintReward()
{
    HintsController::GiveHintReward();
    RevealCurrentHint();
    HintUsedAnalyticsEvent();
}

void ClassicHintsController::HintUsedAnalyticsEvent()
{
    if (SendUsed)
        SendUsed(*this);
}

} // namespace Pelmora
