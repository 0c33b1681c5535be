/*
 * Creates a tutorial's message box, keeps it in place when the scene layer changes its height, and
 * shows or hides it by scaling. Both animations share one tween, so each request first stops the
 * one before. The box can disappear with its container, which is why the methods check it before
 * use.
 */
#include "Core/Tutorial/TutorialCommandController.h"

#include "Core/Tutorial/CanvasPoint.h"
#include "Engine/View.h"

namespace Pelmora {

namespace {
constexpr double ScaleSeconds = 0.3;
constexpr double LeastMargin = 16;
} // namespace

TutorialCommandController::TutorialCommandController(QQuickItem *container, QPointF position, QPointF pivot,
                                                     double width, double height)
    : m_box(createItem(QStringLiteral("Core/TutorialCommand"), container,
                       {{"visible", false}, {"width", width}, {"height", height}}))
{
    if (!m_box)
        return;
    // Keep the distance from the lower edge, because a banner may appear or disappear there during the tutorial.
    const QQuickItem *room = Stage::instance().layer(Stage::Layer::Scenes);
    // The pivot counts upwards but y grows downwards, hence 1 - pivot.y(). A box of 800 by 200
    // with pivot (0.5, 0) at (540, 1000) has its upper left corner at (140, 800).
    const QPointF corner = position - QPointF(width * pivot.x(), height * (1 - pivot.y()));
    // Measured from the lower edge to the top of the box. In a layer 1920 high, a corner at y 800
    // gives 1120. One at 1800 would give 120, so a box 200 high is raised to 216 to fit with its
    // margin.
    const double aboveEdge = std::max(room->height() - corner.y(), height + LeastMargin);
    const auto place = [=, box = m_box.data()] {
        box->setPosition(FromCanvas(container, {corner.x(), room->height() - aboveEdge}));
    };
    // The box is the context object, so the connection ends with it and the captured pointer isn't
    // used afterwards.
    QObject::connect(room, &QQuickItem::heightChanged, m_box, place);
    place();
}

TutorialCommandController::~TutorialCommandController()
{
    m_motion.kill();
    destroyItem(m_box);
}

void TutorialCommandController::ShowCommand(const QString &message, std::function<void()> callback)
{
    m_motion.kill();
    // Without a box, the callback doesn't run.
    if (!m_box)
        return;
    m_box->setProperty("message", message);
    m_box->setVisible(true);
    m_box->setScale(0);
    m_motion = scaleTo(m_box, 1, ScaleSeconds).ease(Ease::OutBack).onEnd(std::move(callback));
}

void TutorialCommandController::HideCommand(std::function<void()> callback)
{
    m_motion.kill();
    if (!m_box)
        return;
    m_motion = scaleTo(m_box, 0, ScaleSeconds).ease(Ease::InBack);
    m_motion.onEnd([box = m_box, callback = std::move(callback)] {
        // Hidden before the callback runs, so a callback that shows the next message isn't undone.
        box->setVisible(false);
        if (callback)
            callback();
    });
}

void TutorialCommandController::EnableTapToContinue(bool enable)
{
    if (m_box)
        m_box->setProperty("tapToContinue", enable);
}

} // namespace Pelmora
