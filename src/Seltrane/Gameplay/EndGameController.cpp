#include "Seltrane/Gameplay/EndGameController.h"

#include "SeasonPass/BattlePassManager.h"
#include "Core/Popups/EndCelebrationPanel.h"
#include "Core/Widgets/Clicks.h"
#include "Engine/Texts.h"
#include "EventGames/EventGameHandler.h"
#include "EventGames/LevelInterstitial.h"
#include "Seltrane/Gameplay/GameplayController.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShareManager.h"

namespace Pelmora::Seltrane::Gameplay {

void EndGameController::Open(GameplayController *controller, int scorablesCount, int bonusCount)
{
    m_controller = controller;
    m_scorablesCount = scorablesCount;
    m_bonusCount = bonusCount;
    startTask(this, show());
}

Task<> EndGameController::show()
{
    co_await seconds(0.35);
    auto *celebration = createView<EndCelebrationPanel>("Core/EndCelebrationPanel", this);
    celebration->Open();
    co_await seconds(2);
    celebration->destroy();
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
    for (QQuickItem *part : {scorablesContainer, bonusContainer, buttonsContainer})
        part->setOpacity(0);
    startTask(this, Animate());
}

Task<> GameOverPanel::Animate()
{
    const auto slideIn = [](QQuickItem *part) {
        auto *slide = new Slide(part);
        slide->setOffset(1000);
        part->setOpacity(1);
        return slide->to(0, 0.3).ease(Ease::OutCubic);
    };
    gainExperience();
    ribbon->setScale(0);
    const Tween unrolled = scaleTo(ribbon, 1, 0.3).ease(Ease::InExpo);
    co_await finished(unrolled);
    const Tween scorablesIn = slideIn(scorablesContainer);
    co_await finished(scorablesIn);
    co_await AnimateLabelValue(&GameOverPanel::m_scorables, 0.4, m_controller->GetScorablesCount());
    const Tween bonusIn = slideIn(bonusContainer);
    co_await finished(bonusIn);
    co_await AnimateLabelValue(&GameOverPanel::m_bonus, 0.4, m_controller->GetBonusCount());
    const Tween buttonsIn = fadeTo(buttonsContainer, 1, 0.6).ease(Ease::InSine);
    co_await finished(buttonsIn);
    m_takesInput = true;
    emit changed();
}

Task<> GameOverPanel::AnimateLabelValue(int GameOverPanel::*label, double duration, int targetValue)
{
    co_await seconds(0.15);
    for (int value = 1; value <= targetValue; ++value) {
        this->*label = value;
        emit changed();
        co_await seconds(duration / targetValue);
    }
}

void GameOverPanel::gainExperience()
{
    if (BattlePassManager *pass = BattlePassManager::Instance())
        m_experience = pass->OnLevelComplete(GameModes::Seltrane, 0);
    emit changed();
}

void GameOverPanel::ShareLevelCompleted()
{
    QString message =
        fill(text(QStringLiteral("seltrane_share_level_message")), "level", m_controller->GetLevelIndex() + 1);
    message = fill(message, "words", m_controller->GetScorablesCount());
    message = fill(message, "bonus", m_controller->GetBonusCount());
    if (ShareManager *share = ShareManager::Instance())
        share->ShareMessage(message.replace("%link%", RemoteConfigManager::ShareLink()) + ShareTags);
}

void GameOverPanel::CloseLevel()
{
    if (!std::exchange(m_takesInput, false))
        return;
    emit changed();
    m_controller->CloseLevel();
}

} // namespace Pelmora::Seltrane::Gameplay
