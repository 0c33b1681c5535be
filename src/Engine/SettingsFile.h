#pragma once

#include "Engine/Json.h"
#include "Engine/Log.h"
#include "Engine/Texts.h"

namespace Engine {

// A table of assets/Settings. When it cannot be read all is as in a new one, and the reason in the log.
template<typename Table>
Table readSettingsFile(const QString &name)
{
    Table table;
    if (const JsonResult result = readJson(readAsset(QStringLiteral("Settings/") + name), table); !result) {
        logError(QStringLiteral("Settings/%1: %2").arg(name, result.error));
        return {};
    }
    return table;
}

} // namespace Engine
