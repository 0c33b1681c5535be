#pragma once

#include "Engine/Record.h"
#include "Modules/Base/Event.h"

#include <QString>

namespace Vantigo::inline RemoteConfig {

// An A/B test that the player takes part in.
struct VGABTest
{
    QString Id;
    QString Name;
    QString StartTs;
    QString EndTs;
    QString MaturationTime;
    QString Cohort;
    QString AppId;
    QString Type;
    QString Platform;
    QString Build;
    QString Status;
    QString Quality;
    QString LastUpdateUserId;
    QString UpdateTime;
};

} // namespace Vantigo::inline RemoteConfig
