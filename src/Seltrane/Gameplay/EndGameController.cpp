/*
 * Runs the end of a level in order: the cheer, the panel with its animated counts, then an
 * interstitial and the return to the gameplay controller. The panel reads its numbers from the
 * stored result and hands closing back to the end controller, which closes the level. Input is
 * accepted once the buttons begin to appear, while the counting still runs.
 */
#include "Seltrane/Gameplay/EndGameController.h"

#include "Core/Popups/Slide.h"
#include "Core/Widgets/Clicks.h"
#include "Engine/Texts.h"
#include "EventGames/Cheer.h"
#include "EventGames/EventGameHandler.h"
#include "EventGames/LevelInterstitial.h"
#include "Seltrane/Gameplay/GameplayController.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShareManager.h"

namespace Pelmora::Seltrane::Gameplay {

void EndGameController::Open(GameplayController *controller, const LevelResult &result)
{
    m_controller = controller;
    m_result = result;
    startTask(this, show());
}

Task<> EndGameController::show()
{
    co_await cheer(this);
    createView<GameOverPanel>("Seltrane/SeltraneGameOver", this)->Open(this);
}

int EndGameController::GetLevelIndex() const
{
    return m_controller->GetLevelIndex();
}

void EndGameController::CloseLevel()
{
    startTask(this, TryShowInter());
}

Task<> EndGameController::TryShowInter()
{
    // The level closes only after this wait, so the ad comes while the end screen is still there.
    co_await showLevelInterstitial(SeltraneManager::InterstitialKey, LevelInterstitialLocation::End,
                                   QStringLiteral("SeltraneLevelEnd"));
    m_controller->CloseLevel();
}

void GameOverPanel::Open(EndGameController *controller)
{
    m_controller = controller;
    topBarController->Initialize(QStringLiteral("default"));
    topBarController->AddBackButton()->SetUp([this] { CloseLevel(); });
    AddClickListener(shareButton, this, [this] { ShareLevelCompleted(); });
    AddClickListener(continueButton, this, [this] { CloseLevel(); });
    // Made transparent here, because Animate() brings them in one after another.
    for (QQuickItem *part : {scorablesContainer, bonusContainer, buttonsContainer})
        part->setOpacity(0);
    startTask(this, Animate());
}

Task<> GameOverPanel::Animate()
{
    constexpr double Breath = 0.1;
    m_experience = m_controller->Result().experience;
    emit changed();
    ribbon->setScale(0);
    // Moves aren't awaited, only the pauses are, so they overlap: the ribbon grows for 0.2
    // seconds, but the first container starts after 0.1.
    m_reveal.move(scaleTo(ribbon, 1, 0.2).ease(Ease::InExpo));
    co_await m_reveal.pause(Breath);
    for (QQuickItem *part : {scorablesContainer, bonusContainer}) {
        part->setOpacity(1);
        m_reveal.move(SlideIn(part, Qt::BottomEdge, 0.3));
        co_await m_reveal.pause(Breath);
    }
    m_reveal.move(fadeTo(buttonsContainer, 1, 0.2).ease(Ease::InSine));
    m_takesInput = true; // the player doesn't have to wait for the counting
    emit changed();
    co_await AnimateLabelValue(&GameOverPanel::m_scorables, 0.4, m_controller->Result().scorables);
    co_await AnimateLabelValue(&GameOverPanel::m_bonus, 0.4, m_controller->Result().bonus);
}

// Counts up whichever label the member pointer names. The duration is split among the steps: 8
// words in 0.4 seconds take 0.05 each. For a target of 0 the loop is skipped, which also avoids
// dividing by 0, and the label stays at 0.
Task<> GameOverPanel::AnimateLabelValue(int GameOverPanel::*label, double duration, int targetValue)
{
    co_await m_reveal.pause(0.15);
    for (int value = 1; value <= targetValue; ++value) {
        this->*label = value;
        emit changed();
        co_await m_reveal.pause(duration / targetValue);
    }
}

void GameOverPanel::ShareLevelCompleted()
{
    // The index starts at 0, so index 4 is shared as level 5.
    QString message =
        fill(text(QStringLiteral("seltrane_share_level_message")), "level", m_controller->GetLevelIndex() + 1);
    // Taken from the result, not from the labels, so sharing during the counting still gives the
    // full numbers.
    message = fill(message, "words", m_controller->Result().scorables);
    message = fill(message, "bonus", m_controller->Result().bonus);
    if (ShareManager *share = ShareManager::Instance())
        share->ShareMessage(message.replace("%link%", RemoteConfigManager::ShareLink()) + ShareTags);
}

void GameOverPanel::CloseLevel()
{
    // The back button and the continue button both end up here. Clearing the flag lets only the
    // first press through, and presses before the buttons appear do nothing.
    if (!std::exchange(m_takesInput, false))
        return;
    emit changed();
    m_controller->CloseLevel();
}

} // namespace Pelmora::Seltrane::Gameplay
