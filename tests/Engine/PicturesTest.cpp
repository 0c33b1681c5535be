/*
 * Loads the same SVG once through the stage's QML engine and once through a plain QQmlEngine, and
 * compares their implicit sizes and rendered pixels. loadedImage() builds an Image from a string
 * of properties and waits for it, and lookOf() renders the result in a window. On Qt before 6.5, a
 * second test tells from the text of a warning that the stage's engine reads pictures through an
 * image provider.
 */
#include "Engine/Stage.h"

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>

using namespace Engine;

namespace {

std::unique_ptr<QQuickItem> loadedImage(QQmlEngine *engine, const QByteArray &properties)
{
    constexpr int Loading = 2; // a value of Image.status
    QQmlComponent component(engine);
    // The cache is off so that a picture is read anew instead of being taken from an earlier load.
    component.setData("import QtQuick\nImage { cache: false; " + properties + " }", {});
    std::unique_ptr<QQuickItem> image(qobject_cast<QQuickItem *>(component.create()));
    // An asynchronous image gets its result through the event loop, so events must be processed
    // here. A failed load also leaves Loading and ends the wait, which the test with the missing
    // icon needs.
    while (image->property("status").toInt() == Loading)
        QCoreApplication::processEvents();
    return image;
}

QImage lookOf(QQuickItem *item)
{
    QQuickWindow window;
    window.resize(300, 300);
    window.setColor(Qt::magenta);
    // This sets the visual parent and not the owner, so the caller's pointer still owns the item
    // when the window goes.
    item->setParentItem(window.contentItem());
    return window.grabWindow();
}

} // namespace

TEST(Pictures, LookAsIfQtHadReadThem)
{
    const Stage stage(QSize(300, 300));
    QQmlEngine plain;
    for (const QByteArray file : {"Art/Backgrounds/Farm Life", "Art/Shop/Party", "Icons/GameResources/GEM"}) {
        for (const char *how :
             {"width: 200; height: 90; sourceSize: Qt.size(200, 90)",
              "width: 200; height: 90; sourceSize: Qt.size(200, 90); fillMode: Image.PreserveAspectFit",
              "width: 90; height: 200; sourceSize: Qt.size(90, 200); fillMode: Image.PreserveAspectCrop",
              "sourceSize.width: 120", "sourceSize.height: 120", "smooth: true"}) {
            for (const char *when : {"; asynchronous: true", ""}) {
                const QByteArray properties = "source: 'qrc:/assets/" + file + ".svg'; " + how + when;
                SCOPED_TRACE(properties.constData());
                const auto ours = loadedImage(stage.qmlEngine(), properties), qts = loadedImage(&plain, properties);
                // Two images that both failed to load would look equal, so Qt's must have a size
                // first.
                ASSERT_GT(qts->implicitWidth(), 0);
                EXPECT_EQ(ours->implicitWidth(), qts->implicitWidth());
                EXPECT_EQ(ours->implicitHeight(), qts->implicitHeight());
                EXPECT_TRUE(lookOf(ours.get()) == lookOf(qts.get()));
            }
        }
    }
}

#if QT_VERSION < QT_VERSION_CHECK(6, 5, 0)
// The crash caused by Qt's own reader is too rare to test for. Instead, the text of the warning shows which reader was
// used.
TEST(Pictures, AreNotReadByQtAndAMissingOneIsToldOf)
{
    const Stage stage(QSize(300, 300));
    QString complaint;
    QObject::connect(stage.qmlEngine(), &QQmlEngine::warnings,
                     [&](const QList<QQmlError> &errors) { complaint = errors.first().description(); });
    loadedImage(stage.qmlEngine(), "source: 'qrc:/assets/Icons/nothing.svg'; asynchronous: true");
    EXPECT_TRUE(complaint.contains(u"provider") && complaint.contains(u"nothing.svg")) << qPrintable(complaint);
}
#endif
