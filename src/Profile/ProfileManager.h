#pragma once

#include "Core/Popups/SimplePopup.h"
#include "Engine/Service.h"
#include "Engine/Task.h"

#include <QObject>
#include <QPointer>

namespace Pelmora {

// The name by which other players know this one. It belongs to the account in the cloud.
class ProfileManager : public QObject, public Service<ProfileManager>
{
    Q_OBJECT

public:
    void OpenChangeNamePopup();
    void TryUpdatePlayerName(const QString &newName); // and tells the boards

    Task<QString> GetPlayerName();                   // empty when the account can't be reached
    Task<QString> UpdatePlayerName(QString newName); // as the account has taken it, or empty

private:
    Task<> askForName();
    Task<> rename(QString newName);
};

// Asks for another name. Template "Profile/ChangeNamePopup".
class ProfileChangeName : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString currentName MEMBER m_currentName NOTIFY opened)
    Q_PROPERTY(QString errorMessage MEMBER m_errorMessage NOTIFY checked) // the key of its text
    Q_PROPERTY(bool canSave MEMBER m_canSave NOTIFY checked)

public:
    using SimplePopup::SimplePopup;

    void Open(const QString &currentName);
    Q_INVOKABLE void CheckValidity(const QString &name); // at every change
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
