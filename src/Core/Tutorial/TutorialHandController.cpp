/*
 * Shows a hand that either presses at an item or moves along a path. PointAt() starts a task that
 * looks at the button about ten times a second and shows or hides the hand, and a watcher that
 * ends this at a press elsewhere. Both animations share one tween and begin with hide(), which
 * also restores scale and opacity, so neither inherits a half-finished state from the other.
 */
#include "Core/Tutorial/TutorialHandController.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Tutorial/CanvasPoint.h"
#include "Engine/View.h"

namespace Pelmora {

TutorialHandController::TutorialHandController(QQuickItem *handContainer)
    : m_hand(createItem(QStringLiteral("Core/TutorialHand"), handContainer, {{"visible", false}}))
{}

TutorialHandController::~TutorialHandController()
{
    // The task and the watcher both use this controller, so they end before the hand is destroyed.
    StopClickRequest();
    destroyItem(m_hand);
}

void TutorialHandController::PointAt(QQuickItem *button)
{
    StopClickRequest();
    if (!m_hand || !button)
        return;
    m_presses = std::make_unique<PressWatcher>(m_hand->parentItem(), [this, button = QPointer(button)](QPointF point) {
        const QQuickItem *pressed = topmostAt(point);
        // Presses count only while the hand is visible, and one on a child of the button counts as
        // one on the button. Stopping deletes the watcher that is making this call, which works
        // because it runs a copy of its callback.
        if (m_hand && m_hand->isVisible() && button && pressed != button && !button->isAncestorOf(pressed))
            StopClickRequest();
    });
    m_following = startTask(m_hand, follow(button));
}

void TutorialHandController::StopClickRequest()
{
    // The task stops before the hand is hidden, or its next look could show the hand again.
    m_following.stop();
    m_presses.reset();
    hide();
}

// Checks the button regularly, because things around it may appear after the hand. Uses real time, because popups may
// stop the game's clock.
Task<> TutorialHandController::follow(QPointer<QQuickItem> button)
{
    constexpr double LookEvery = 0.1;
    constexpr double Rest = 1; // smaller distances don't count as motion
    // Starts at (0, 0), so the first look normally counts as motion and the hand appears at the
    // second one at the earliest.
    QPointF last;
    while (button) {
        const QPointF middle = CanvasMiddle(button);
        // A shift by (0.4, 0.5) adds up to 0.9 and counts as rest; one by (0.6, 0.6) adds up to
        // 1.2 and hides the hand.
        const bool rests = (middle - last).manhattanLength() < Rest;
        last = middle;
        // A visible hand whose place is unchanged is left alone, because pressAt() would restart
        // its animation at every look.
        if (!rests || !IsClickable(button))
            hide();
        else if (const HandPlace place = PlaceBeside(button, m_hand, m_place); place != m_place || !m_hand->isVisible())
            pressAt(place);
        co_await realSeconds(LookEvery);
    }
    hide();
}

void TutorialHandController::pressAt(const HandPlace &place)
{
    constexpr double PressSeconds = 0.35;
    constexpr double PressedScale = 0.82;
    hide();
    if (!m_hand)
        return;
    // Remembered because PlaceBeside() favours the current place at the next look.
    m_place = place;
    placeAt(place.tip);
    m_hand->setRotation(place.angle);
    m_hand->setVisible(true);
    // One round takes 0.35 + 0.35 + 0.3 = 1 second.
    m_motion = inTurn({scaleTo(m_hand, PressedScale, PressSeconds), scaleTo(m_hand, 1, PressSeconds), pause(0.3)});
    m_motion.loops(Tween::Forever);
}

void TutorialHandController::StartHandPath(const QList<QPointF> &points)
{
    m_path = points;
    PlayHandPath();
}

void TutorialHandController::PlayHandPath()
{
    constexpr double UnitsInSecond = 620;
    constexpr double FadeSeconds = 0.2;
    hide();
    if (!m_hand || m_path.isEmpty())
        return;
    placeAt(m_path.first());
    m_hand->setRotation(0);
    m_hand->setVisible(true);

    // Each round starts by jumping back to the first point, unseen because the round before ended
    // with a fade to 0.
    std::vector<Tween> steps{call(m_hand, [this] { placeAt(m_path.first()); }), fadeTo(m_hand, 1, FadeSeconds)};
    for (qsizetype i = 1; i < m_path.size(); ++i) {
        // Makes the speed the same for long and short parts on average: 310 units take half a
        // second.
        const double distance = QLineF(m_path[i - 1], m_path[i]).length();
        steps.push_back(moveTo(m_hand, FromCanvas(m_hand->parentItem(), m_path[i]), distance / UnitsInSecond)
                            .ease(Ease::InOutSine));
    }
    steps.insert(steps.end(), {pause(0.3), fadeTo(m_hand, 0, FadeSeconds), pause(0.3)});
    // Comes after hide(), which sets the opacity to 1, so that the first round also fades in.
    m_hand->setOpacity(0);
    m_motion = inTurn(std::move(steps));
    m_motion.loops(Tween::Forever);
}

void TutorialHandController::placeAt(QPointF canvasPoint)
{
    if (m_hand)
        m_hand->setPosition(FromCanvas(m_hand->parentItem(), canvasPoint));
}

void TutorialHandController::hide()
{
    m_motion.kill();
    if (!m_hand)
        return;
    m_hand->setVisible(false);
    m_hand->setScale(1);
    m_hand->setOpacity(1);
}

} // namespace Pelmora
