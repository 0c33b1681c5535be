#pragma once

#include "Core/Core.h"

#include <QObject>

namespace Pelmora {

// What the main menu tells; it outlives the menu's scene.
class MainMenuEvents : public QObject
{
    Q_OBJECT

public:
    static MainMenuEvents &instance();

signals:
    void OnMainMenuUpdated(); // at the end of every set-up of the menu
};

} // namespace Pelmora
