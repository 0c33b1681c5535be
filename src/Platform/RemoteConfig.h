#pragma once

#include "Platform/Answer.h"

#include <optional>

namespace Pelmora::Platform {

// Settings that the makers can change without a new version of the game. All values are texts. Until the first fetch
// those hold that came with the game.
class RemoteConfig
{
public:
    virtual ~RemoteConfig() = default;

    // Fetches the newest values and puts them in force; on a failure the last known ones stay.
    virtual Task<Answer<>> fetchAndActivate() = 0;
    virtual std::optional<QString> value(const QString &key) const = 0; // none: the built-in default holds
};

} // namespace Pelmora::Platform
