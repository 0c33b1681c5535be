#include "MainMenu/EventButtons.h"

#include "Core/Widgets/MainMenuButton.h"

#include <QSet>

namespace Pelmora {

namespace {

constexpr int Columns = 6;
constexpr double LineGap = 8;

QString nameOf(const QQuickItem *button)
{
    const auto *common = qobject_cast<const MainMenuButton *>(button);
    return common ? common->button->objectName() : QString::fromLatin1(button->metaObject()->className());
}

// The next one from its side; that of somebody who is away only when the line has no other.
int freePlace(const QSet<int> &taken, bool fromRight)
{
    const QList<int> known = EventButtonPlaces::Instance()->places.values();
    for (int line = 0;; ++line) {
        for (const bool mayBeKnown : {false, true}) {
            for (int i = 0; i < Columns; ++i) {
                const int place = line * Columns + (fromRight ? Columns - 1 - i : i);
                if (!taken.contains(place) && (mayBeKnown || !known.contains(place)))
                    return place;
            }
        }
    }
}

} // namespace

void EventButtons::componentComplete()
{
    QQuickItem::componentComplete();
    for (QQuickItem *group : {m_meta, m_merchandise})
        connect(group, &QQuickItem::visibleChildrenChanged, this, &QQuickItem::polish);
    connect(this, &EventButtons::changed, this, &QQuickItem::polish);
    polish();
}

void EventButtons::geometryChange(const QRectF &newGeometry, const QRectF &oldGeometry)
{
    QQuickItem::geometryChange(newGeometry, oldGeometry);
    if (newGeometry.width() != oldGeometry.width())
        polish();
}

void EventButtons::updatePolish()
{
    if (!isComponentComplete())
        return; // a frame can come while the menu is still being made
    QHash<QString, int> &places = EventButtonPlaces::Instance()->places;
    QSet<int> taken;
    QList<QQuickItem *> newcomers;
    for (const QQuickItem *group : {m_meta, m_merchandise}) {
        for (QQuickItem *button : group->childItems()) {
            const int place = places.value(nameOf(button), -1);
            if (!button->isVisible())
                continue;
            if (place < 0 || taken.contains(place)) {
                newcomers.append(button);
                continue;
            }
            taken.insert(place);
            put(button, place);
        }
    }
    for (QQuickItem *button : std::as_const(newcomers)) {
        const int place = freePlace(taken, button->parentItem() == m_merchandise);
        taken.insert(place);
        if (const QString name = nameOf(button); !name.isEmpty())
            places[name] = place;
        put(button, place);
    }

    double height = 0;
    for (const QQuickItem *group : {m_meta, m_merchandise}) {
        for (const QQuickItem *button : group->childItems())
            height = button->isVisible() ? std::max(height, button->y() + button->height()) : height;
    }
    setImplicitHeight(height);
}

void EventButtons::put(QQuickItem *button, int place)
{
    const int column = place % Columns;
    const double x = column * (width() - button->width()) / (Columns - 1);
    button->setPosition(
        {m_isMirrored ? width() - button->width() - x : x, place / Columns * (button->height() + LineGap)});
}

} // namespace Pelmora
