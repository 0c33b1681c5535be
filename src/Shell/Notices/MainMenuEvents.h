#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// Events of the main menu. Exists longer than the menu's scene.
class MainMenuEvents : public QObject
{
    Q_OBJECT

public:
    static MainMenuEvents &instance();

signals:
    void OnMainMenuUpdated(); // each time the menu has been set up
};

} // namespace Pelmora
