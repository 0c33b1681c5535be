#pragma once

#include "Core/Core.h"
#include "Engine/Service.h"

#include <QString>
#include <QVariantMap>

namespace Pelmora {

// Tells the analytics services what happened in the game. Nothing here fails: what cannot be sent is logged.
class AnalyticsManager : public Service<AnalyticsManager>
{
public:
    void LogCloudAnalyticsEvent(const QString &eventName, const QVariantMap &parameters);
    void LogVantigoAnalyticsEvent(const QString &eventName, const QVariantMap &parameters);

    void CompleteEndlessLevelEvent(const QString &language, int level, int attemptsCount);
    void CompleteFtueTutorialLevelEvent(const QString &language, int level, int attemptsCount);
};

} // namespace Pelmora
