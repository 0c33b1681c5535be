/*
 * Plays the change of picture as one coroutine, in which each awaited step ends before the next
 * begins. It first sets the texts and starting positions while the view is transparent, then fades
 * in, swaps the cards and brings in the label.
 */
#include "Levels/Worlds/WorldTransitionController.h"

#include "Core/Widgets/Celebration.h"

namespace Pelmora {

Task<> WorldTransitionController::ShowTransition(QString previousId, QString nextId, QString title, QString name)
{
    constexpr double CardScale = 0.6;
    constexpr double MoveSeconds = 0.8;
    constexpr double PauseSeconds = 0.3;
    m_previousId = previousId;
    m_nextId = nextId;
    m_title = title;
    m_name = name;
    emit changed();
    // The new picture waits one full height below, already at card size, so that it matches the
    // old one when they move.
    m_next->setY(height());
    m_next->setScale(CardScale);
    m_label->setOpacity(0);
    setOpacity(0);
    setActive(true);
    // Lives until the coroutine ends, and so spans the whole transition.
    Celebration celebration(this);
    co_await Celebration::finished(fadeTo(this, 1, 0.3).ease(Ease::InCubic));
    co_await Celebration::pause(0.5);

    co_await Celebration::finished(scaleTo(m_previous, CardScale, MoveSeconds).ease(Ease::OutCubic));
    co_await Celebration::pause(PauseSeconds);
    // Both moves share their duration and easing, so the cards travel in step.
    const Tween change = together({moveYTo(m_previous, -height(), MoveSeconds).ease(Ease::InOutCubic),
                                   moveYTo(m_next, 0, MoveSeconds).ease(Ease::InOutCubic)});
    co_await Celebration::finished(change);
    co_await Celebration::pause(PauseSeconds);
    co_await Celebration::finished(scaleTo(m_next, 1, MoveSeconds).ease(Ease::OutCubic));

    m_label->setScale(1.3);
    const Tween welcome =
        together({fadeTo(m_label, 1, 0.5).ease(Ease::OutCubic), scaleTo(m_label, 1, 0.5).ease(Ease::InCubic)});
    co_await Celebration::finished(welcome);
    // Set once the label is in place. Writing the member doesn't notify QML, so the signal must
    // follow.
    m_celebrates = true;
    emit changed();
    co_await Celebration::pause(1.5);
}

} // namespace Pelmora
