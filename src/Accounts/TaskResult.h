#pragma once

#include "Core/Core.h"

#include <QString>

namespace Pelmora {

// How a sign-in or a link ended.
struct TaskResult
{
    enum class Result { Success, Failed, AlreadyLinked };
    enum class Reason { NotReached, NotIdentified, NoWayBack }; // of a failure, as the player is told

    Result state = Result::Success;
    QString error; // null when there is none
    Reason reason = Reason::NotReached;

    explicit operator bool() const { return state == Result::Success; }
};

} // namespace Pelmora
