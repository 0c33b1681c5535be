#pragma once

#include <QColor>
#include <QQuickPaintedItem>
#include <QtQml/qqmlregistration.h>

namespace Vantigo::inline Tools {

struct UIMesh
{
    struct Vertex
    {
        QPointF position;
        QColor color;
    };
    QList<Vertex> vertices; // four per quad, clockwise from the upper left corner
    QList<int> triangles;   // three indices per triangle
};

// A surface with the colour `color`, tinted with a gradient from `vertex1` to `vertex2`. ModifyMesh() tints any other
// mesh. In QML it is called VGGradient, because Qt already has a Gradient.
class Gradient : public QQuickPaintedItem
{
    Q_OBJECT
    QML_NAMED_ELEMENT(VGGradient)
    Q_PROPERTY(GradientMode gradientMode MEMBER m_gradientMode NOTIFY changed)
    Q_PROPERTY(GradientDir gradientDir MEMBER m_gradientDir NOTIFY changed)
    Q_PROPERTY(bool overwriteAllColor MEMBER m_overwriteAllColor NOTIFY changed) // also vertices with other colours
    Q_PROPERTY(QColor vertex1 MEMBER m_vertex1 NOTIFY changed)
    Q_PROPERTY(QColor vertex2 MEMBER m_vertex2 NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(double radius MEMBER m_radius NOTIFY changed)

public:
    enum GradientMode { Global, Local }; // one gradient over the whole mesh (never diagonal), or one per quad
    Q_ENUM(GradientMode)
    enum GradientDir { Vertical, Horizontal, DiagonalLeftToRight, DiagonalRightToLeft };
    Q_ENUM(GradientDir)

    explicit Gradient(QQuickItem *parent = nullptr);

    void ModifyMesh(UIMesh &mesh); // does nothing while not `enabled`
    void paint(QPainter *painter) override;

signals:
    void changed();

private:
    void tintWhole(UIMesh &mesh);
    void tintQuads(UIMesh &mesh) const;
    void tint(UIMesh::Vertex &vertex, double shareOfVertex1) const;

    GradientMode m_gradientMode = Global;
    GradientDir m_gradientDir = Vertical;
    bool m_overwriteAllColor = false;
    QColor m_vertex1 = Qt::white;
    QColor m_vertex2 = Qt::black;
    QColor m_color = Qt::white;
    double m_radius = 0;
};

} // namespace Vantigo::inline Tools
