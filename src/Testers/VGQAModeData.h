#pragma once

#include "Engine/Json.h"
#include "Engine/Task.h"
#include "Platform/Http.h"

namespace Vantigo {

using namespace Engine;

enum class VGQAMode { unknown, automatic, manual };

// The tester's choices, saved on the phone. Lists of variables are saved as the publisher's server sent them.
class VGQAModePersistenceClient
{
public:
    static QString GetApiToken(); // the companion app's, or the last one that was accepted
    static void SaveApiToken(const QString &token);

    static VGQAMode GetQAMode();
    static void SaveQAMode(VGQAMode mode);
    static bool GetAdsEnabled();
    static void SaveAdsEnabled(bool enabled);

    static QString GetAllVariables();
    static void SaveAllVariables(const QString &json);
    static QString GetLiveVariables(); // what players of this build get
    static void SaveLiveVariables(const QString &json);
    static QStringList GetEnabledVariableIds();
    static bool SaveEnabledVariableIds(const QStringList &ids);
    static void DeleteDeprecatedData();
};

// The publisher's server, with the requests that testers need.
class VGQAModeWebClient
{
public:
    static QString remoteConfigUrl();
    static Task<Pelmora::Platform::HttpAnswer> FetchAllVariables(QString token);
    static Task<Pelmora::Platform::HttpAnswer> FetchLiveVariables(QString token);
};

// Whether the testers' console starts the modules, instead of the game's first frame.
bool shouldStartQAMode();
bool isInQAMode();

// Replaces the publisher's answer.
QString GetRCVariablesSetting();

// A member of a variable as text; empty when there is none.
QString memberOf(const RawJson &variable, const char *name);

} // namespace Vantigo
