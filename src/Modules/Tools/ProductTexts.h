#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Vantigo {

// Replaces "THE GAME" in a label with the game's name.
class VGProductNameText : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QObject *label MEMBER m_label)

protected:
    void created() override;

private:
    QObject *m_label = nullptr;
};

// Sets a label to the game's version.
class VGVersionText : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QObject *label MEMBER m_label)

protected:
    void created() override;

private:
    QObject *m_label = nullptr;
};

} // namespace Vantigo
