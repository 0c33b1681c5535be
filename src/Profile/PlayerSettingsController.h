#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// The settings on the player's profile. Template "Profile/SettingsPage".
class PlayerSettingsController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString playerId READ playerId NOTIFY changed)
    Q_PROPERTY(QString version READ version CONSTANT)
    Q_PROPERTY(QString languageName READ languageName NOTIFY changed)
    Q_PROPERTY(bool haptics READ haptics WRITE setHaptics NOTIFY changed)
    Q_PROPERTY(QVariantList offered READ offered NOTIFY changed) // for LoginButton: providers that aren't linked yet
    Q_PROPERTY(QVariantList linked READ linked NOTIFY changed)   // {id, name} of the linked providers
    Q_PROPERTY(bool canRestore READ canRestore CONSTANT)         // only one of the stores requires a button

public:
    using View::View;

    Q_INVOKABLE void SelectLanguage();
    Q_INVOKABLE void SaveProgress(); // opens the account
    Q_INVOKABLE void LinkWithProvider(int provider);
    Q_INVOKABLE void LogOutWithProvider(int provider);
    Q_INVOKABLE void OpenFAQ();
    Q_INVOKABLE void OpenFacebook();
    Q_INVOKABLE void OpenPrivacyPolicy();
    Q_INVOKABLE void RestorePurchases();

signals:
    void changed();

protected:
    void enabled() override;

private:
    static QString playerId();
    static QString version();
    static QString languageName();
    static bool haptics();
    void setHaptics(bool on);
    static bool canRestore();
    static QVariantList offered();
    static QVariantList linked();
};

} // namespace Pelmora
