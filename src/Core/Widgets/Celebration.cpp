/*
 * Lets one tap cut short the waits of running animations. Each Celebration lays a cover over the
 * screen and joins a shared list; a tap on the cover marks that object as hurried and emits the
 * signal for QML. The static waits ask only the last entry of the list, so an older celebration
 * counts again once the newer one is destroyed.
 */
#include "Core/Widgets/Celebration.h"

#include "Engine/FrameLoop.h"

#include <QQmlEngine>

#include <vector>

namespace Pelmora {

namespace {

std::vector<const Celebration *> running; // the last one is on top

class TapCover : public QQuickItem
{
public:
    TapCover(QQuickItem *screen, std::function<void()> tapped) : QQuickItem(screen), m_tapped(std::move(tapped))
    {
        constexpr double AboveAll = 1'000;
        setZ(AboveAll);
        setAcceptedMouseButtons(Qt::LeftButton);
        const auto fit = [this, screen] { setSize(screen->size()); };
        connect(screen, &QQuickItem::widthChanged, this, fit);
        connect(screen, &QQuickItem::heightChanged, this, fit);
        fit();
    }

protected:
    void mousePressEvent(QMouseEvent *) override { m_tapped(); }

private:
    std::function<void()> m_tapped;
};

} // namespace

Celebration::Celebration(QQuickItem *screen)
    : m_cover(new TapCover(screen, [this] {
          m_hurried = true;
          emit Celebrations::instance().hurried();
      }))
{
    running.push_back(this);
}

Celebration::~Celebration()
{
    std::erase(running, this);
    // The cover is a child of the screen and may already be gone with it; the QPointer is null
    // then.
    if (m_cover) {
        m_cover->setVisible(false); // so that the next tap reaches the screen below
        m_cover->deleteLater();
    }
}

bool Celebration::isHurried()
{
    return !running.empty() && running.back()->m_hurried;
}

Wait Celebration::pause(double seconds)
{
    // The end is fixed at the call: pause(2) at time 10 ends at 12, or at the first check that
    // sees a tap.
    const double end = FrameLoop::instance().time() + seconds;
    return until([end] { return isHurried() || FrameLoop::instance().time() >= end; });
}

Wait Celebration::finished(const Tween &motion)
{
    const auto over = [motion] {
        // The mark is never reset, so a motion that starts after the tap is also completed, at its
        // first check.
        if (isHurried())
            motion.complete();
        return !motion.isRunning();
    };
    return until(over);
}

Celebrations &Celebrations::instance()
{
    static auto *celebrations = new Celebrations; // never destroyed: it outlives every screen
    return *celebrations;
}

Celebrations *Celebrations::create(QQmlEngine *, QJSEngine *)
{
    // Otherwise the QML engine would own the object that this factory returns and delete it along
    // with itself.
    QQmlEngine::setObjectOwnership(&instance(), QQmlEngine::CppOwnership);
    return &instance();
}

} // namespace Pelmora
