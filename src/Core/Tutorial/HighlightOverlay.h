/*
 * Splits a highlight between a painted item, which knows only rectangles and flags, and a view,
 * which knows the highlighted items. On each frame the view turns its items into holes for the
 * veil, and a tween feeds it the glow. The veil reaches the view through a property, which must be
 * set before highlight() is called.
 */
#pragma once

#include "Core/Tutorial/HighlightManager.h"
#include "Core/Tutorial/PressWatcher.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QQuickPaintedItem>
#include <QtQml/qqmlregistration.h>

#include <memory>
#include <vector>

namespace Pelmora {

// The dimmed overlay with holes. Presses pass through the holes of elements that can be tapped, or through the whole
// overlay.
class HighlightVeil : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER m_color)
    Q_PROPERTY(QColor glowColor MEMBER m_glowColor)

public:
    struct Hole
    {
        // In the veil's coordinates, with the margin already added.
        QRectF place;
        bool glows = false;
        bool tappable = false;
        bool isRound = false;
        // Lets setHoles() skip unchanged holes.
        bool operator==(const Hole &) const = default;
    };

    explicit HighlightVeil(QQuickItem *parent = nullptr);
    void setHoles(const std::vector<Hole> &holes);
    void setGlow(double glow); // from 0 to 1
    void letPressesThrough() { m_isSolid = false; }
    void paint(QPainter *painter) override;
    bool contains(const QPointF &point) const override;

private:
    std::vector<Hole> m_holes;
    QColor m_color;
    QColor m_glowColor;
    double m_glow = 0;
    // While true, the veil takes presses everywhere except in tappable holes. Nothing sets it back
    // to true after letPressesThrough().
    bool m_isSolid = true;
};

class HighlightOverlay : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Pelmora::HighlightVeil *veil MEMBER m_veil)
    Q_PROPERTY(QString message MEMBER m_message NOTIFY messageChanged)

public:
    using View::View;

    void highlight(const QList<HighlightObject> &elements, bool isTapToContinue, const QString &message);
    Q_INVOKABLE void continueTapped() { HighlightManager::ForceDisableHighlight(); }

signals:
    void messageChanged();

protected:
    void frame(double seconds) override;
    void destroyed() override;

private:
    HighlightVeil *m_veil = nullptr;
    QString m_message;
    // Holds the items through QPointer, so an element deleted during the highlight just loses its
    // hole.
    QList<HighlightObject> m_elements;
    std::vector<Tween> m_pulses;
    // Set only without tap-to-continue. Its callback ends the highlight to which the watcher
    // itself belongs.
    std::unique_ptr<PressWatcher> m_pressWatcher;
};

} // namespace Pelmora
