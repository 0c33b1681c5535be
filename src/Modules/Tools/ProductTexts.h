#pragma once

#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Vantigo {

// Puts the name of the game in place of THE GAME in a text.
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

// Writes the version of the game into a text.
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
