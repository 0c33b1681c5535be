#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"

#include <QObject>

namespace Pelmora {

// Points a new player to the missions when the first one can be claimed. It keeps nobody from playing on.
class MissionsGuide : public QObject
{
    Q_OBJECT

public:
    MissionsGuide(); // from then on, each time the menu opens

private:
    static Task<> pointToTab();

    TaskHandle m_pointing;
};

} // namespace Pelmora
