/*
 * Passes messages on to the engine's log and joins an exception with its nested causes into one
 * message.
 */
#include "Core/Text/DebugUtils.h"

#include "Engine/Log.h"

namespace Pelmora::DebugUtils {

namespace {

// Calls itself for each nested level: "A" caused by "B" gives "A (caused by: B)".
QString describe(const std::exception &exception)
{
    QString text = QString::fromUtf8(exception.what());
    try {
        // Does nothing if there is no nested exception.
        std::rethrow_if_nested(exception);
    } catch (const std::exception &inner) {
        text += QStringLiteral(" (caused by: %1)").arg(describe(inner));
    } catch (...) {
    }
    return text;
}

} // namespace

void Log(const QString &message)
{
    logInfo(message);
}

void Log(const QString &message, const QString &tag)
{
    Log(QStringLiteral("[%1] %2").arg(tag.toUpper(), message));
}

void LogError(const QString &message)
{
    logError(message);
}

void LogException(const std::exception &exception)
{
    logError(describe(exception));
}

} // namespace Pelmora::DebugUtils
