#pragma once

#include "Engine/Task.h"
#include "Modules/Base/VGSingleton.h"

#include <QObject>

namespace Vantigo::inline Tools {

// Knows whether there is a way to the internet. If the publisher wants it so, it looks again and again, and covers the
// game as long as there is none. How that looks is the game's: ShowPopup and HidePopup open and close it.
class VGNoInternetPopup : public QObject, public VGSingleton<VGNoInternetPopup>
{
public:
    VGNoInternetPopup();

    std::function<void()> ShowPopup;
    std::function<void()> HidePopup;

    bool HasInternetConnection() const { return m_hasConnection; } // as of the last look
    void CheckConnection();
    void CheckConnectionManually(); // the player wants to know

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
