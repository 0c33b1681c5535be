#include "MainMenu/EventButtons.h"

#include "Core/Widgets/MainMenuButton.h"
#include "Engine/Preferences.h"
#include "Shell/ChronoManager.h"

#include <QSet>

namespace Pelmora {

namespace {

constexpr int Columns = 5;
constexpr double LineGap = 8;
const QString KeptPlaces = QStringLiteral("EventButtonPlaces"); // names, in the order of their places

QString nameOf(const QQuickItem *button)
{
    const auto *common = qobject_cast<const MainMenuButton *>(button);
    const QString type = QString::fromLatin1(button->metaObject()->className());
    return common ? common->button->objectName() : type.section(u'_', 0, 0); // the rest differs from run to run
}

// The next free place from that side. Places of absent buttons are only taken when the line has no other.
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

// Closes the gaps that former buttons have left: buttons of further lines move up, and the first line closes towards
// both sides of its widest gap.
QStringList closedUp(QStringList names)
{
    names.resize(std::max<qsizetype>(names.size(), Columns));
    QStringList further = names.mid(Columns);
    names.resize(Columns);
    qsizetype widest = 0, beforeWidest = 0, gap = 0, buttons = 0;
    for (int place = 0; place < Columns; ++place) {
        gap = names[place].isEmpty() ? gap + 1 : 0;
        buttons += gap == 0;
        if (gap > widest) {
            widest = gap;
            beforeWidest = buttons;
        }
    }
    if (names.removeAll(QString()) > 0)
        further.removeAll(QString());
    while (names.size() < Columns)
        names.insert(beforeWidest++, further.isEmpty() ? QString() : further.takeFirst());
    return names + further;
}

} // namespace

EventButtonPlaces::EventButtonPlaces()
{
    const QStringList names = closedUp(Preferences::instance().getText(KeptPlaces).split(u','));
    for (int place = 0; place < names.size(); ++place) {
        if (!names[place].isEmpty())
            places[names[place]] = place;
    }
}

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
    m_shown.clear();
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
    m_keeping.stop();
    m_keeping = startTask(this, keepPlaces());
}

// Saves the places once all buttons are there. Without the server's time the events are missing, and keep their places.
Task<> EventButtons::keepPlaces()
{
    co_await realSeconds(3);
    const ChronoManager *clock = ChronoManager::Instance();
    const QString names = m_shown.join(u',');
    if (clock && clock->IsStarted() && isVisible() && names != Preferences::instance().getText(KeptPlaces))
        Preferences::instance().setText(KeptPlaces, names);
}

void EventButtons::put(QQuickItem *button, int place)
{
    m_shown.resize(std::max<qsizetype>(m_shown.size(), place + 1));
    m_shown[place] = nameOf(button);
    const int column = place % Columns;
    const double x = column * (width() - button->width()) / (Columns - 1);
    button->setPosition(
        {m_isMirrored ? width() - button->width() - x : x, place / Columns * (button->height() + LineGap)});
}

} // namespace Pelmora
