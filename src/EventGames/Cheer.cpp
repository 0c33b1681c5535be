/*
 * Shows a celebration panel and destroys it after 2.35 seconds, or sooner if it is tapped.
 */
#include "EventGames/Cheer.h"

#include "Core/Popups/EndCelebrationPanel.h"
#include "Engine/FrameLoop.h"

#include <QPointer>

namespace Pelmora {

Task<> cheer(QQuickItem *parent)
{
    constexpr double Seconds = 2.35;
    const QPointer panel = createView<EndCelebrationPanel>(QStringLiteral("Core/EndCelebrationPanel"), parent);
    if (!panel)
        co_return;
    panel->Open();
    const double end = FrameLoop::instance().time() + Seconds;
    // Has a name because until() rejects a temporary that captures a QPointer; the pointer is null
    // if the panel is deleted meanwhile.
    const std::function<bool()> over = [panel, end] {
        return !panel || panel->isTapped || FrameLoop::instance().time() >= end;
    };
    co_await until(over);
    if (panel)
        panel->destroy();
}

} // namespace Pelmora
