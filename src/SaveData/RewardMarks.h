#pragma once

#include "Core/Core.h"

#include <QString>

// Notes of what the player was given or is owed. They go with the progress and its balances, to the cloud and to other
// phones; preferences stay on one phone and end with a sign-out.
namespace Pelmora {

QString rewardMark(const QString &key);                      // empty: none
void setRewardMark(const QString &key, const QString &text); // an empty one removes it

} // namespace Pelmora
