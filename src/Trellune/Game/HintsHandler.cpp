/*
 * Connects the hint bar to the level being played: answers its questions about usage from the save
 * data, and carries out a hint once it is paid for. PaymentRequested() blocks the board's input,
 * which PaymentFailed() or a hint that can't act releases again. A hint that works becomes a swap
 * in GameplayController, just like a move of the player.
 */
#include "Trellune/Game/HintsHandler.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Trellune/TrelluneSettings.h"
#include "Trellune/Game/GameplayController.h"

namespace Pelmora::Trellune {

HintsHandler::HintsHandler(GameplayController &controller, Hints::HintsManager &bar) : m_controller(controller)
{
    // Without an economy the settings aren't asked, and a config built here takes their place.
    const bool isTestMode = !EconomyManager::Instance();
    if (isTestMode)
        DebugUtils::Log(QStringLiteral("[Trellune] Hints are being initialized in test mode!"));
    const QString config =
        isTestMode ? Hints::testConfig({{CurrencyIds::TrelluneAutoSwapHint, 100}, {CurrencyIds::TrelluneUndoHint, 50}})
                   : TrelluneSettings::TrelluneHintsConfig();
    bar.Initialize(config, this, int(Category::TrelluneHints), isTestMode);
}

int HintsHandler::GetUsedRVAds() const
{
    return saves().GetHintsUsedRVAds();
}

DateTime HintsHandler::GetLastResetDate() const
{
    return saves().GetHintsLastResetDate();
}

int HintsHandler::GetPurchasesCount(const QString &hintId) const
{
    const auto purchases = saves().GetHintsPurchasesCount();
    // Missing save data and a hint that was never bought both count as 0.
    return purchases ? purchases->value(hintId) : 0;
}

void HintsHandler::ResetData()
{
    DebugUtils::Log(QStringLiteral("[Trellune] Data reset was requested!"));
    saves().ResetHints();
}

// Not a pure query: it ends a running swap before it reads the controller's state. Undo also needs
// a swap to take back, and unknown ids are refused.
bool HintsHandler::IsHintUsable(const QString &hintId) const
{
    m_controller.CompleteMove(); // a hint can be used right after a swap
    if (m_controller.IsInputDisabled())
        return false;
    return hintId == CurrencyIds::TrelluneAutoSwapHint ||
           (hintId == CurrencyIds::TrelluneUndoHint && m_controller.LastSwap());
}

bool HintsHandler::IsSelling() const
{
    return !TrelluneManager::Instance()->HasEnded();
}

void HintsHandler::PaymentRequested(const QString & /*hintId*/)
{
    m_controller.DeselectAll();
    m_controller.DisableInput(true);
}

void HintsHandler::PaymentFailed(const QString & /*hintId*/)
{
    m_controller.DisableInput(false);
}

void HintsHandler::PaymentSucceeded(const QString &hintId, const QString &paymentCurrencyId,
                                    Hints::HintPaymentType paymentType, std::function<void()> onFinish)
{
    DebugUtils::Log(QStringLiteral("[Trellune] Hint requested: ") + hintId);
    // Saved before act(), so that the usage is recorded with the board as it was before the hint
    // changed it.
    TrelluneManager::Instance()->SaveHintUsage(hintId, paymentCurrencyId, paymentType, m_controller.puzzle());
    if (!act(hintId)) {
        DebugUtils::Log(QStringLiteral("[Trellune] Hint '%1' is not set!").arg(hintId));
        m_controller.DisableInput(false);
    }
    onFinish(); // the next hint needn't wait for the letters
}

// Returns false if nothing was moved: no swap was found, there is none to undo, or the id is
// unknown.
bool HintsHandler::act(const QString &hintId)
{
    if (hintId == CurrencyIds::TrelluneAutoSwapHint) {
        const auto swap = m_controller.puzzle().findAutoSwap([](int limit) { return randomInt(0, limit); });
        // Goes into the history, so an undo can take back this swap too.
        if (swap)
            m_controller.SwapNodes(*swap, true);
        return swap.has_value();
    }
    const auto last = hintId == CurrencyIds::TrelluneUndoHint ? m_controller.LastSwap() : std::nullopt;
    if (!last)
        return false;
    // The entry is removed and the reverse swap isn't added, so repeated undos go further back
    // instead of switching the same two letters to and fro.
    m_controller.RemoveLastSwap();
    // Swapping the same cells again restores the letters. Only a swap that raised the count lowers
    // it again; a free one is undone for free.
    const bool wasMove = last->swapInfluence == SwapInfluence::Increase;
    m_controller.SwapNodes(
        {last->firstNodePos, last->secondNodePos, wasMove ? SwapInfluence::Decrease : SwapInfluence::NoEffect}, false);
    return true;
}

} // namespace Pelmora::Trellune
