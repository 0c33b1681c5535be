/*
 * Shows message bubbles on the stage's popup layer and closes them by searching that layer, so no
 * separate list of bubbles is kept. The setters return the bubble, so calls can be chained, but
 * ShowPopup() returns null if the view wasn't created.
 */
#include "Core/Popups/DIPManager.h"

#include "Engine/Stage.h"
#include "Engine/Tween.h"

namespace Pelmora {

DIPPopup *DIPPopup::SetPosition(QPointF middle)
{
    // A bubble of 200 x 100 with its middle at (300, 400) goes to (200, 350). A later change of
    // size doesn't centre it again.
    setPosition(middle - QPointF(width() / 2, height() / 2));
    return this;
}

DIPPopup *DIPPopup::SetBackgroundColor(const QColor &colour)
{
    m_backgroundColor = colour;
    emit changed();
    return this;
}

DIPPopup *DIPPopup::GiveWayTo(QQuickItem *toast)
{
    m_toast = toast;
    emit changed();
    return this;
}

namespace DIPManager {

DIPPopup *ShowPopup(const QString &message, QSizeF size)
{
    constexpr double GrowSeconds = 0.25;
    QQuickItem *layer = Stage::instance().layer(Stage::Layer::Popups);
    auto *bubble = createView<DIPPopup>("Core/DIPPopup", layer,
                                        {{"message", message}, {"width", size.width()}, {"height", size.height()}});
    if (!bubble)
        return nullptr;
    bubble->SetPosition(QPointF(layer->width() / 2, layer->height() / 2));
    bubble->setScale(0);
    scaleTo(bubble, 1, GrowSeconds).ease(Ease::OutBack);
    return bubble;
}

void ClosePopups()
{
    // childItems() returns a list by value, so the loop doesn't depend on the layer's own list
    // while bubbles are destroyed.
    for (QQuickItem *item : Stage::instance().layer(Stage::Layer::Popups)->childItems()) {
        if (auto *bubble = qobject_cast<DIPPopup *>(item))
            bubble->destroy();
    }
}

} // namespace DIPManager

} // namespace Pelmora
