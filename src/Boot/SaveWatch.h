#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"

#include <QObject>

namespace Pelmora {

// Retries while progress can't be saved, and tells the player once.
class SaveWatch : public QObject
{
    Q_OBJECT

public:
    SaveWatch();
    ~SaveWatch() override;

private:
    Task<> keepTrying();

    TaskHandle m_trying;
    bool m_isTold = false;
};

} // namespace Pelmora
