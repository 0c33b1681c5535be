#pragma once

namespace Engine {

// Stops the game's clock while at least one of these exists.
class StoppedTime
{
public:
    StoppedTime();
    ~StoppedTime();
    StoppedTime(const StoppedTime &) = delete;
    StoppedTime &operator=(const StoppedTime &) = delete;
};

} // namespace Engine
