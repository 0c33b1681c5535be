/*
 * Shows the result of a level and lets the player go on, leave or share it. Open() copies the
 * numbers from the puzzle and starts one of two reveals, which move m_shown through the parts in
 * the order of their enum. GoOn() does nothing until Buttons is reached. After a victory the
 * points run into the reward track tier by tier, and the rewards of full tiers are given on the
 * way. Both ways out share m_leaving, so only the first one is taken.
 */
#include "Trellune/EndGame/GameOverPanel.h"

#include "Core/Popups/Slide.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Tutorial/CanvasPoint.h"
#include "Economy/EconomyManager.h"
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

// "Great" allows up to 10% more swaps than the minimum. Halves are rounded to even.
QString ratingKey(int perfectSwaps, int usedSwaps)
{
    // With a minimum of 25, the 2.5 becomes 2, so 26 and 27 swaps are "great" and 28 are "good".
    // With a minimum of 5 or less it becomes 0, and "great" can't occur.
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
    m_levelText = controller.property("levelText").toString();
    m_perfectSwaps = puzzle.PerfectSwaps;
    m_usedSwaps = puzzle.CurrentSwaps;
    m_rating = ratingKey(m_perfectSwaps, m_usedSwaps);
    m_remainingSwaps = puzzle.remainingSwaps();
    if (const int points = controller.GainedBoardPoints; points > 0)
        m_boardPoints = fillGain(text(QStringLiteral("leaderboards_widget_points")), "score", points);
    controller.topContent()->setZ(1); // above the panel, as the remaining swaps are turned into points
    startTask(this, victory ? revealVictory() : revealDefeat());
}

void GameOverPanel::show(Part part)
{
    m_shown = part;
    emit changed();
}

// The points are already counted, and full tiers are owed. If a tier was filled, the player gets its reward before they
// can continue. Otherwise they may leave while the points are still flying.
Task<> GameOverPanel::revealVictory()
{
    constexpr double Breath = 0.08;
    const RewardsData rewards = TrelluneManager::Instance()->CountRewardPoints();
    // CountAll() works on a copy, because the track and countPoints() still have to start from the
    // progress before these points.
    const bool fillsTier = !RewardsData(rewards).CountAll().isEmpty();
    m_experience = m_controller->GainedExperience;
    m_rewardTrack->Show(rewards);
    for (int part = Ribbon; part < Buttons; ++part) {
        show(Part(part));
        if (part == Rewards)
            m_reveal.move(SlideIn(m_rewardTrack, Qt::RightEdge, 0.5));
        co_await m_reveal.pause(Breath);
    }
    if (!fillsTier)
        show(Buttons);
    co_await countPoints(rewards);
    // If no tier was filled, the buttons are already there and this only emits changed() again.
    // Otherwise GoOn() starts to work here.
    show(Buttons);
}

Task<> GameOverPanel::revealDefeat()
{
    show(Ribbon);
    co_await m_reveal.pause(0.2);
    m_lives->Initialize(1, 0.8); // shows the lost life first, then removes it
    show(Rewards);
    m_reveal.move(SlideIn(m_lives, Qt::LeftEdge, 0.5));
    co_await m_reveal.pause(0.9);
    show(Swaps);
    co_await m_reveal.pause(0.3);
    // Set before show(), so that the signal emitted there covers this value too.
    m_canTryAgain = !TrelluneManager::Instance()->HasEnded();
    show(Buttons);
    // The event can end while the panel is open, so it is asked twice a second. GoOn() asks again
    // by itself and doesn't depend on this delay.
    while (m_canTryAgain) {
        co_await seconds(0.5);
        m_canTryAgain = !TrelluneManager::Instance()->HasEnded();
    }
    emit changed();
}

// --- Points ---

// The first point is added alone, then the remaining swaps fly to the track as stars. The rewards of all filled tiers
// are given after the last one is full.
Task<> GameOverPanel::countPoints(RewardsData rewards)
{
    constexpr double SecondsToFly = 0.9;
    QStringList boxes;
    qsizetype tiersLeft = RewardsData(rewards).CountAll().size();
    // A full tier keeps the loop going even when no points are left, so that it is still closed
    // and rewarded.
    for (bool isFirst = true; !rewards.configs.isEmpty() && (rewards.addedPoints > 0 || rewards.isTierFull());
         isFirst = false) {
        // Points never run past the end of a tier. With 7 of 10 reached and 5 points to add, the
        // first round adds 1, the second adds 2 and fills the tier, and the last 2 go into the
        // next one.
        const int room = std::max(0, rewards.GetCurrentConfig().neededPoints() - rewards.currentProgress);
        rewards.AddToProgress(std::min(rewards.addedPoints, isFirst ? std::min(1, room) : room));
        co_await m_reveal.show(m_rewardTrack->SetProgress(rewards.currentProgress));
        if (rewards.isTierFull()) {
            boxes.append(rewards.GetCurrentConfig().iconName);
            rewards.beginNextTier();
            if (--tiersLeft == 0)
                co_await giveRewards(boxes);
            m_rewardTrack->Show(rewards);
        }
        if (isFirst && m_remainingSwaps > 0 && !m_reveal.isFinished()) {
            flyStars(m_remainingSwaps);
            m_controller->ShowCountedSwaps(0);
            co_await m_reveal.pause(SecondsToFly);
        }
    }
    // Also clears the counter when no stars flew, for example when there were no points to add.
    m_controller->ShowCountedSwaps(0);
}

Task<> GameOverPanel::giveRewards(QStringList boxes)
{
    if (!EconomyManager::Instance())
        co_return;
    DebugUtils::Log(QStringLiteral("[Trellune] Giving reward..."));
    Reply<bool> seen;
    TrackRewards.Give(
        OwedBundle::Show::InBoxes, [seen] { seen.send(true); }, boxes);
    // Holds countPoints() back, and with it the buttons, until the rewards have been seen.
    co_await seen;
}

void GameOverPanel::flyStars(int count)
{
    constexpr double RingRadius = 100;
    // Both ends are converted to the coordinates of m_stars, the parent of the stars.
    const QPointF origin = FromCanvas(m_stars, CanvasMiddle(m_controller->topContent()));
    const QPointF target = FromCanvas(m_stars, CanvasMiddle(m_rewardTrack));
    for (int i = 0; i < count; ++i) {
        QQuickItem *star = createItem(QStringLiteral("Trellune/FlyingStar"), m_stars);
        if (!star)
            return;
        // A position is the top left corner of an item, so half its size is taken off to centre
        // the star.
        const QPointF half(star->width() / 2, star->height() / 2);
        // Spreads the stars evenly around the ring: four of them start towards 0, 90, 180 and 270
        // degrees.
        const double angle = 2 * M_PI * i / count;
        const QPointF ring(RingRadius * std::cos(angle), RingRadius * std::sin(angle));
        star->setPosition(origin - half);
        // The way out, the pause and the flight take 0.4 + 0.1 + 0.4 = 0.9 seconds, which is
        // SecondsToFly in countPoints(). Change them together, or the track moves before or after
        // the stars arrive. The fade comes on top, and then each star destroys itself.
        inTurn({moveTo(star, origin + ring - half, 0.4).ease(Ease::OutBack), pause(0.1),
                moveTo(star, target - half, 0.4).ease(Ease::InSine), fadeTo(star, 0, 0.5),
                call(star, [star] { destroyItem(star); })});
    }
}

// --- What the player does next ---

void GameOverPanel::leaveOnce(std::function<void()> way)
{
    // exchange() returns the old value, so the first call passes and a second click during the ad
    // ends here.
    if (std::exchange(m_leaving, true))
        return;
    m_end->TryShowInter(m_victory, std::move(way));
}

void GameOverPanel::GoOn()
{
    // The connection is tested last because that call can open a popup, which a click that doesn't
    // count shouldn't do.
    if (m_shown < Buttons || m_leaving || showNoConnectionPopup(true))
        return;
    if (m_victory || TrelluneManager::Instance()->HasEnded())
        return leaveOnce([this] { m_controller->CloseLevel(); });
    if (TrelluneManager::Instance()->GetCurrentLivesCount() > 0)
        return leaveOnce([this] { m_controller->RestartLevel(); });
    TrelluneManager::Instance()->OutOfLivesPlayRequested();
    // The answer may come after the panel is gone, hence the QPointer. GoOn() then starts from the
    // top, because the event may have ended in the meantime and the number of lives has to be read
    // again.
    m_lives->OfferLives([self = QPointer(this)] {
        if (self)
            self->GoOn();
    });
}

void GameOverPanel::Leave()
{
    // Unlike GoOn(), this closes the level at once, without an ad, a connection test or waiting
    // for the buttons.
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
        // Only the shape of the crossword is shared, so the message doesn't give away its letters.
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
