#pragma once

#include "Core/Popups/SimplePopup.h"

#include <QVariantList>

namespace Pelmora {

// The player's account: its linked providers, and signing out. Template "Accounts/SignInProviders".
class SignInProviders : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isSignedIn READ isSignedIn NOTIFY changed)
    Q_PROPERTY(bool canSave READ canSave NOTIFY changed)       // whether progress can be saved to the account now
    Q_PROPERTY(bool mustChoose READ mustChoose NOTIFY changed) // between two saves; nothing is saved before that
    Q_PROPERTY(bool isLinked READ isLinked NOTIFY changed)
    Q_PROPERTY(QString playerName READ playerName NOTIFY changed)
    Q_PROPERTY(QVariantList providers READ providers NOTIFY changed) // see loginButton()
    Q_PROPERTY(bool canSignOut READ canSignOut NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    Q_INVOKABLE void signIn(); // for players who aren't signed in
    Q_INVOKABLE void link(int provider);
    Q_INVOKABLE void signOut();

signals:
    void changed();

protected:
    void UpdatePopupContents() override;
    void started() override;

private:
    static bool isSignedIn();
    static bool canSave();
    static bool mustChoose();
    static bool isLinked();
    static QString playerName();
    static QVariantList providers();
    static bool canSignOut();
};

} // namespace Pelmora
