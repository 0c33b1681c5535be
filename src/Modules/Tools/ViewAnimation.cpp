/*
 * Animates the height of Qt Quick items in tasks. AnimateRectHeight stops the item's earlier task,
 * starts changeHeight and keeps the handle in a shared map, where GetCurrentHeightAnimation finds
 * it.
 */
#include "Modules/Tools/ViewAnimation.h"

#include "Engine/FrameLoop.h"
#include "Engine/Log.h"

#include <QQuickItem>

#include <algorithm>
#include <map>

namespace Vantigo::inline Tools {

using namespace Engine;

namespace {

// The keys are compared but not dereferenced, so an entry may outlive its item until the next
// cleanup.
std::map<const QObject *, TaskHandle> &heightAnimations()
{
    static std::map<const QObject *, TaskHandle> animations;
    return animations;
}

Task<> changeHeight(QQuickItem *item, double target, double duration, std::function<void()> perFrame)
{
    const double start = item->height();
    const double began = FrameLoop::instance().realTime();
    // A duration of 0 skips the loop: the target is set without waiting for a frame or calling
    // perFrame.
    for (double elapsed = 0; elapsed < duration;) {
        co_await nextFrame();
        elapsed = FrameLoop::instance().realTime() - began;
        // From 100 to 200 in 0.5 seconds, 0.2 elapsed seconds give 0.4 and a height of 140. The
        // cap at 1 keeps a late frame from overshooting.
        item->setHeight(std::lerp(start, target, std::min(elapsed / duration, 1.0)));
        if (perFrame)
            perFrame();
    }
    item->setHeight(target);
}

} // namespace

void ViewAnimation::AnimateRectHeight(QObject *component, double targetHeight, double duration,
                                      std::function<void()> perFrame)
{
    auto *item = qobject_cast<QQuickItem *>(component);
    if (!item)
        return logError(QStringLiteral("%1 has no rectangle transform.")
                            .arg(QLatin1String(component ? component->metaObject()->className() : "null")));
    // Otherwise both tasks would set the height in turn.
    GetCurrentHeightAnimation(item).stop();
    // Drops finished entries of other items too, so the map doesn't keep growing.
    std::erase_if(heightAnimations(), [](const auto &entry) { return !entry.second.isRunning(); });
    const TaskHandle animation = startTask(item, changeHeight(item, targetHeight, duration, std::move(perFrame)));
    heightAnimations()[item] = animation;
}

TaskHandle ViewAnimation::GetCurrentHeightAnimation(const QObject *component)
{
    const auto found = heightAnimations().find(component);
    return found == heightAnimations().end() ? TaskHandle() : found->second;
}

} // namespace Vantigo::inline Tools
