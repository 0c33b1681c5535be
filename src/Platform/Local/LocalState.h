#pragma once

#include "Engine/Files.h"
#include "Engine/Json.h"
#include "Platform/Answer.h"

// The saved state of the local services. It is read again for each request, so that two games that share the folder see
// each other's changes, like two phones with the same account.
namespace Pelmora::Platform::Local {

template<typename T>
T loadState(const QString &path)
{
    const std::optional<QByteArray> file = readFile(path);
    if (!file)
        return {};
    if (std::optional<T> state = parseJson<T>(*file))
        return std::move(*state);
    keepDamagedFile(path);
    return {};
}

// Writes the file even if the phone's storage is full, because a real service has its own.
bool writeInService(const QString &path, const QByteArray &content);

template<typename T>
Answer<> saveState(const QString &path, const T &state)
{
    if (writeInService(path, toJson(state)))
        return {};
    return Failure{Failure::Kind::Service, QStringLiteral("The service could not store it")};
}

} // namespace Pelmora::Platform::Local
