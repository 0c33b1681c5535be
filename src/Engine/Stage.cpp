#include "Engine/Stage.h"

#include "Engine/Incubation.h"
#include "Engine/Pictures.h"
#include "Engine/ScreenTexts.h"
#include "Engine/TapGuard.h"
#include "Engine/TypedText.h"
#include "Engine/View.h"
#include "Engine/Wait.h"

#include <QGuiApplication>
#include <QKeyEvent>
#include <QPointerEvent>
#include <QQmlContext>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QStyleHints>

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {
Stage *theStage = nullptr;
TypedText typed;

// The mouse wheel scrolls what a finger could drag there, and nothing behind it. It moves rows sideways.
void turnWheel(QWheelEvent *wheel)
{
    constexpr double FlickSpeed = 10; // in relation to the wheel's angle
    for (QQuickItem *list = topmostAt(wheel->position()); list; list = list->parentItem()) {
        if (!list->inherits("QQuickFlickable"))
            continue;
        QCoreApplication::sendEvent(list, wheel);
        if (wheel->isAccepted())
            return;
        if (list->property("contentWidth").toDouble() > list->width()) {
            const bool isMirrored = list->property("effectiveLayoutDirection").toInt() == Qt::RightToLeft;
            const double speed = FlickSpeed * wheel->angleDelta().y();
            QMetaObject::invokeMethod(list, "flick", Q_ARG(double, isMirrored ? -speed : speed), Q_ARG(double, 0));
            return;
        }
    }
}

} // namespace

Stage &Stage::instance()
{
    Q_ASSERT(theStage);
    return *theStage;
}

bool Stage::exists()
{
    return theStage != nullptr;
}

Stage::Stage(QSize windowSize)
    : m_engine(new QQmlEngine(this)), m_window(new QQuickWindow), m_ground(new QQuickItem(m_window->contentItem())),
      m_canvas(new QQuickItem(m_window->contentItem()))
{
    theStage = this;
    // Otherwise every second quick tap would be a double click, which buttons ignore.
    QGuiApplication::styleHints()->setMouseDoubleClickInterval(0);
    // Lists count in canvas units, which are much smaller than a desktop's pixels.
    QGuiApplication::styleHints()->setWheelScrollLines(10);
    m_engine->addImportPath(QStringLiteral("qrc:/qt/qml"));
    makeBesideFrames(m_engine);
    providePictures(m_engine);
    m_engine->rootContext()->setContextProperty(QStringLiteral("Texts"), new ScreenTexts(m_engine));
    m_engine->rootContext()->setContextProperty(QStringLiteral("TapGuard"), &TapGuard::instance());
    TapGuard::instance().forget();
    // Screens can also move while the frame loop sleeps.
    connect(m_window, &QQuickWindow::afterAnimating, &TapGuard::instance(), &TapGuard::look);
    m_ground->setTransformOrigin(QQuickItem::TopLeft);
    m_canvas->setTransformOrigin(QQuickItem::TopLeft);
    for (int layer = 0; layer < int(Layer::Count); ++layer)
        m_layers[layer] = new QQuickItem(layer == int(Layer::Beside) ? m_ground : m_canvas);
    m_window->resize(windowSize);
    m_window->installEventFilter(this);
    connect(m_window, &QQuickWindow::widthChanged, this, &Stage::fitToWindow);
    connect(m_window, &QQuickWindow::heightChanged, this, &Stage::fitToWindow);
    fitToWindow();
}

Stage::~Stage()
{
    delete m_window;
    // Items that lists have discarded are deleted later. They must not outlive the engine, because their animations
    // still run.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    theStage = nullptr;
}

QQuickItem *Stage::layer(Layer layer) const
{
    return m_layers[int(layer)];
}

double Stage::height() const
{
    return m_canvas->height();
}

double Stage::scale() const
{
    return m_canvas->scale();
}

void Stage::setFoot(double height)
{
    if (m_foot == height)
        return;
    m_foot = height;
    fitToWindow();
}

void Stage::clear()
{
    for (const QQuickItem *layer : m_layers) {
        while (!layer->childItems().isEmpty())
            destroyItemNow(layer->childItems().constLast());
    }
}

void Stage::fitToWindow()
{
    constexpr double WidestScreen = 9.0 / 14; // a wider window shows the canvas as a column
    constexpr double Column = 9.0 / 16;
    const QSizeF window(std::max(1, m_window->width()), std::max(1, m_window->height()));
    const bool isWide = window.width() > window.height() * WidestScreen;
    const double width = isWide ? std::round(window.height() * Column) : window.width();
    const double left = std::floor((window.width() - width) / 2);
    const double scale = width / Width;
    m_canvas->setX(left);
    m_canvas->setScale(scale);
    m_canvas->setSize({Width, window.height() / scale});
    m_canvas->setClip(isWide); // pages slide in from outside the canvas

    for (int layer = int(Layer::Scenes); layer < int(Layer::Count); ++layer)
        m_layers[layer]->setSize({Width, m_canvas->height() - (layer == int(Layer::Toasts) ? 0 : m_foot)});
    m_ground->setScale(scale);
    layer(Layer::Beside)->setSize(QSizeF(window) / scale);
    emit resized();
}

// Collects JavaScript garbage while the screen is calm. Otherwise the engine would do it while creating a screen, which
// costs half a frame.
Task<> Stage::tidyUp()
{
    co_await realSeconds(0.7);
    m_engine->collectGarbage();
}

bool Stage::eventFilter(QObject *watched, QEvent *event)
{
    const QEvent::Type type = event->type();
    if (watched == m_window &&
        (type == QEvent::MouseButtonPress || type == QEvent::MouseButtonRelease || type == QEvent::TouchBegin ||
         type == QEvent::TouchUpdate || type == QEvent::TouchEnd)) {
        const QList<QEventPoint> &fingers = static_cast<QPointerEvent *>(event)->points();
        for (const QEventPoint &finger : fingers) { // first, since it forgets the presses before
            if (finger.state() == QEventPoint::Released)
                TapGuard::instance().release(finger.position(), finger.id());
        }
        for (const QEventPoint &finger : fingers) {
            if (finger.state() == QEventPoint::Pressed)
                TapGuard::instance().press(finger.position(), finger.id(), fingers.size() == 1);
        }
    }
    if (watched == m_window && type == QEvent::Wheel) {
        turnWheel(static_cast<QWheelEvent *>(event));
        return true;
    }
    if (watched == m_window && type == QEvent::MouseButtonRelease) {
        m_tidying.stop();
        m_tidying = startTask(this, tidyUp());
    }
    if (watched == m_window && type == QEvent::KeyPress) {
        const auto *key = static_cast<QKeyEvent *>(event);
        // A focused text field handles keys itself.
        const QQuickItem *focus = m_window->activeFocusItem();
        const bool writing = focus && focus->flags().testFlag(QQuickItem::ItemAcceptsInputMethod);
        const bool isShortcut = key->modifiers() & (Qt::ControlModifier | Qt::AltModifier | Qt::MetaModifier);
        const bool leadsBack = key->key() == Qt::Key_Back || key->key() == Qt::Key_Escape;
        if (leadsBack && !key->isAutoRepeat()) // holding the key goes back only once
            emit keyPressed(key->key(), {});
        else if (!leadsBack && !writing && !isShortcut)
            emit keyPressed(key->key(), typed.of(*key));
    }
    return QObject::eventFilter(watched, event);
}

} // namespace Engine
