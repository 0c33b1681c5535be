#pragma once

#include "Core/Core.h"
#include "Engine/Json.h"
#include "Engine/Log.h"
#include "Engine/Texts.h"

namespace Pelmora {

// A table of assets/Settings. What cannot be read keeps its defaults, with the reason in the log.
template<typename Table>
Table readSettingsFile(const QString &name)
{
    Table table;
    if (const JsonResult result = readJson(readAsset(QStringLiteral("Settings/") + name), table); !result)
        logError(QStringLiteral("Settings/%1: %2").arg(name, result.error));
    return table;
}

} // namespace Pelmora
