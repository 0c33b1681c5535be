#pragma once

#include "Platform/Answer.h"

#include <optional>

namespace Pelmora::Platform {

// Settings that can be changed without releasing a new version of the game. All values are texts. Before the first
// fetch, the values shipped with the game apply.
class RemoteConfig
{
public:
    virtual ~RemoteConfig() = default;

    // Fetches and applies the newest values. If that fails, the last known ones stay.
    virtual Task<Answer<>> fetchAndActivate() = 0;
    virtual std::optional<QString> value(const QString &key) const = 0; // nothing if the game should use its default
};

} // namespace Pelmora::Platform
