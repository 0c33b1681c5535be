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

// The account's popups and messages, and what happens after the player's answers.
class UserAccountHandler : public QObject
{
    Q_OBJECT

public:
    explicit UserAccountHandler(UserAccountManager &manager);

    void OpenProvidersPanel();
    // Shown once, to players with enough progress to lose. Only call it after an action of the player: otherwise a
    // quick tap could hit a button that signs out.
    bool OpenProvidersIntroductionPanel();
    void SetChooseSignInMethodPanelActivity(bool isEnabled);

    // `onLinked` is called unless linking failed. The reward for the first Facebook link is given at once or in the
    // next main menu.
    void LinkWithProvider(SignInProvider provider, bool giveFacebookRewardDirectly,
                          const std::function<void()> &onLinked = {});
    void SaveLinkedProvider(SignInProvider provider);
    void Unlink(SignInProvider provider, const std::function<void()> &onUnlinked); // asks first
    void SignOut(const QString &type = QStringLiteral("Manual"));                  // see CompleteSignOut()
    void SignOutAndRestartApp(); // returns from an account that the player only looked at

private:
    Task<> link(SignInProvider provider, bool giveFacebookRewardDirectly, std::function<void()> onLinked);
    Task<> signIn(SignInProvider provider);
    Task<> signOut(QString type);
    Task<> unlink(SignInProvider provider, std::function<void()> onUnlinked);
    bool isInMenu() const; // with no popup open
    Task<> catchUp();
    void askSoon();
    Task<> askInMenu(); // asks which progress to keep
    Task<bool> loadOtherProgress();
    void askWhichProgress();
    void menuShown();
    enum class Stay { UntilAnswered, OnThisScreen };
    void openSyncPanel(Stay stay, const std::function<void(bool)> &chosen, const std::function<void()> &closed);
    void explainFailure(const TaskResult &failure);
    Task<> explain(TaskResult failure);
    void contactSupport(const QString &errorMessage) const;
    void checkSession(bool isPaused);
    void endSession(const std::function<void()> &restart); // called once the player has read "Welcome back!"
    Task<> keepTellingThatSessionExpired(std::function<void()> restart);

    UserAccountManager &m_manager;
    UIElements elements;
    std::optional<DateTime> inactiveTimeStart;
    bool sessionExpired = false;
    QPointer<QObject> m_menu; // null while it is closed
    TaskHandle m_asking, m_catchingUp, m_signingOut;
    bool m_hasPutOff = false; // the player postponed the choice between two saves; until the next start
};

// Opens the account's popup, from any screen.
void openAccount();

} // namespace Pelmora
