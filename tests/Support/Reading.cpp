#include "Support/Reading.h"

#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Engine/View.h"
#include "Support/Player.h"

#include <gtest/gtest.h>

#include <QColor>
#include <QJSValue>
#include <QQmlContext>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QUrl>

#include <algorithm>
#include <utility>
#include <vector>

namespace Player {

namespace {

constexpr double LeastSize = 11; // pixels in a window 360 pixels wide

// Everything drawn, from back to front: texts, and items that may cover them.
struct Drawn
{
    const QQuickItem *item;
    QRectF place; // in window coordinates
    bool isText = false;
    bool isSolid = false;
};

struct Fault
{
    QString what;
    QRectF place; // from the text to what covers it, so it changes when either of them moves
    bool operator==(const Fault &) const = default;
};

double number(const QObject *item, const char *property)
{
    return item->property(property).toDouble();
}

QString wordsOf(const QQuickItem *text)
{
    return text->property("text").toString();
}

// Returns the area of the letters, which is smaller than their item.
QRectF inkOf(const QQuickItem *text)
{
    const double width = number(text, "contentWidth");
    const double height = number(text, "contentHeight");
    const double line = height / std::max(1.0, number(text, "lineCount"));
    const auto start = [](int alignment, int atEnd, int inMiddle, double room) {
        return alignment == atEnd ? room : alignment == inMiddle ? room / 2 : 0;
    };
    const double x = start(text->property("effectiveHorizontalAlignment").toInt(), Qt::AlignRight, Qt::AlignHCenter,
                           text->width() - width);
    const double y =
        start(text->property("verticalAlignment").toInt(), Qt::AlignBottom, Qt::AlignVCenter, text->height() - height);
    return QRectF(x, y, width, height).adjusted(0, 0.25 * line, 0, -0.25 * line);
}

// False during a rotation and for texts on a wheel.
bool standsUpright(const QQuickItem *item)
{
    const QPointF across = item->mapToScene({100, 0}) - item->mapToScene({0, 0});
    return across.x() > 0 && std::abs(across.y()) < 0.5;
}

double scaleOf(const QQuickItem *item)
{
    return (item->mapToScene({100, 0}) - item->mapToScene({0, 0})).x() / 100;
}

bool hidesWhatIsBehind(const QQuickItem *item, double opacity)
{
    constexpr double Dense = 0.9;
    if (opacity < Dense)
        return false;
    if (item->inherits("QQuickRectangle"))
        return item->property("color").value<QColor>().alphaF() > Dense;
    return item->inherits("QQuickImage") && item->width() > 0.5 * Engine::Stage::Width;
}

// Returns the visible part of an item. If `cutByLists` is false, parts that are only scrolled out of a list count as
// visible.
QRectF seenPartOf(const QQuickItem *item, QRectF place, bool cutByLists)
{
    for (const QQuickItem *around = item->parentItem(); around; around = around->parentItem()) {
        const bool isList = around->inherits("QQuickFlickable");
        if (!cutByLists && isList && number(around, "contentWidth") > around->width() + 1)
            return place;
        if (around->clip() && (cutByLists || !isList))
            place &= around->mapRectToScene(around->boundingRect());
    }
    return place & QRectF({}, Engine::Stage::instance().window()->size());
}

void draw(const QQuickItem *item, double opacity, std::vector<Drawn> &drawn)
{
    opacity *= item->opacity();
    if (!item->isVisible() || opacity < 0.3)
        return;
    const QList<QQuickItem *> children = Engine::paintOrder(item);
    const auto front =
        std::find_if(children.begin(), children.end(), [](const QQuickItem *child) { return child->z() >= 0; });
    std::for_each(children.begin(), front, [&](const QQuickItem *child) { draw(child, opacity, drawn); });
    if (item->inherits("QQuickText")) {
        if (!wordsOf(item).trimmed().isEmpty() && item->property("color").value<QColor>().alphaF() > 0.2)
            drawn.push_back({item, item->mapRectToScene(inkOf(item)), true});
    } else if (hidesWhatIsBehind(item, opacity)) {
        // The bounding rectangle of a picture includes what is cropped.
        const QRectF own({}, item->size());
        drawn.push_back({item, seenPartOf(item, item->mapRectToScene(own), true), false, true});
    }
    std::for_each(front, children.end(), [&](const QQuickItem *child) { draw(child, opacity, drawn); });
}

bool isCovered(const std::vector<Drawn> &drawn, size_t from, size_t to, const QRectF &place)
{
    return std::any_of(drawn.begin() + from, drawn.begin() + to,
                       [&](const Drawn &each) { return each.isSolid && each.place.contains(place); });
}

// Returns the QML template that contains a text, such as "Store/ShopScreen".
QString placeOf(const QQuickItem *text)
{
    for (const QQuickItem *item = text; item; item = item->parentItem()) {
        const QQmlContext *context = QQmlEngine::contextForObject(item);
        const QString file = context ? context->baseUrl().path().section(u'/', -2).section(u'.', 0, 0) : QString();
        if (!file.isEmpty() && !file.startsWith(u"Kit/"))
            return file;
    }
    return {};
}

// Columns don't mirror what is narrower than they are, so in Arabic it must be anchored to their right edge.
bool isAtWrongEnd(const QQuickItem *text)
{
    if (!Engine::Texts::instance().rightToLeft())
        return false;
    for (const QQuickItem *item = text; item->parentItem(); item = item->parentItem()) {
        const QQuickItem *around = item->parentItem();
        if (around->inherits("QQuickColumn") && item->x() < 1 && item->width() < around->width() - 1)
            return true;
    }
    return false;
}

} // namespace

// Returns the problems of one text. `pixel` is the size of a pixel in a window 360 pixels wide.
static std::vector<Fault> faultsOf(const std::vector<Drawn> &drawn, size_t place, double pixel)
{
    const QQuickItem *text = drawn[place].item;
    const QRectF ink = drawn[place].place;
    const QRectF seen = seenPartOf(text, ink, true);
    if (seen.width() < pixel || seen.height() < ink.height() / 2 || isCovered(drawn, place + 1, drawn.size(), seen))
        return {};

    std::vector<Fault> faults;
    const bool isPage = text->property("textFormat").toInt() == Qt::RichText; // it sets its own text sizes
    const double size = scaleOf(text) * text->property("fontInfo").value<QJSValue>().property("pixelSize").toNumber();
    if (!isPage && size < (LeastSize - 0.1) * pixel)
        faults.push_back({QStringLiteral("is only %1 px high").arg(size / pixel, 0, 'f', 1), ink});
    if (text->property("truncated").toBool())
        faults.push_back({QStringLiteral("is cut off"), ink});
    const QQuickItem *badge = text->parentItem();
    if (badge->inherits("QQuickRectangle") && badge->width() < 0.5 * Engine::Stage::Width) {
        const QRectF whole = badge->mapRectToScene(QRectF({}, badge->size()));
        if (seenPartOf(text, whole, false).width() < whole.width() - pixel)
            faults.push_back({QStringLiteral("is on a badge that goes beyond an edge"), whole});
    }
    if (isAtWrongEnd(text))
        faults.push_back({QStringLiteral("is at the wrong end of its column"), ink});
    // A progress bar draws its text twice, in another colour where it is filled.
    const bool isHalf = std::any_of(drawn.begin(), drawn.end(), [&](const Drawn &each) {
        return each.isText && each.item != text && wordsOf(each.item) == wordsOf(text) && each.place.intersects(ink);
    });
    if (!isHalf && seenPartOf(text, ink, false).width() < ink.width() - 3 * pixel)
        faults.push_back({QStringLiteral("goes beyond an edge"), ink});
    for (size_t other = place + 1; other < drawn.size(); ++other) {
        const Drawn &above = drawn[other];
        if (!above.isText || !standsUpright(above.item) || wordsOf(above.item) == wordsOf(text))
            continue;
        const QRectF both = seen & seenPartOf(above.item, above.place, true);
        if (both.width() > 1.5 * pixel && both.height() > 0.2 * std::min(ink.height(), above.place.height()) &&
            !isCovered(drawn, place + 1, other, both) && !isCovered(drawn, other + 1, drawn.size(), both))
            faults.push_back({QStringLiteral("lies under '%1'").arg(wordsOf(above.item)),
                              QRectF(ink.topLeft(), above.place.topLeft())});
    }
    return faults;
}

// The title and the close button of a covered popup would be visible above the one on top of it.
static void findCoveredPopups(const QQuickItem *item, QList<const QQuickItem *> &panels)
{
    if (!item->isVisible() || item->opacity() == 0)
        return;
    const auto *panel =
        item->property("closeButton").isValid() ? item->property("panel").value<QQuickItem *>() : nullptr;
    if (panel && panel->isVisible() && panel->opacity() > 0)
        panels.append(panel);
    for (const QQuickItem *child : item->childItems())
        findCoveredPopups(child, panels);
}

// A page that covers everything must not end above the foot of the window, where the screen below would be visible.
static std::vector<Fault> emptyFoot(const std::vector<Drawn> &drawn, double pixel)
{
    const QRectF window({}, Engine::Stage::instance().window()->size());
    const QPointF foot(window.center().x(), window.bottom() - 1.5 * pixel);
    const auto fills = [&](const Drawn &each) {
        return each.isSolid && each.place.contains(window.center()) && each.place.top() < pixel &&
               each.place.width() > 0.99 * 360 * pixel;
    };
    const auto page = std::find_if(drawn.rbegin(), drawn.rend(), fills);
    const bool isFilled =
        std::any_of(drawn.rbegin(), page, [&](const Drawn &each) { return each.isSolid && each.place.contains(foot); });
    if (page == drawn.rend() || isFilled || page->place.contains(foot))
        return {};
    const double gap = (window.bottom() - page->place.bottom()) / pixel;
    return {{QStringLiteral("the page %1 ends %2 px above the foot").arg(placeOf(page->item)).arg(gap), page->place}};
}

static std::vector<Fault> faultsOfScreen()
{
    const Engine::Stage &stage = Engine::Stage::instance();
    const double pixel = Engine::Stage::Width / 360 * stage.scale(); // in a window 360 pixels wide
    std::vector<Drawn> drawn;
    draw(stage.window()->contentItem(), 1, drawn);
    std::vector<Fault> found = emptyFoot(drawn, pixel);
    QList<const QQuickItem *> panels;
    findCoveredPopups(stage.window()->contentItem(), panels);
    if (panels.size() > 1)
        found.push_back({QStringLiteral("%1 shows below %2").arg(placeOf(panels[0]), placeOf(panels[1])),
                         panels[0]->mapRectToScene(panels[0]->boundingRect())});
    for (size_t i = 0; i < drawn.size(); ++i) {
        if (!drawn[i].isText || !standsUpright(drawn[i].item))
            continue;
        for (const auto &[what, place] : faultsOf(drawn, i, pixel))
            found.push_back(
                {QStringLiteral("'%1' %2 (%3)").arg(wordsOf(drawn[i].item), what, placeOf(drawn[i].item)), place});
    }
    return found;
}

void expectReadable(const QString &screen)
{
    // Moving items may briefly cover a text, so only problems that remain count.
    constexpr int MostLooks = 50;
    std::vector<Fault> found = faultsOfScreen();
    bool stays = false;
    for (int looks = 1; looks < MostLooks && !found.empty() && !stays; ++looks) {
        wait(0.1);
        const std::vector<Fault> before = std::exchange(found, faultsOfScreen());
        stays = std::find_first_of(found.begin(), found.end(), before.begin(), before.end()) != found.end();
    }
    QStringList faults;
    for (const Fault &fault : found)
        faults.append(fault.what);
    faults.removeDuplicates();
    if (!faults.isEmpty())
        ADD_FAILURE() << "on " << qPrintable(screen) << ":\n" << qPrintable(faults.join(u'\n'));
}

void photographWords(const QString &name)
{
    photograph(name); // also updates the layout of texts
    expectReadable(name);
}

} // namespace Player
