/*
 * Feeds touches into Qt as if they came from the window system, so the game receives them like
 * those of a real touch screen. press(), move() and release() update a shared map of the fingers
 * that are down, and send() builds a complete event from it. Events carry the time of the frame
 * loop, so the caller must let time pass between them if speed matters.
 */
#include "Support/Touch.h"

#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Support/Player.h"

#include <QMap>
#include <QPointingDevice>
#include <QQuickWindow>
#include <qpa/qwindowsysteminterface.h>

namespace Touch {

namespace {

QMap<int, QPointF> &fingers() // the fingers that are down
{
    static QMap<int, QPointF> points;
    return points;
}

const QPointingDevice *screen()
{
    static const QPointingDevice *device = [] {
        // Without this, moves would wait for the next drawn frame, and tests draw none.
        qputenv("QML_NO_TOUCH_COMPRESSION", "1");
        constexpr int Fingers = 5;
        auto *made =
            new QPointingDevice(QStringLiteral("touch screen"), 1, QInputDevice::DeviceType::TouchScreen,
                                QPointingDevice::PointerType::Finger,
                                QInputDevice::Capability::Position | QInputDevice::Capability::Area, Fingers, 0);
        // Qt keeps using the registered device, so it is made once and never deleted.
        QWindowSystemInterface::registerInputDevice(made);
        return made;
    }();
    return device;
}

// Each event contains all fingers that are down, as on a phone.
void send(int changed, QEventPoint::State state)
{
    QWindow *window = Engine::Stage::instance().window();
    const QSizeF fingertip(8, 8);
    QList<QWindowSystemInterface::TouchPoint> points;
    for (auto finger = fingers().cbegin(); finger != fingers().cend(); ++finger) {
        QWindowSystemInterface::TouchPoint point;
        point.id = finger.key();
        point.state = finger.key() == changed ? state : QEventPoint::State::Stationary;
        point.pressure = state == QEventPoint::State::Released ? 0 : 1;
        point.area = QRectF({}, fingertip);
        // Events of the window system use global coordinates, while the map holds points in the
        // window.
        point.area.moveCenter(window->mapToGlobal(*finger));
        points.append(point);
    }
    // Qt calculates a finger's speed from it.
    const auto now = ulong(Engine::FrameLoop::instance().realTime() * 1e3) + 1;
    // Synchronous delivery means that the game has handled the touch when this returns, so tests
    // can check the result at once.
    QWindowSystemInterface::handleTouchEvent<QWindowSystemInterface::SynchronousDelivery>(window, now, screen(),
                                                                                          points);
}

// Moves don't change this point, and it remains after the release.
QPointF lastPoint;

} // namespace

void press(QPointF windowPoint, int finger)
{
    lastPoint = windowPoint;
    fingers().insert(finger, windowPoint);
    send(finger, QEventPoint::State::Pressed);
}

void move(QPointF windowPoint, int finger)
{
    fingers().insert(finger, windowPoint);
    send(finger, QEventPoint::State::Updated);
}

void release(int finger)
{
    // The finger must still be in the map here, or the event would not contain its release.
    send(finger, QEventPoint::State::Released);
    fingers().remove(finger);
}

QPointF lastPress()
{
    return lastPoint;
}

void tapTogether(QPointF first, QPointF second, const std::function<void()> &pressed)
{
    // Both fingers are down together from 0.02 to 0.06 seconds after the first press; then they
    // leave in the order in which they came. `pressed` is called twice, with one finger down and
    // with two.
    for (const int finger : {0, 1}) {
        press(finger == 0 ? first : second, finger);
        if (pressed)
            pressed();
        Player::wait(0.02);
    }
    for (const int finger : {0, 1}) {
        Player::wait(0.02);
        release(finger);
    }
    Player::wait(0.02);
}

} // namespace Touch
