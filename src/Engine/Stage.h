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

// The window and the canvas in it: 1080 units wide on every screen, as high as the window's shape makes it. In a wide
// window the canvas is a column of a phone's shape, and what is `Beside` it fills the rest.
class Stage : public QObject
{
    Q_OBJECT

public:
    static constexpr double Width = 1080;

    // From back to front. `Beside` is as large as the window, the others as the canvas.
    enum class Layer { Beside, Scenes, Popups, Loading, Toasts, Count };

    static Stage &instance();
    static bool exists();

    explicit Stage(QSize windowSize);
    ~Stage() override;

    QQmlEngine *qmlEngine() const { return m_engine; }
    QQuickWindow *window() const { return m_window; }
    QQuickItem *layer(Layer layer) const;
    double height() const;
    double scale() const; // window units for one of the canvas
    // At the lower edge, for what is no part of the game, such as a banner: all below the toasts ends above it.
    void setFoot(double height);
    void clear(); // ends all screens: before that which they use goes

signals:
    void keyPressed(int key, const QString &text); // of a keyboard, the back key of a phone included
    void resized();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void fitToWindow();
    Task<> tidyUp();

    QQmlEngine *m_engine;
    QQuickWindow *m_window;
    QQuickItem *m_ground; // as wide as the window
    QQuickItem *m_canvas;
    QQuickItem *m_layers[int(Layer::Count)];
    double m_foot = 0;
    TaskHandle m_tidying;
};

} // namespace Engine
