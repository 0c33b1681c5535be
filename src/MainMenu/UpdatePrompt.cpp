#include "MainMenu/UpdatePrompt.h"

#include "Modules/Tools/VGUpdatePopup.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora {

using Vantigo::VGUpdatePopup;

namespace {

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
            VGUpdatePopup::Instance().GoToStore();
            stayUnlessClosable();
        },
        stayUnlessClosable);
}

} // namespace Pelmora
