#include "SaveData/RewardMarks.h"

#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

// The wallet also works without save data. Its marks are then stored in the preferences.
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
    const SaveAsOne atOnce; // saves immediately, or together with the surrounding change
    if (player())
        player()->SetRewardMark(key, text);
    else if (text.isEmpty())
        Preferences::instance().remove(key);
    else
        Preferences::instance().setText(key, text);
}

} // namespace Pelmora
