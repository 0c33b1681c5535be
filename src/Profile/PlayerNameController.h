#pragma once

#include "Core/Popups/SimplePopup.h"

namespace Pelmora {

// Changes the name on the player's profile: free at first, for gems later. Template "Profile/NamePopup".
class PlayerNameController : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString playerName READ playerName NOTIFY opened)
    Q_PROPERTY(int price READ price NOTIFY opened) // 0: free

public:
    using SimplePopup::SimplePopup;

    Q_INVOKABLE void OpenNamingPopup();
    // As the account saves it: phone keyboards add a space after each word.
    Q_INVOKABLE QString cleaned(const QString &name) const { return name.simplified(); }
    Q_INVOKABLE QString refusalOf(const QString &name) const; // a text key; empty for a valid name
    Q_INVOKABLE void OnUpdatedName(const QString &name);

signals:
    void opened();
    void renamed();

protected:
    void UpdatePopupContents() override { emit opened(); }

private:
    static QString playerName();
    static int price();
};

} // namespace Pelmora
