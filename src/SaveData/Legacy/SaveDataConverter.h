#pragma once

namespace Pelmora {

class SaveDataManager;

namespace Legacy {

class DataManager;

// Hands the progress of the older save files to the save handlers, beside what was reached here before the files could
// be read, and then removes them. They stay when one of the handlers could not save, or when a file is broken (then it
// throws FileError before anything is changed): the next start tries again.
void ConvertSaveData(DataManager &oldDataManager, SaveDataManager &saveData);

} // namespace Legacy
} // namespace Pelmora
