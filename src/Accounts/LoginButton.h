#pragma once

#include "SaveData/Records/PlayerStats.h"

#include <QVariantList>

namespace Pelmora {

// What LoginButton.qml shows for a provider: {id, name, icon, isLinked, reward}. Empty if the phone doesn't support
// that provider.
QVariantList loginButton(SignInProvider provider, bool showsReward = false);

// One button for each enabled provider. Those that aren't linked yet show their reward.
QVariantList providerButtons();

} // namespace Pelmora
