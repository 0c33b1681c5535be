#pragma once

#include "Core/Core.h"

#include <QString>

namespace Pelmora {

// The result of signing in or linking.
struct TaskResult
{
    enum class Result { Success, Failed, AlreadyLinked };
    enum class Reason { NotReached, NotIdentified, NoWayBack }; // decides which message the player sees

    Result state = Result::Success;
    QString error; // null if there is none
    Reason reason = Reason::NotReached;

    explicit operator bool() const { return state == Result::Success; }
};

} // namespace Pelmora
