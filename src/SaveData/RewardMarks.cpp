#include "SaveData/RewardMarks.h"

#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

// A wallet also works without saves. Its marks are preferences then.
static PlayerDataHandler *player()
{
    const SaveDataManager *saves = SaveDataManager::Instance();
    return saves ? saves->PlayerDataHandler.get() : nullptr;
}

QString rewardMark(const QString &key)
{
    return player() ? player()->GetRewardMark(key) : Preferences::instance().getText(key);
}

void setRewardMark(const QString &key, const QString &text)
{
    const SaveAsOne atOnce; // or with the deed
    if (player())
        player()->SetRewardMark(key, text);
    else if (text.isEmpty())
        Preferences::instance().remove(key);
    else
        Preferences::instance().setText(key, text);
}

} // namespace Pelmora
