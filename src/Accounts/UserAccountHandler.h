#pragma once

#include "Accounts/TaskResult.h"
#include "Core/Popups/UIElements.h"
#include "Engine/DateTime.h"
#include "SaveData/Records/PlayerStats.h"

#include <QObject>
#include <QPointer>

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
    // Once, for players who have come far enough to lose something. Never by itself: a quick tap would land on a button
    // that signs out.
    bool OpenProvidersIntroductionPanel();
    void SetChooseSignInMethodPanelActivity(bool isEnabled);

    // `onLinked` runs unless it failed. The reward of a first Facebook link comes at once, or in the next main menu.
    void LinkWithProvider(SignInProvider provider, bool giveFacebookRewardDirectly,
                          const std::function<void()> &onLinked = {});
    void SaveLinkedProvider(SignInProvider provider);
    void Unlink(SignInProvider provider, const std::function<void()> &onUnlinked); // asks first
    void SignOut(const QString &type = QStringLiteral("Manual"));                  // see CompleteSignOut()
    void SignOutAndRestartApp(); // leaves an account that was only looked at

private:
    Task<> link(SignInProvider provider, bool giveFacebookRewardDirectly, std::function<void()> onLinked);
    Task<> signIn(SignInProvider provider);
    Task<> signOut(QString type);
    Task<> unlink(SignInProvider provider, std::function<void()> onUnlinked);
    bool isInMenu() const; // and nothing else is there
    Task<> catchUp();
    void askSoon();
    Task<> askInMenu(); // which progress to keep
    Task<bool> loadOtherProgress();
    void askWhichProgress();
    void menuShown();
    enum class Stay { UntilAnswered, OnThisScreen };
    void openSyncPanel(Stay stay, const std::function<void(bool)> &chosen, const std::function<void()> &closed);
    void explainFailure(const TaskResult &failure);
    Task<> explain(TaskResult failure);
    void contactSupport(const QString &errorMessage) const;
    void checkSession(bool isPaused);
    Task<> keepTellingThatSessionExpired();

    UserAccountManager &m_manager;
    UIElements elements;
    std::optional<DateTime> inactiveTimeStart;
    bool sessionExpired = false;
    QPointer<QObject> m_menu; // while it is open
    TaskHandle m_asking, m_catchingUp, m_signingOut;
    bool m_hasPutOff = false; // the question which progress to keep; until the next start
};

// Opens the player's account, from any screen.
void openAccount();

} // namespace Pelmora
