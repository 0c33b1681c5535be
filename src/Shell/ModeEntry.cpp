/*
 * Looks modes up by name in GameManager, which must already exist, and treats an unknown name as a
 * mode that is off.
 */
#include "Shell/ModeEntry.h"

#include "Shell/GameManager.h"

#include <algorithm>

namespace Pelmora {

static const ModeRecord *modeNamed(const QString &name)
{
    const QList<ModeRecord> &modes = GameManager::Instance()->modes();
    const auto mode = std::ranges::find(modes, name, &ModeRecord::name);
    return mode == modes.end() ? nullptr : &*mode;
}

bool isModeOn(const QString &name)
{
    const ModeRecord *mode = modeNamed(name);
    return mode && mode->isOn();
}

void enterModeFromMenu(const QString &name)
{
    const ModeRecord *mode = modeNamed(name);
    // mayEnter() may itself tell the player why not, so it is asked only on a real attempt to
    // enter.
    if (mode && mode->mayEnter())
        GameManager::Instance()->EnterMode(name);
}

} // namespace Pelmora
