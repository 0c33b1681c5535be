#pragma once

#include "Accounts/TaskResult.h"
#include "Core/Text/DebugUtils.h"

// Logging for accounts. Never log a password or a token.
namespace Pelmora {

inline void logAccount(const QString &message)
{
    DebugUtils::Log(QStringLiteral("[Authentication] ") + message);
}

inline void logAccountError(const QString &message)
{
    DebugUtils::LogError(QStringLiteral("[Authentication] ") + message);
}

inline TaskResult accountFailure(const QString &error)
{
    logAccount(error);
    return {TaskResult::Result::Failed, error};
}

} // namespace Pelmora
