/*
 * Shows the update prompt and later owes the gift for following it. Agreeing to update sets a flag
 * in the save data, and `oweUpdateGift` turns that flag into gems once the app is up to date.
 */
#include "MainMenu/UpdatePrompt.h"

#include "Economy/CurrencyIds.h"
#include "Economy/OwedBundle.h"
#include "Engine/Saves.h"
#include "MainMenu/MainMenuSettings.h"
#include "Modules/Tools/VGUpdatePopup.h"
#include "SaveData/Cloud/DoneByItself.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora {

using Vantigo::VGUpdatePopup;

namespace {

constexpr OwedBundle UpdateGift{"UpdateGift", Category::ForceUpdate};

// Runs after the trip to the store as well as on closing, so a demanded update brings the prompt
// straight back.
void stayUnlessClosable()
{
    if (!VGUpdatePopup::Instance().IsClosable())
        showUpdatePrompt();
}

} // namespace

void showUpdatePrompt()
{
    const bool isClosable = VGUpdatePopup::Instance().IsClosable();
    showNotice(
        {"UI/gift", "update_title", "update_message", "update_now", isClosable ? "later" : ""},
        [] {
            // Set before leaving for the store, as the gift depends on this flag in a later run.
            saved<PlayerStatsDataHandler>().SetCanGetForceUpdateReward(true);
            VGUpdatePopup::Instance().GoToStore();
            stayUnlessClosable();
        },
        stayUnlessClosable);
}

void oweUpdateGift()
{
    // A player who went to the store but didn't update keeps the flag and can still get the gift
    // later.
    if (!saved<PlayerStatsDataHandler>().GetCanGetForceUpdateReward() || !VGUpdatePopup::Instance().IsAppUpToDate())
        return;
    // Lives until the function returns, so it spans both the owing and the clearing of the flag.
    const DoneByItself dueAnyway;
    UpdateGift.Owe({{CurrencyIds::GemsKey, MainMenuSettings::UpdateGems()}});
    // Clearing the flag keeps the next call from owing the gift twice.
    saved<PlayerStatsDataHandler>().SetCanGetForceUpdateReward(false);
}

} // namespace Pelmora
