#include "MainMenu/NoInternetPrompt.h"

#include "Core/Popups/UIElements.h"
#include "Modules/Tools/VGNoInternetPopup.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora {

using Vantigo::VGNoInternetPopup;

namespace {

NoticePopup *popup()
{
    static UIElements popups;
    return popups.GetObjById<NoticePopup>(QStringLiteral("NoInternet"), QStringLiteral("Shell/NoticePopup"));
}

// Retrying and closing do the same: the popup returns if there is still no connection.
void tryAgain()
{
    VGNoInternetPopup::Instance().CheckConnectionManually();
}

void show()
{
    NoticePopup *notice = popup();
    if (notice && !notice->IsShown())
        notice->Ask({"UI/no-connection", "no_connection_title", "game_needs_internet", "reset"}, tryAgain, tryAgain);
}

void hide()
{
    NoticePopup *notice = popup();
    if (notice && notice->IsShown())
        notice->Hide();
}

} // namespace

void connectNoInternetPrompt()
{
    VGNoInternetPopup::Instance().ShowPopup = show;
    VGNoInternetPopup::Instance().HidePopup = hide;
    if (!VGNoInternetPopup::Instance().HasInternetConnection()) // the first check was before there was a popup to show
        VGNoInternetPopup::Instance().CheckConnection();
}

} // namespace Pelmora
