#include "Economy/UniversalPopupManager.h"

#include "Economy/EconomySources.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora::UniversalPopupManager {

void EnableMissingDiamondInfoPopup()
{
    static constexpr Notice WithoutStore{"GameResources/GEM", "missing_gems_title", "missing_gems_message"};
    static constexpr Notice WithStore{"GameResources/GEM", "missing_gems_title", "missing_gems_message",
                                      "missing_gems_store", "later"};
    if (const auto openShop = economySources().openShop)
        showNotice(WithStore, [openShop] { openShop(QStringLiteral("PacksHolder")); });
    else
        showNotice(WithoutStore);
}

void EnableMoreEnergyPopup()
{
    if (moreEnergyPopup)
        moreEnergyPopup();
    else
        showNotice({"UI/heart", "more_energy_title", "more_energy_message"});
}

void ShowNoConnectionPopup()
{
    showNotice({"UI/no-connection", "no_connection_title", "no_connection_message"});
}

void ShowErrorPopup()
{
    showNotice({"UI/warning", "error_title", "error_message"});
}

void OpenLeaveApplicationPopup()
{
    showNotice({"UI/logout", "leave_title", "leave_message", "leave_yes", "leave_no"},
               [] { Platform::services().phone->quit(); });
}

void ShowBrokenChallengeLink()
{
    showNotice({"UI/link", "challenge_link_title", "challenge_link_broken"});
}

} // namespace Pelmora::UniversalPopupManager
