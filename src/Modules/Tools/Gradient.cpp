#include "Modules/Tools/Gradient.h"

#include <QPainter>
#include <QVector4D>

#include <algorithm>

namespace Vantigo::inline Tools {

static QVector4D partsOf(const QColor &color)
{
    return {color.redF(), color.greenF(), color.blueF(), color.alphaF()};
}

static QVector4D storedPartsOf(const UIMesh::Vertex &vertex) // a mesh stores eight bits per channel
{
    return partsOf(QColor::fromRgba(vertex.color.rgba()));
}

Gradient::Gradient(QQuickItem *parent) : QQuickPaintedItem(parent)
{
    connect(this, &Gradient::changed, this, [this] { update(); });
    connect(this, &Gradient::enabledChanged, this, &Gradient::changed);
}

void Gradient::ModifyMesh(UIMesh &mesh)
{
    if (!isEnabled() || mesh.vertices.isEmpty())
        return;
    if (m_gradientMode == Global)
        tintWhole(mesh);
    else
        tintQuads(mesh);
}

// From the first drawn vertex to the last. If both have the same position, everything gets the first colour.
void Gradient::tintWhole(UIMesh &mesh)
{
    if (m_gradientDir != Horizontal)
        m_gradientDir = Vertical;
    if (mesh.triangles.isEmpty())
        return;
    const auto placeOf = [this](const UIMesh::Vertex &vertex) {
        return m_gradientDir == Vertical ? vertex.position.y() : vertex.position.x();
    };
    const double last = placeOf(mesh.vertices.value(mesh.triangles.last()));
    const double span = placeOf(mesh.vertices.value(mesh.triangles.first())) - last;
    for (UIMesh::Vertex &vertex : mesh.vertices) {
        if (m_overwriteAllColor || (storedPartsOf(vertex) - partsOf(m_color)).lengthSquared() < 1e-10)
            tint(vertex, span == 0 ? 1 : std::clamp((placeOf(vertex) - last) / span, 0.0, 1.0));
    }
}

void Gradient::tintQuads(UIMesh &mesh) const
{
    static constexpr double Shares[][4] = {{1, 1, 0, 0}, {1, 0, 0, 1}, {1, 0.5, 0, 0.5}, {0.5, 1, 0.5, 0}};
    for (qsizetype i = 0; i < mesh.vertices.size(); ++i) {
        const QVector4D off = storedPartsOf(mesh.vertices[i]) - partsOf(m_color);
        const float most = std::max({std::abs(off[0]), std::abs(off[1]), std::abs(off[2]), std::abs(off[3])});
        if (m_overwriteAllColor || most < 0.003F)
            tint(mesh.vertices[i], Shares[m_gradientDir][i % 4]);
    }
}

void Gradient::tint(UIMesh::Vertex &vertex, double shareOfVertex1) const
{
    const QVector4D light = partsOf(m_vertex2) + (partsOf(m_vertex1) - partsOf(m_vertex2)) * float(shareOfVertex1);
    const QVector4D parts = storedPartsOf(vertex) * light * 255;
    vertex.color = QColor(qRound(parts[0]), qRound(parts[1]), qRound(parts[2]), qRound(parts[3]));
}

// The corner colours are four pixels, which the painter scales up and blends.
void Gradient::paint(QPainter *painter)
{
    const QRectF area = boundingRect();
    const QPoint corners[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    UIMesh quad{{}, {0, 1, 3, 3, 1, 2}};
    for (const QPoint &corner : corners)
        quad.vertices.append({{corner.x() * area.width(), corner.y() * area.height()}, m_color});
    ModifyMesh(quad);

    QImage pixels(2, 2, QImage::Format_ARGB32);
    for (int i = 0; i < 4; ++i)
        pixels.setPixelColor(corners[i], quad.vertices[i].color);
    QBrush brush(pixels);
    brush.setTransform(QTransform::fromScale(area.width(), area.height()).translate(-0.5, -0.5));
    painter->setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    painter->setPen(Qt::NoPen);
    painter->setBrush(brush);
    painter->drawRoundedRect(area, m_radius, m_radius);
}

} // namespace Vantigo::inline Tools
