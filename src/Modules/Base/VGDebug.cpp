/*
 * Wraps messages in a colour tag and writes them to the engine's log, except failed assertions,
 * which go to the error log untagged.
 */
#include "Modules/Base/VGDebug.h"

#include "Engine/Log.h"

namespace Vantigo::inline Core {

void VGDebug::Log(const QString &message, const QColor &color)
{
    // HexRgb leaves out the alpha channel: Qt::red becomes #FF0000.
    Log(message, color.name(QColor::HexRgb).toUpper());
}

void VGDebug::Log(const QString &message, const QString &colorName)
{
    // One arg() call fills in both values, so a %1 inside the message stays as it is.
    logInfo(QStringLiteral("<color=%1>%2</color>").arg(colorName, message));
}

void VGDebug::AssertionLog(bool result, const QString &message)
{
    if (result)
        logInfo(QStringLiteral("<color=green>%1 : OK!</color>\n").arg(message));
    else
        logError(message + QStringLiteral(" : NOK!"));
}

} // namespace Vantigo::inline Core
