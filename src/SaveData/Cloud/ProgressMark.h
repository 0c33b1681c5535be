#pragma once

#include <QString>

namespace Pelmora {

// Whether one mark of SaveDataManager::GetProgressMark() has something that the other one lacks. What an event, a day
// or a menu has only cleared is nothing new.
bool hasMoreThan(const QString &mark, const QString &other);

} // namespace Pelmora
