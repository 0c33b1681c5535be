#pragma once

namespace Engine {

// The game's clock stands still as long as there is one of these, however many have stopped it.
class StoppedTime
{
public:
    StoppedTime();
    ~StoppedTime();
    StoppedTime(const StoppedTime &) = delete;
    StoppedTime &operator=(const StoppedTime &) = delete;
};

} // namespace Engine
