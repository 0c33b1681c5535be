#pragma once

#include "SaveData/Records/PlayerStats.h"

#include <QVariantList>

namespace Pelmora {

// What LoginButton.qml shows of a way to sign in: {id, name, icon, isLinked, reward}. Nothing when the phone has none
// of that provider.
QVariantList loginButton(SignInProvider provider, bool showsReward = false);

// Of all providers that are switched on; with the reward for those who are not linked yet.
QVariantList providerButtons();

} // namespace Pelmora
