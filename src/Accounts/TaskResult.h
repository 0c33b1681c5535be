#pragma once

#include "Core/Core.h"

#include <QString>

namespace Pelmora {

// How a sign-in or a link ended.
struct TaskResult
{
    enum class Result { Success, Failed, AlreadyLinked };

    Result state = Result::Success;
    QString error; // null when there is none

    explicit operator bool() const { return state == Result::Success; }
};

} // namespace Pelmora
