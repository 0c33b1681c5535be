#include "Shell/AdCover.h"

#include "Engine/Foreground.h"
#include "Engine/LongestWait.h"
#include "Engine/Stage.h"

namespace Pelmora {

void AdCover::componentComplete()
{
    QQuickItem::componentComplete();
    connect(&Stage::instance(), &Stage::keyPressed, this, [this](int key) {
        if (key == Qt::Key_Back || key == Qt::Key_Escape)
            leave();
    });
    startTask(this, offerToLeave());
}

Task<> AdCover::offerToLeave()
{
    constexpr double SecondsUntilOffered = 3; // most ads appear sooner
    co_await secondsInFront(SecondsUntilOffered);
    m_canLeave = true;
    emit canLeaveChanged();
}

void AdCover::leave()
{
    if (m_canLeave && isInFront())
        startTask(this, leaveSoon());
}

// In the next frame: the game behind the cover must not handle the same key press.
Task<> AdCover::leaveSoon()
{
    co_await nextFrame();
    emit abandoned();
}

} // namespace Pelmora
