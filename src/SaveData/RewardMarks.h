#pragma once

#include "Core/Core.h"

#include <QString>

// Notes about rewards that the player was given or is owed. They are saved with the progress and its balances, so they
// also reach the cloud and other phones. Preferences stay on one phone and are deleted on sign-out.
namespace Pelmora {

QString rewardMark(const QString &key);                      // empty if there is none
void setRewardMark(const QString &key, const QString &text); // an empty text removes the mark

} // namespace Pelmora
