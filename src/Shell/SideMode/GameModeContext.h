#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"
#include "Engine/View.h"
#include "Shell/GameModeLoadConfiguration.h"

#include <QJsonObject>

namespace Pelmora {

// The base of the scenes of side modes. A side mode needs no entry in GameManager::modes(): a GameModeLoadButton opens
// its scene, and a GameModeExitButton returns to the menu.
class GameModeContext : public View, public Service<GameModeContext>
{
    Q_OBJECT

public:
    using View::View;

    GameModeLoadConfiguration Configuration;
    QJsonObject GameConfiguration;
    DateTime StartTimestamp; // start and end of an event, in UTC
    DateTime EndTimestamp;

    virtual bool IsEventGame() const = 0;
    virtual bool CanChangeEvent() const = 0;
    virtual void Setup() = 0; // called when all parts exist

protected:
    void created() override { Setup(); }
};

} // namespace Pelmora
