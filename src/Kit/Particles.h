#pragma once

#include "Engine/Tween.h"
#include "Kit/ParticleEffects.h"

#include <QPointer>
#include <QQuickItem>
#include <qqml.h>

namespace Kit {

class Breeze;

// Draws an effect from ParticleEffects.cpp, such as snow, petals or sparks, over the item's area; nothing if the name
// is unknown. A burst starts with play(), the others move with the Breeze.
class Particles : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString effect READ effect WRITE setEffect NOTIFY effectChanged)

public:
    explicit Particles(QQuickItem *parent = nullptr);

    QString effect() const { return m_effect ? m_effect->name : QString(); }
    void setEffect(const QString &name);
    Q_INVOKABLE void play();

signals:
    void effectChanged();

protected:
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    QSGNode *updatePaintNode(QSGNode *old, UpdatePaintNodeData *) override;

private:
    void joinBreeze(QQuickWindow *window);
    bool isBurst() const { return m_effect->motion == ParticleEffect::Motion::Burst; }
    bool floats() const { return m_effect && !isBurst() && isVisible(); }

    const ParticleEffect *m_effect = nullptr;
    QPointer<Breeze> m_breeze;
    double m_played = 1; // progress of a burst
    Engine::Tween m_playing;
};

} // namespace Kit
