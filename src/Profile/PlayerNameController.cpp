/*
 * Runs the popup in which players change their name, from the price to the charge and the new
 * name. OnUpdatedName() checks the name itself and doesn't rely on the page having asked
 * refusalOf().
 */
#include "Profile/PlayerNameController.h"

#include "Economy/EconomyManager.h"
#include "Engine/Saves.h"
#include "Profile/NameRules.h"
#include "Profile/ProfileManager.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"

namespace Pelmora {

QString PlayerNameController::playerName()
{
    return saved<PlayerStatsDataHandler>().GetPlayerName();
}

int PlayerNameController::price()
{
    constexpr int NameChangeCost = 10;
    // With a saved count of 0 the change is free, from 1 on it costs 10 gems.
    return saved<PlayerStatsDataHandler>().GetPlayerNameChangeCount() == 0 ? 0 : NameChangeCost;
}

void PlayerNameController::OpenNamingPopup()
{
    Show(); // also while it is still leaving after the last change
}

QString PlayerNameController::refusalOf(const QString &name) const
{
    return refusalOfName(name);
}

// The name changes even if the gems can't be charged.
void PlayerNameController::OnUpdatedName(const QString &name)
{
    if (!IsShown() || !refusalOfName(name).isEmpty() || name == playerName())
        return;
    {
        const SaveAsOne together;
        const int cost = price();
        int paid = 0;
        // The callback writes to local variables, so it has to run before Use() returns. If the
        // charge fails, paid stays 0.
        if (cost > 0)
            EconomyManager::Instance()->Use({CurrencyIds::GemsKey, cost}, Category::PlayerNameChange,
                                            [&](CurrencyRequest request) { paid = request ? cost : 0; });
        ProfileManager::Instance()->TryUpdatePlayerName(name, paid);
    }
    emit renamed();
    CloseClicked();
}

} // namespace Pelmora
