#include "Levels/Worlds/WorldTransitionController.h"

#include "Engine/Tween.h"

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
    m_next->setY(height());
    m_next->setScale(CardScale);
    m_label->setOpacity(0);
    setOpacity(0);
    setActive(true);
    co_await finished(fadeTo(this, 1, 0.3).ease(Ease::InCubic));
    co_await seconds(0.5);

    co_await finished(scaleTo(m_previous, CardScale, MoveSeconds).ease(Ease::OutCubic));
    co_await seconds(PauseSeconds);
    moveYTo(m_previous, -height(), MoveSeconds).ease(Ease::InOutCubic);
    co_await finished(moveYTo(m_next, 0, MoveSeconds).ease(Ease::InOutCubic));
    co_await seconds(PauseSeconds);
    co_await finished(scaleTo(m_next, 1, MoveSeconds).ease(Ease::OutCubic));

    m_label->setScale(1.3);
    fadeTo(m_label, 1, 0.5).ease(Ease::OutCubic);
    co_await finished(scaleTo(m_label, 1, 0.5).ease(Ease::InCubic));
    m_celebrates = true;
    emit changed();
    co_await seconds(1.5);
}

} // namespace Pelmora
