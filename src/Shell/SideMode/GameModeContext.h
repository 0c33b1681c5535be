#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"
#include "Engine/View.h"
#include "Shell/GameModeLoadConfiguration.h"

#include <QJsonObject>

namespace Pelmora {

// What the scene of a side mode says about itself. A side mode needs no entry in GameManager::modes(): a
// GameModeLoadButton leads to its scene, a GameModeExitButton back to the menu. Its scene derives from this.
class GameModeContext : public View, public Service<GameModeContext>
{
    Q_OBJECT

public:
    using View::View;

    GameModeLoadConfiguration Configuration;
    QJsonObject GameConfiguration;
    DateTime StartTimestamp; // UTC, as the next: of an event
    DateTime EndTimestamp;

    virtual bool IsEventGame() const = 0;
    virtual bool CanChangeEvent() const = 0;
    virtual void Setup() = 0; // its parts are in place

protected:
    void created() override { Setup(); }
};

} // namespace Pelmora
