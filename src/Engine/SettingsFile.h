#pragma once

#include "Engine/Json.h"
#include "Engine/Log.h"
#include "Engine/Texts.h"

namespace Engine {

// Reads a table from assets/Settings. If that fails, logs the reason and returns a default-constructed table.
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
