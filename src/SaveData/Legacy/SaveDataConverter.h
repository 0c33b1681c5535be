#pragma once

namespace Pelmora {

class SaveDataManager;

namespace Legacy {

class DataManager;

// Passes the progress of the older save files to the save handlers, which merge it with progress made before the files
// could be read. Then removes the files. If a handler can't save, the files are kept and the next start tries again.
// The same happens if a file is broken: this throws FileError before changing anything.
void ConvertSaveData(DataManager &oldDataManager, SaveDataManager &saveData);

} // namespace Legacy
} // namespace Pelmora
