#include "Trellune/EndGame/GameOverPanel.h"

#include "SeasonPass/BattlePassManager.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Tutorial/CanvasPoint.h"
#include "Economy/EconomyManager.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "EventGames/EventGameHandler.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShareManager.h"
#include "Trellune/EndGame/EndGameController.h"
#include "Trellune/Game/GameplayController.h"
#include "Trellune/Widgets/VisualLivesController.h"
#include "Trellune/Widgets/VisualRewardController.h"

#include <cmath>

namespace Pelmora::Trellune {

// Up to a tenth more than the fewest is still great. Halves go to the even number.
QString ratingKey(int perfectSwaps, int usedSwaps)
{
    const int more = int(std::nearbyint(float(perfectSwaps) * 0.1f));
    return usedSwaps < perfectSwaps           ? QStringLiteral("godlike")
           : usedSwaps == perfectSwaps        ? QStringLiteral("perfect")
           : usedSwaps <= perfectSwaps + more ? QStringLiteral("great")
                                              : QStringLiteral("good");
}

void GameOverPanel::Open(GameplayController &controller, EndGameController &end, bool victory)
{
    const CrosswordPuzzle &puzzle = controller.puzzle();
    m_controller = &controller;
    m_end = &end;
    m_victory = victory;
    m_perfectSwaps = puzzle.PerfectSwaps;
    m_usedSwaps = puzzle.CurrentSwaps;
    m_rating = ratingKey(m_perfectSwaps, m_usedSwaps);
    m_remainingSwaps = puzzle.remainingSwaps();
    if (victory && controller.CurrentEventPhase == EventPhase::Leaderboard) {
        m_boardPoints = fill(text(QStringLiteral("leaderboards_widget_points")), "score", m_remainingSwaps + 1);
    }
    controller.topContent()->setZ(1); // the swaps that are left are counted into points
    startTask(this, victory ? revealVictory() : revealDefeat());
}

void GameOverPanel::show(Part part)
{
    m_shown = part;
    emit changed();
}

Task<> GameOverPanel::revealVictory()
{
    if (BattlePassManager *pass = BattlePassManager::Instance())
        m_experience = pass->OnLevelComplete(GameModes::Trellune, 0);
    show(Ribbon);
    co_await seconds(0.2);
    show(Rewards);
    co_await countPoints();
    show(Swaps);
    co_await seconds(0.5);
    show(Rating);
    co_await seconds(0.4);
    if (!m_boardPoints.isEmpty()) {
        show(Points);
        co_await seconds(0.6);
    }
    show(Buttons);
}

Task<> GameOverPanel::revealDefeat()
{
    show(Ribbon);
    co_await seconds(0.7);
    m_lives->Initialize(1, 1.2); // the lost one goes before the eyes of the player
    show(Rewards);
    co_await seconds(1.4);
    show(Swaps);
    co_await seconds(0.8);
    show(Buttons);
}

// --- Points ---

// The first point comes alone, then the swaps that are left fly to the track as stars. Each tier that fills up gives
// its reward before the next one begins.
Task<> GameOverPanel::countPoints()
{
    constexpr double Breath = 0.3;
    TrelluneManager &manager = *TrelluneManager::Instance();
    RewardsData rewards = manager.GetRewardData();
    m_rewardTrack->Show(rewards);
    co_await seconds(0.9);
    for (bool isFirst = true; rewards.addedPoints > 0 || rewards.isTierFull(); isFirst = false) {
        if (!rewards.isTierFull()) {
            const int room = rewards.GetCurrentConfig().neededPoints() - rewards.currentProgress;
            rewards.AddToProgress(isFirst ? 1 : std::min(rewards.addedPoints, room));
            co_await finished(m_rewardTrack->SetProgress(rewards.currentProgress));
            manager.SetRewardProgress(rewards);
        }
        if (rewards.isTierFull()) {
            Reply<bool> collected;
            if (!giveFullTier(rewards, [collected] { collected.send(true); }))
                co_return; // without a connection: the full tier waits for the next victory
            m_rewardTrack->Show(rewards);
            co_await collected;
        }
        co_await seconds(Breath);
        if (isFirst && m_remainingSwaps > 0) {
            flyStars(m_remainingSwaps);
            m_controller->ShowCountedSwaps(0);
            co_await seconds(0.9);
        }
    }
}

// The reward and the next tier are saved as one.
bool GameOverPanel::giveFullTier(RewardsData &rewards, std::function<void()> collected)
{
    DebugUtils::Log(QStringLiteral("[Trellune] Giving reward..."));
    const SaveAsOne together;
    const RewardsData before = rewards;
    const RewardConfig tier = rewards.GetCurrentConfig();
    rewards.beginNextTier();
    const auto refused = std::make_shared<bool>(false);
    if (EconomyManager *economy = EconomyManager::Instance())
        economy->GiveBundle({tier.iconName}, PelGachaBox(tier.rewards).OpenBox(), Category::Trellune,
                            [refused, collected](CurrencyRequest answer) {
                                *refused = !answer;
                                collected();
                            });
    else
        collected();
    if (*refused)
        rewards = before;
    TrelluneManager::Instance()->SetRewardProgress(rewards);
    return !*refused;
}

void GameOverPanel::flyStars(int count)
{
    constexpr double RingRadius = 100;
    const QPointF origin = FromCanvas(m_stars, CanvasMiddle(m_controller->topContent()));
    const QPointF target = FromCanvas(m_stars, CanvasMiddle(m_rewardTrack));
    for (int i = 0; i < count; ++i) {
        QQuickItem *star = createItem(QStringLiteral("Trellune/FlyingStar"), m_stars);
        if (!star)
            return;
        const QPointF half(star->width() / 2, star->height() / 2);
        const double angle = 2 * M_PI * i / count;
        const QPointF ring(RingRadius * std::cos(angle), RingRadius * std::sin(angle));
        star->setPosition(origin - half);
        inTurn({moveTo(star, origin + ring - half, 0.4).ease(Ease::OutBack), pause(0.1),
                moveTo(star, target - half, 0.4).ease(Ease::InSine), fadeTo(star, 0, 0.5),
                call(star, [star] { destroyItem(star); })});
    }
}

// --- What the player does next ---

void GameOverPanel::leaveOnce(std::function<void()> way)
{
    if (std::exchange(m_leaving, true))
        return;
    m_end->TryShowInter(m_victory, std::move(way));
}

void GameOverPanel::GoOn()
{
    if (m_shown < Buttons || m_leaving || showNoConnectionPopup(true))
        return;
    if (m_victory)
        return leaveOnce([this] { m_controller->CloseLevel(); });
    if (TrelluneManager::Instance()->GetCurrentLivesCount() > 0)
        return leaveOnce([this] { m_controller->RestartLevel(); });
    TrelluneManager::Instance()->OutOfLivesPlayRequested();
    m_lives->OpenMoreLivesPopup();
}

void GameOverPanel::Leave()
{
    if (!std::exchange(m_leaving, true))
        m_controller->CloseLevel();
}

void GameOverPanel::ShareLevelResult()
{
    ShareManager *share = ShareManager::Instance();
    if (!share)
        return;
    QStringList rows;
    for (int y = 0; y < CrosswordGrid::Rows; ++y) {
        QString row;
        for (int x = 0; x < CrosswordGrid::Columns; ++x)
            row += m_controller->puzzle().hasLetter({x, y}) ? QStringLiteral("🟩") : QStringLiteral("⬛");
        rows.append(row);
    }
    QString message =
        fill(text(QStringLiteral("trellune_share_level")), "level", m_controller->ZeroBasedCurrentLevel + 1);
    message = fill(message, "swaps", m_remainingSwaps).replace("%board%", rows.join(u'\n'));
    share->ShareMessage(message.replace("%link%", RemoteConfigManager::ShareLink()) + ShareTags);
}

} // namespace Pelmora::Trellune
