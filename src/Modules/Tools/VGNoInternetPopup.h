#pragma once

#include "Engine/Task.h"
#include "Modules/Base/VGSingleton.h"

#include <QObject>

namespace Vantigo::inline Tools {

// Checks the internet connection. If the publisher enables this, it keeps checking, and covers the game with a popup
// while offline. The game sets ShowPopup and HidePopup to show its own popup.
class VGNoInternetPopup : public QObject, public VGSingleton<VGNoInternetPopup>
{
public:
    VGNoInternetPopup();

    std::function<void()> ShowPopup;
    std::function<void()> HidePopup;

    bool HasInternetConnection() const { return m_hasConnection; } // result of the last check
    void CheckConnection();
    void CheckConnectionManually(); // the player has pressed the popup's button

private:
    void UpdateRemoteConfigValues();
    Task<> check();
    Task<> checkRegularly();
    void Show();
    void Hide();

    TaskHandle m_regularChecks;
    double m_delayWhenConnected = 60; // seconds
    double m_delayWhenNotConnected = 30;
    bool m_isActivated = false;
    bool m_hasConnection;
    bool m_isShown = false;
    bool m_wasButtonClicked = false;
};

} // namespace Vantigo::inline Tools
