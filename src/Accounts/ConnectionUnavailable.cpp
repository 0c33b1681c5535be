#include "Accounts/ConnectionUnavailable.h"

#include "Accounts/UserAccountManager.h"
#include "Platform/Services.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora {

ConnectionUnavailable::ConnectionUnavailable(QQuickItem *parent) : QQuickItem(parent)
{
    if (const UserAccountManager *accounts = UserAccountManager::Instance())
        connect(accounts, &UserAccountManager::OnAccountChanged, this, &ConnectionUnavailable::changed);
}

bool ConnectionUnavailable::noConnection()
{
    return !Platform::services().accounts->isSignedIn();
}

void ConnectionUnavailable::OpenNoConnectionPopup()
{
    showNotice({"UI/no-connection", "no_connection_title", "account_restart_message", "reset", "account_close"},
               [] { UserAccountManager::Instance()->RestartApp(); });
}

} // namespace Pelmora
