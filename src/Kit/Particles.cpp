/*
 * Shows an effect as a tree of scene graph nodes, one branch per particle. Each drawn frame lets
 * the Breeze take its next step; its moved() signal asks for another frame, and updatePaintNode()
 * then places the particles for the new time. Bursts leave the Breeze aside and redraw from the
 * tween that play() starts. When no effect floats visibly, this item neither drives the Breeze nor
 * follows it.
 */
#include "Kit/Particles.h"

#include "Engine/Stage.h"
#include "Kit/Breeze.h"

#include <QPainter>
#include <QQuickWindow>
#include <QSGImageNode>
#include <QSGTexture>
#include <QSvgRenderer>

#include <cmath>
#include <memory>
#include <vector>

namespace Kit {

namespace {

QImage drawPicture(const QString &name, int pixels)
{
    QImage image(pixels, pixels, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    QSvgRenderer(":/assets/Icons/Particles/" + name + ".svg").render(&painter);
    return image;
}

// One small picture per particle, because software rendering redraws only the areas that changed. A transform node,
// because the software renderer ignores the position and scale of a plain node's children.
class Swarm : public QSGTransformNode
{
public:
    Swarm(const ParticleEffect &effect, int pixels, QQuickWindow *window) : m_effect(effect), m_pixels(pixels)
    {
        for (const QString &name : effect.pictures)
            m_textures.emplace_back(window->createTextureFromImage(drawPicture(name, pixels)));
        for (int i = 0; i < effect.count; ++i) {
            QSGImageNode *picture = window->createImageNode();
            // The picture of a particle depends only on its index, so it is set once here, with
            // any time and area.
            picture->setTexture(m_textures[particleAt(effect, i, 0, {1, 1}).picture].get());
            picture->setSourceRect(0, 0, pixels, pixels);
            // Centred on the origin, so that moveTo() turns and scales each picture around its
            // middle.
            picture->setRect(-pixels / 2.0, -pixels / 2.0, pixels, pixels);
            picture->setFiltering(QSGTexture::Linear);
            const Nodes nodes{new QSGTransformNode, new QSGOpacityNode};
            nodes.opacity->appendChildNode(picture);
            nodes.place->appendChildNode(nodes.opacity);
            appendChildNode(nodes.place);
            m_particles.push_back(nodes);
        }
    }

    // Comparing addresses is enough, because effects come from one constant table.
    bool isOf(const ParticleEffect *effect, int pixels) const { return effect == &m_effect && pixels == m_pixels; }

    void moveTo(double time, QSizeF area)
    {
        for (int i = 0; i < m_effect.count; ++i) {
            const Particle particle = particleAt(m_effect, i, time, area);
            QMatrix4x4 place;
            place.translate(float(particle.middle.x()), float(particle.middle.y()));
            // The angle of a spinning particle keeps growing with time. Taking off whole turns
            // while it is still a double preserves the precision that a large float would lose.
            place.rotate(float(std::fmod(particle.angle, 360)), 0, 0, 1);
            // Points are scaled first, then turned, then moved, the reverse of the order of these
            // calls. The scale turns picture pixels into canvas units: a size of 30 from a 60
            // pixel picture gives 0.5.
            place.scale(float(particle.size / m_pixels), float(particle.size / m_pixels));
            m_particles[i].place->setMatrix(place);
            m_particles[i].opacity->setOpacity(particle.opacity);
        }
    }

private:
    struct Nodes
    {
        QSGTransformNode *place;
        QSGOpacityNode *opacity;
    };

    const ParticleEffect &m_effect;
    int m_pixels; // size of the pictures
    // Owned here, since an image node doesn't delete its texture unless told to.
    std::vector<std::unique_ptr<QSGTexture>> m_textures;
    std::vector<Nodes> m_particles;
};

} // namespace

Particles::Particles(QQuickItem *parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    // An item may not have a window yet at this point; itemChange() then joins once it gets one.
    joinBreeze(window());
    for (const auto resized : {&QQuickItem::widthChanged, &QQuickItem::heightChanged})
        connect(this, resized, this, &QQuickItem::update);
}

void Particles::setEffect(const QString &name)
{
    m_effect = findParticleEffect(name);
    emit effectChanged();
    update();
}

void Particles::play()
{
    constexpr double Seconds = 1.1;
    m_playing.kill();
    // Linear, because the burst's own formula already slows the particles down.
    m_playing = Engine::tweenValue(this, 0, 1, Seconds, [this](double played) {
                    m_played = played;
                    update();
                }).ease(Engine::Ease::Linear);
}

void Particles::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemSceneChange)
        joinBreeze(data.window);
    else if (change == ItemVisibleHasChanged)
        update(); // the particles have moved on while this was hidden
}

void Particles::joinBreeze(QQuickWindow *window)
{
    // Joining a second time would connect the signals twice.
    if (!window || m_breeze) // the game has only one window
        return;
    m_breeze = &Breeze::of(window);
    connect(window, &QQuickWindow::afterAnimating, this, [this] {
        if (floats())
            m_breeze->goOn();
    });
    connect(m_breeze, &Breeze::moved, this, [this] {
        if (floats())
            update();
    });
}

QSGNode *Particles::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    // Takes over the old node, so that each way out without release() deletes it. Qt requires this
    // when null is returned in its place.
    std::unique_ptr<Swarm> swarm(static_cast<Swarm *>(old));
    // The effect must be tested first, as isBurst() reads it. A burst that hasn't been played
    // counts as finished, because m_played starts at 1.
    if (!m_effect || !isVisible() || size().isEmpty() || (isBurst() && m_played >= 1))
        return nullptr;
    const double scale = Engine::Stage::exists() ? Engine::Stage::instance().scale() : 1;
    // Pictures are drawn at the size of the largest particle, so they are only ever scaled down.
    // For "snow", 60 units at a scale of 0.5 and a pixel ratio of 2 need 60 pixels.
    const int pixels = int(std::ceil(m_effect->largest * scale * window()->effectiveDevicePixelRatio()));
    // A new effect or pixel size needs new textures; otherwise the nodes are kept and only moved.
    if (!swarm || !swarm->isOf(m_effect, pixels))
        swarm = std::make_unique<Swarm>(*m_effect, pixels, window());
    swarm->moveTo(isBurst() ? m_played : m_breeze->time(), size());
    return swarm.release();
}

} // namespace Kit
