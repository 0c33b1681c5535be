#pragma once

#include "Core/Core.h"
#include "Engine/Texts.h"

#include <QObject>
#include <QQmlEngine>
#include <QString>

#include <functional>

namespace Pelmora {

// The pictures in assets/Art/Backgrounds, and the one that the player has chosen as background for the menu and the
// boards. Screens show them with `Backdrop`, `Scenery` and `ChosenBackdrop`.
class BackgroundPicture : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QString chosen MEMBER m_chosen NOTIFY changed)
    Q_PROPERTY(QString world MEMBER m_world NOTIFY changed) // the background of the current game; see `GoesOnBeside`

public:
    static BackgroundPicture &instance()
    {
        static BackgroundPicture picture;
        return picture;
    }
    static BackgroundPicture *create(QQmlEngine *, QJSEngine *)
    {
        QJSEngine::setObjectOwnership(&instance(), QJSEngine::CppOwnership);
        return &instance();
    }

    Q_INVOKABLE static QString source(const QString &id)
    {
        return id.isEmpty() ? QString() : assetUrl(QStringLiteral("Art/Backgrounds/") + id);
    }

    std::function<QString(const QString &id)> GetThemeParticleEffect; // set by the themes
    Q_INVOKABLE QString particleEffect(const QString &id) const
    {
        return GetThemeParticleEffect ? GetThemeParticleEffect(id) : QString();
    }

    void Choose(const QString &id) // empty: the game's default look
    {
        m_chosen = id;
        emit changed();
    }

signals:
    void changed();

private:
    BackgroundPicture() = default;
    QString m_chosen;
    QString m_world;
};

} // namespace Pelmora
