#pragma once

#include "SaveData/MainDataHandler.h"

// For players who come from an earlier version of the game. It stored progress in the cloud without a mark (see
// CloudSets.h) and without balances: all phones shared the wallet in the cloud.
namespace Pelmora {

class SaveDataManager;

// At the first start after the installation. Progress in the cloud may arrive much later.
void noteNewInstallation();

// Whether the progress here was made with an earlier version, or taken over from one, and not uploaded since.
bool isFromEarlierVersion(const SaveDataManager &saves);

// Returns the mark of the progress in the cloud. If an earlier version stored it, and this phone has neither uploaded
// nor taken it over, it gets a mark here, and is then treated like any other phone's progress.
CloudSync markOf(const SaveTexts &remoteData, const SaveDataManager &saves);
QStringList itemsForMark(); // the items in the cloud that this needs

// Progress without a mark that this phone continues with.
void noteTakenOver(const SaveTexts &remoteData);
bool wasTakenOver(const SaveTexts &remoteData);

} // namespace Pelmora
