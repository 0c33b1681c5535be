/*
 * Exposes the player's settings to QML as properties that are read from their owners on demand,
 * with invokable actions for what needs a page or popup of its own.
 */
#pragma once

#include "Core/Popups/SimplePopup.h"

namespace Pelmora {

// Template "MainMenu/SettingsPopup".
class SettingsPopup : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool asksConsent READ asksConsent NOTIFY changed)
    Q_PROPERTY(bool haptics READ haptics WRITE setHaptics NOTIFY changed)
    Q_PROPERTY(bool sounds READ sounds WRITE setSounds NOTIFY changed)
    Q_PROPERTY(QString languageName READ languageName NOTIFY changed)
    Q_PROPERTY(bool suggestsLinking READ suggestsLinking NOTIFY changed) // the player's account
    Q_PROPERTY(QString version READ version CONSTANT)

public:
    using SimplePopup::SimplePopup;

    Q_INVOKABLE void chooseLanguage();
    Q_INVOKABLE void showAccount();
    Q_INVOKABLE void askConsent();
    Q_INVOKABLE void rate();

signals:
    // Shared by all properties except the constant `version`, so one emission makes QML read every
    // one of them again.
    void changed();

protected:
    // Picks up values that were changed elsewhere.
    void UpdatePopupContents() override { emit changed(); }

private:
    // The getters can be static because the popup stores nothing; the setters need the object to
    // emit `changed`.
    static bool asksConsent();
    static bool haptics();
    void setHaptics(bool on);
    static bool sounds();
    void setSounds(bool on);
    static QString languageName();
    static bool suggestsLinking();
    static QString version();
};

} // namespace Pelmora
