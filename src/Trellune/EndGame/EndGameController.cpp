/*
 * Leads from the end of a level to its result and out of it. A victory goes through the cheer to
 * the result panel. A loss first tries the offer to continue, and shows the defeat if no offer can
 * be made or the player declines. The offer reports back through the handler methods, of which
 * LevelContinues() resumes the level and PurchaseDenied() ends it. The panel comes back to
 * TryShowInter() when the player leaves.
 */
#include "Trellune/EndGame/EndGameController.h"

#include "Core/Text/DebugUtils.h"
#include "Economy/EconomyManager.h"
#include "Engine/Json.h"
#include "EventGames/Cheer.h"
#include "EventGames/LevelInterstitial.h"
#include "Trellune/TrelluneSettings.h"
#include "Trellune/EndGame/GameOverPanel.h"
#include "Trellune/Game/GameplayController.h"

namespace Pelmora::Trellune {

// The controller is also the QObject parent and deletes this object, so the reference isn't left
// dangling.
EndGameController::EndGameController(GameplayController &controller) : QObject(&controller), m_controller(controller) {}

void EndGameController::Open(bool victory)
{
    if (victory)
        startTask(this, celebrate());
    else if (!openOffer())
        startTask(this, showDefeat());
}

Task<> EndGameController::celebrate()
{
    co_await cheer(m_controller.endOfLevel());
    showResult(true);
}

Task<> EndGameController::showDefeat()
{
    co_await seconds(0.35);
    showResult(false);
}

void EndGameController::showResult(bool victory)
{
    auto *panel = createView<GameOverPanel>(QStringLiteral("Trellune/GameOverPanel"), m_controller.endOfLevel());
    if (panel)
        panel->Open(m_controller, *this, victory);
}

// --- The offer to continue ---

// Returns false if nothing can be offered: then the level is lost.
bool EndGameController::openOffer()
{
    if (!IsOffered())
        return false;
    // Without an EconomyManager one fixed payment is used: a reward of 1 through rvadReward, or of
    // 2 for 50 GEM.
    const QString config =
        EconomyManager::Instance()
            ? TrelluneSettings::TrelluneEGPConfig()
            : QStringLiteral(R"([{"rvadReward":1,"hc":{"reward":2,"resource":{"id":"GEM","amount":50}}}])");
    // An empty config is read as an empty list, so that the log can tell missing payments from
    // JSON that can't be parsed. Both end without an offer.
    const auto payments =
        parseJson<QList<EGP::Payment>>(config.isEmpty() ? "[]" : config.toUtf8(), {.ignoreCase = true});
    if (!payments || payments->isEmpty()) {
        DebugUtils::LogError(payments ? QStringLiteral("[Trellune] EGP is not correctly configured!")
                                      : QStringLiteral("[Trellune] Failed to Deserialize EGP config!"));
        return false;
    }
    // Stored before the panel opens, because the panel gets this object as its handler and can ask
    // it for GetPaymentMethods() from then on.
    m_payments = *payments;
    m_offer =
        createView<EGP::EndGamePurchaseController>(QStringLiteral("Trellune/ContinueOffer"), m_controller.endOfLevel(),
                                                   {{"lettersFound", m_controller.puzzle().rightCells()},
                                                    {"totalLetters", int(m_controller.puzzle().cells().size())}});
    if (m_offer)
        m_offer->OpenPanel(this, Category::Trellune);
    return m_offer != nullptr;
}

int EndGameController::GetPurchaseCount() const
{
    return m_controller.GetEndGamePurchasesCount();
}

QString EndGameController::GetTitleLocalizationKey(bool beforeDismiss) const
{
    return beforeDismiss ? QStringLiteral("trellune_egp_title_one") : QStringLiteral("trellune_egp_title_two");
}

QString EndGameController::GetSubtitleLocalizationKey(bool beforeDismiss) const
{
    return beforeDismiss ? QStringLiteral("trellune_egp_message_one") : QStringLiteral("egp_message_two_life");
}

void EndGameController::PurchaseSucceeded(EGP::PaymentType type, const EGP::Payment &payment)
{
    // A payment carries both rewards, and the type tells which one counts. The fixed payment above
    // gives 2 with GEM as its source, or 1 with RVAds.
    if (type == EGP::PaymentType::Currency)
        m_controller.EndGamePurchased(payment.hc.reward, payment.hc.resource.id);
    else
        m_controller.EndGamePurchased(payment.rvadReward, QStringLiteral("RVAds"));
}

void EndGameController::LevelContinues()
{
    // The offer's view doesn't outlast its answer: both this method and PurchaseDenied() destroy
    // it before they go on.
    m_offer->destroy();
    m_controller.ContinueLevel();
}

void EndGameController::PurchaseDenied()
{
    m_offer->destroy();
    startTask(this, showDefeat());
}

// --- Leaving ---

void EndGameController::TryShowInter(bool victory, std::function<void()> callback)
{
    startTask(this, showInterThen(victory, std::move(callback)));
}

// The callback is taken by value, so that the coroutine still owns it when the ad is over.
Task<> EndGameController::showInterThen(bool victory, std::function<void()> callback)
{
    // The setting counts levels from 1: with a minimum of 5, the first ad comes after the level
    // with index 4.
    if (m_controller.ZeroBasedCurrentLevel + 1 >= TrelluneSettings::TrelluneInterstitialAdsMinimumLevel()) {
        co_await showLevelInterstitial(QStringLiteral("trellune"), LevelInterstitialLocation::End,
                                       victory ? QStringLiteral("TrelluneVictory") : QStringLiteral("TrelluneDefeat"));
    }
    // Has to run with and without an ad: the panel has already locked its buttons through
    // m_leaving, and this is its way out.
    callback();
}

} // namespace Pelmora::Trellune
