#pragma once

#include "Engine/Task.h"

#include <QObject>
#include <QPointF>
#include <QSize>
#include <QString>

class QQmlEngine;
class QQuickItem;
class QQuickWindow;

namespace Engine {

// The window and the canvas in it. The canvas is always 1080 units wide; its height follows the window's shape. In a
// wide window the canvas is a column in the shape of a phone, and the `Beside` layer fills the rest.
class Stage : public QObject
{
    Q_OBJECT

public:
    static constexpr double Width = 1080;

    // From back to front. `Beside` has the size of the window, the others that of the canvas.
    enum class Layer { Beside, Scenes, Popups, Loading, Toasts, Count };

    static Stage &instance();
    static bool exists();

    explicit Stage(QSize windowSize);
    ~Stage() override;

    QQmlEngine *qmlEngine() const { return m_engine; }
    QQuickWindow *window() const { return m_window; }
    QQuickItem *layer(Layer layer) const;
    double height() const;
    double scale() const; // window units per canvas unit
    // Reserves space at the lower edge for something outside the game, such as a banner. All layers below the toasts
    // end above it.
    void setFoot(double height);
    void clear(); // destroys all screens; call it before destroying what they use

signals:
    void keyPressed(int key, const QString &text); // from a keyboard, or a phone's back key
    void resized();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void fitToWindow();
    Task<> tidyUp();

    QQmlEngine *m_engine;
    QQuickWindow *m_window;
    QQuickItem *m_ground; // as large as the window
    QQuickItem *m_canvas;
    QQuickItem *m_layers[int(Layer::Count)];
    double m_foot = 0;
    TaskHandle m_tidying;
};

} // namespace Engine
