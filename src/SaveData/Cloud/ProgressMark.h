#pragma once

#include <QString>

namespace Pelmora {

// Compares two results of SaveDataManager::GetProgressMark(): whether `mark` has progress that `other` lacks. Data that
// was only cleared, for example by a new day, doesn't count.
bool hasMoreThan(const QString &mark, const QString &other);

} // namespace Pelmora
