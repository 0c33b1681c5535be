/*
 * Reads the running scene as a player would see it. look() brings the layout up to date, then
 * walks the item tree from the window downwards to gather the buttons that can be tapped and the
 * name of the topmost screen. The other queries walk the same tree for a hash of its appearance,
 * its texts or the reach of one button, and skip hidden branches. Nothing is cached, and the
 * returned item pointers belong to the scene, so they are only good until it changes.
 * scrollThrough() and tapTheMiddle() act on the scene instead.
 */
#include "Walk/Sight.h"

#include "Engine/Stage.h"
#include "Engine/View.h"
#include "Support/Player.h"

#include <QPointer>
#include <QQmlContext>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QRegularExpression>
#include <QUrl>

using namespace Engine;

namespace {

QQuickItem *stage()
{
    return Stage::instance().window()->contentItem();
}

QRectF window() // the stage has no size until it is first drawn
{
    return QRectF({}, Stage::instance().window()->size());
}

// Carries out pending layouts at once instead of waiting for the next frame, so that positions can
// be relied on. Children come first because their sizes can decide the layout of their parent.
void layOut(QQuickItem *item)
{
    for (QQuickItem *child : item->childItems())
        layOut(child);
    item->ensurePolished();
}

// Looks only at the item's own opacity. The recursive callers stop at a transparent parent, so its
// children are never asked.
bool isSeen(const QQuickItem *item)
{
    return item->isVisible() && item->opacity() > 0;
}

QPointF middleOf(const QQuickItem *item)
{
    return item->mapToScene({item->width() / 2, item->height() / 2});
}

// The template that contains an item, such as "Store/ShopScreen".
QString templateOf(const QObject *item)
{
    const QQmlContext *context = QQmlEngine::contextForObject(item);
    // A path ending in "Store/ShopScreen.qml" is cut to its last two parts and then at the dot.
    // Items without a QML context get an empty name.
    return context ? context->baseUrl().path().section(u'/', -2).section(u'.', 0, 0) : QString();
}

// A screen's template is the one that contains its parts.
QString nameOfScreen(const QQuickItem *screen)
{
    for (const QQuickItem *part : screen->childItems()) {
        if (const QString name = templateOf(part); !name.isEmpty())
            return name;
    }
    return templateOf(screen);
}

bool fillsTheScreen(const QQuickItem *item)
{
    const Stage &canvas = Stage::instance(); // in a wide window, the stage is only a part of it
    // Only the area inside the window counts, so a page that has slid out by half or more no
    // longer fills the screen. The stage is measured in its own units, hence the scale once for
    // each direction.
    const QRectF seen = item->mapRectToScene(item->boundingRect()) & window();
    return seen.width() * seen.height() > 0.5 * Stage::Width * canvas.height() * canvas.scale() * canvas.scale();
}

QString nameOf(const QQuickItem *button)
{
    // Buttons that differ only in a number or in two final capitals share a name: "languageEN"
    // becomes "language#".
    static const QRegularExpression digits(QStringLiteral("\\d+|[A-Z]{2}$"));
    QString file;
    QString icon;
    // The search for a name climbs only to parents of at most four times the button's area: from
    // 100 x 50, up to 20,000. Larger ones surround more than this button. The minimum of 1 lets a
    // button without size be looked at itself.
    const double mostArea = std::max(4 * button->width() * button->height(), 1.0);
    for (const QQuickItem *item = button; item && item->width() * item->height() <= mostArea;
         item = item->parentItem()) {
        if (!item->objectName().isEmpty())
            return QString(item->objectName()).replace(digits, QStringLiteral("#"));
        if (icon.isEmpty())
            icon = item->property("iconName").toString();
        // Templates in "Kit/" serve many places and say little, so such a name gives way to that
        // of the next item up.
        if (file.isEmpty() || file.startsWith(u"Kit/"))
            file = templateOf(item);
    }
    return (file + u' ' + icon).trimmed();
}

// Tapping the selected tab or choice does nothing.
bool isChosen(const QQuickItem *button)
{
    const QQuickItem *control = button->parentItem();
    return control && control->property("selected").toBool();
}

bool isButton(const QQuickItem *item)
{
    // A "label" property marks what can be tapped. The middle must be inside the window with
    // nothing above it, as that is where a tap would land.
    return item->property("label").isValid() && item->property("enabled").toBool() && !isChosen(item) &&
           window().contains(middleOf(item)) && topmostAt(middleOf(item)) == item;
}

// A hash of texts, colours, pictures and positions: everything a tap may change.
size_t appearanceOf(const QQuickItem *item, size_t seed)
{
    if (!isSeen(item))
        return seed;
    seed = qHashMulti(seed, item->x(), item->y(), item->width(), item->height(), item->opacity(), item->rotation(),
                      item->scale());
    // An item without one of these properties contributes an empty text, so all kinds of items can
    // be treated alike.
    for (const char *property : {"text", "source", "color"})
        seed = qHashMulti(seed, item->property(property).toString());
    for (const QQuickItem *child : item->childItems())
        seed = appearanceOf(child, seed);
    return seed;
}

void collectWords(const QQuickItem *item, QSet<QString> &words)
{
    // "Level 3" becomes "Level", and a countdown such as "12:30" becomes empty, so running numbers
    // do not look like new words.
    static const QRegularExpression digits(QStringLiteral("[\\d.,: ]+"));
    if (!isSeen(item))
        return;
    if (item->inherits("QQuickText") && topmostAt(middleOf(item)))
        words.insert(item->property("text").toString().remove(digits));
    for (const QQuickItem *child : item->childItems())
        collectWords(child, words);
}

void collectText(const QQuickItem *item, QString &text)
{
    if (!isSeen(item))
        return;
    if (item->inherits("QQuickText"))
        text += item->property("text").toString() + u'\n';
    for (const QQuickItem *child : item->childItems())
        collectText(child, text);
}

// Lists and pages that can be scrolled.
QList<QQuickItem *> scrolled(QQuickItem *item)
{
    if (!isSeen(item))
        return {};
    QList<QQuickItem *> found;
    // Content that overflows by 40 or less is not worth scrolling and does not count.
    if (item->inherits("QQuickFlickable") && item->property("interactive").toBool() &&
        item->property("contentHeight").toDouble() > item->height() + 40)
        found.append(item);
    for (QQuickItem *child : item->childItems())
        found += scrolled(child);
    return found;
}

} // namespace

Sight look()
{
    layOut(stage());
    Sight sight;
    int place = 0;
    int highest = -1;
    // The lambda receives itself as an argument in order to recurse. Each branch carries the
    // innermost screen around it, so a button belongs to the popup it is in, not to the page
    // below.
    const auto search = [&](const auto &self, QQuickItem *item, const QQuickItem *screen, int screenPlace) -> void {
        if (!isSeen(item) || !item->isEnabled())
            return;
        ++place;
        if (qobject_cast<const View *>(item) && fillsTheScreen(item)) {
            screen = item;
            screenPlace = place;
        }
        if (screen && isButton(item)) {
            sight.buttons[nameOf(item)].append(item);
            // Later places in the walk are drawn above earlier ones as a rule, so the last screen
            // with a usable button counts as topmost. A screen whose buttons are all covered never
            // gets here.
            if (screenPlace > highest) {
                highest = screenPlace;
                sight.screen = nameOfScreen(screen);
            }
        }
        for (QQuickItem *child : item->childItems())
            self(self, child, screen, screenPlace);
    };
    search(search, stage(), nullptr, 0);
    return sight;
}

size_t appearance()
{
    return appearanceOf(stage(), 0);
}

QSet<QString> visibleWords()
{
    QSet<QString> words;
    collectWords(stage(), words);
    return words;
}

QString shownText()
{
    QString text;
    collectText(stage(), text);
    return text;
}

QString describe(const QObject *item)
{
    return templateOf(item) + u' ' + item->objectName();
}

QRectF seenPart(const QQuickItem *item)
{
    QRectF part = item->mapRectToScene(item->boundingRect());
    // Each clipping ancestor takes away what it hides, since lists can lie within lists.
    for (const QQuickItem *around = item->parentItem(); around; around = around->parentItem()) {
        if (around->clip())
            part &= around->mapRectToScene(around->boundingRect());
    }
    return part;
}

bool isOutOfReach(const QQuickItem *button)
{
    if (!button->property("enabled").toBool() || !button->isEnabled())
        return true;
    for (const QQuickItem *list = button->parentItem(); list; list = list->parentItem()) {
        // The list has merely scrolled the button away, and a player could bring it back. This has
        // to be decided before asking what covers it.
        if (list->clip() && !list->contains(list->mapFromScene(middleOf(button))))
            return false;
    }
    return window().contains(middleOf(button)) && topmostAt(middleOf(button)) != button;
}

void scrollThrough(const std::function<bool()> &isFound)
{
    for (const QPointer<QQuickItem> list : scrolled(stage())) {
        const double before = list->property("contentY").toDouble();
        const double top = list->property("originY").toDouble();
        const double end = top + list->property("contentHeight").toDouble() - list->height();
        // Pages overlap by a fifth, so that an item cut off at one edge is whole on the next page.
        // With a height of 100 and a content of 250 from 0, the stops are 0, 80 and 150.
        for (double y = top; list && y < end + list->height() * 0.8; y += list->height() * 0.8) {
            list->setProperty("contentY", std::min(y, end));
            Player::wait(0.2);
            // The list stays where it is, so that the caller can use what was found.
            if (isFound())
                return;
        }
        if (list)
            list->setProperty("contentY", before);
    }
    Player::wait(0.2);
}

void tapTheMiddle()
{
    Player::tapAt(window().center());
}
