#pragma once

#include "Accounts/TaskResult.h"
#include "Core/Popups/UIElements.h"
#include "Engine/DateTime.h"
#include "SaveData/Records/PlayerStats.h"

#include <QObject>

#include <functional>
#include <optional>

namespace Pelmora {

class UserAccountManager;

// What the player sees of the account, and what follows from the answers.
class UserAccountHandler : public QObject
{
    Q_OBJECT

public:
    explicit UserAccountHandler(UserAccountManager &manager);

    void OpenProvidersPanel();
    void OpenProvidersIntroductionPanel(); // once, for players who have come far enough to lose something

    // `onLinked` runs unless it failed. The reward of a first Facebook link comes at once, or in the next main menu.
    void LinkWithProvider(SignInProvider provider, bool giveFacebookRewardDirectly,
                          const std::function<void()> &onLinked = {});
    void SignOut();
    bool ForceSignOut(); // when another device has taken the account over; false when none has

private:
    Task<> link(SignInProvider provider, bool giveFacebookRewardDirectly, std::function<void()> onLinked);
    Task<> signIn(SignInProvider provider);
    Task<> signOut(bool isForced);
    Task<> askAboutOtherProgress();
    void openSyncPanel(const std::function<void(bool)> &chosen, const std::function<void()> &closed);
    void saveLinkedProvider(SignInProvider provider, bool giveFacebookRewardDirectly);
    void giveFacebookLoginReward();
    void openErrorPanel(const QString &errorMessage);
    void contactSupport(const QString &errorMessage) const;
    void checkSession(bool isPaused);
    void tellThatSessionExpired();

    UserAccountManager &m_manager;
    UIElements elements;
    std::optional<DateTime> inactiveTimeStart;
    bool sessionExpired = false;
    bool m_owesReward = false;
    bool m_askedAboutProgress = false;
};

// Opens the player's account, from any screen.
void openAccount();

} // namespace Pelmora
