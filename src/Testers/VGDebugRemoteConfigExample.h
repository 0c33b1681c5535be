#pragma once

#include "Modules/Base/VGSingleton.h"

#include <QObject>

namespace Vantigo {

// Logs whether remote configuration works. The server must send "Variable1" = 100 and "Test2" = 200, as the local one
// does.
class VGDebugRemoteConfigExample : public QObject, public VGSingleton<VGDebugRemoteConfigExample>
{
public:
    VGDebugRemoteConfigExample(); // also checks whenever values arrive
    static void ShowDiagnostic();

private:
    static void checkFetchedValues();
};

} // namespace Vantigo
