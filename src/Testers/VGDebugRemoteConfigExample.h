#pragma once

#include "Modules/Base/VGSingleton.h"

#include <QObject>

namespace Vantigo {

// Tells in the log whether remote configuration works, against a server that sends "Variable1" = 100 and "Test2" = 200,
// as the local one does.
class VGDebugRemoteConfigExample : public QObject, public VGSingleton<VGDebugRemoteConfigExample>
{
public:
    VGDebugRemoteConfigExample(); // and each time when values have come
    static void ShowDiagnostic();

private:
    static void checkFetchedValues();
};

} // namespace Vantigo
