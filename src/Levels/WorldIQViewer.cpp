/*
 * Refreshes the label's number and visibility when the settings, the account or the language
 * change, so that it doesn't show another account's value.
 */
#include "Levels/WorldIQViewer.h"

#include "Core/Lookups/WorldIQ.h"
#include "Engine/WrittenNumbers.h"
#include "Levels/LevelsSettings.h"
#include "Shell/WorldWatch.h"

namespace Pelmora {

void WorldIQViewer::created()
{
    keepUpToDate(this, Change::Settings | Change::Account | Change::Language, [this] {
        setActive(LevelsSettings::NormalModeEnabled());
        SetIQ(WorldIQ::GetIQ());
    });
}

void WorldIQViewer::SetIQ(int iq)
{
    IQText = written(iq);
    emit changed();
}

} // namespace Pelmora
