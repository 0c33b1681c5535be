#pragma once

#include "Platform/Answer.h"

#include <QStringList>

namespace Pelmora::Platform {

// Takes items out of the signed-in account's cloud save for good. Those that don't exist are no fault.
Task<Answer<>> removeCloudItems(QStringList keys);

} // namespace Pelmora::Platform
