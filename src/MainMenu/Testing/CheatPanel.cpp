/*
 * Turns the cheat manager's entries into a list for QML and hands the chosen entry back to the
 * manager to run.
 */
#include "MainMenu/Testing/CheatPanel.h"

#include "MainMenu/Testing/CheatModeManager.h"

namespace Pelmora {

void CheatPanel::created()
{
    connect(CheatModeManager::Instance(), &CheatModeManager::changed, this, &CheatPanel::changed);
}

QVariantList CheatPanel::entries() const
{
    QVariantList all;
    for (const CheatModeManager::Entry &entry : CheatModeManager::Instance()->entries()) {
        QVariantMap shown{{"name", entry.name}};
        // Tests whether there is a state, not whether it is on: a switch that is off still gets
        // `on` with the value false.
        if (entry.state)
            shown.insert(QStringLiteral("on"), *entry.state);
        all.append(shown);
    }
    return all;
}

void CheatPanel::run(int entry)
{
    CheatModeManager::Instance()->Run(entry);
}

} // namespace Pelmora
