#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QObject>
#include <QPointer>

#include <optional>

namespace Pelmora {

// The player's name, which is the same on the profile and on all leaderboards. It changes here at once, and is sent to
// the account in the cloud as soon as that can be reached. If the account refuses it, the old name comes back, and so
// does what the player paid.
class ProfileManager : public QObject, public Service<ProfileManager>
{
    Q_OBJECT

public:
    ProfileManager();

    void OpenChangeNamePopup();
    // `paidGems` is what a change on the profile has cost. Changes on the leaderboards are free and aren't counted.
    void TryUpdatePlayerName(const QString &newName, std::optional<int> paidGems = {});

private:
    Task<QString> GetPlayerName(); // empty when there is none yet and the account can't be reached
    Task<> askForName();
    void tellAccount();
    Task<> tellUntilTaken();

    TaskHandle m_telling;
};

// Asks for another name. Template "Profile/ChangeNamePopup".
class ProfileChangeName : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString currentName MEMBER m_currentName NOTIFY opened)
    Q_PROPERTY(QString errorMessage MEMBER m_errorMessage NOTIFY checked) // text key
    Q_PROPERTY(bool canSave MEMBER m_canSave NOTIFY checked)

public:
    using SimplePopup::SimplePopup;

    void Open(const QString &currentName);
    Q_INVOKABLE void CheckValidity(const QString &name); // call it at every change
    Q_INVOKABLE void Save(const QString &name);

signals:
    void opened();
    void checked();

private:
    QString m_currentName;
    QString m_errorMessage;
    bool m_canSave = false;
};

} // namespace Pelmora
