#pragma once

#include "Engine/StoppedTime.h"
#include "Engine/View.h"
#include "Testers/VGQAManualConfigController.h"
#include "Testers/VGQAPopups.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Vantigo {

// The tester's switch for ads.
class VGQAModeAdsToggle
{
public:
    static bool GetState();
    static void SetState(bool isOn);
    static void Apply(); // passes it on to the modules
};

// A screen of the console, which shows the popups that it asks for.
class VGQAScreenAbstract : public Engine::View
{
    Q_OBJECT
    QML_ANONYMOUS

signals:
    void RequestUpdateLoadingPopup(bool visible, const QString &message);
    void RequestShowErrorPopup(const QString &message, const QString &ctaText, const std::function<void()> &ctaAction);

protected:
    void SetLoadingPopup(bool visible, const QString &message) { emit RequestUpdateLoadingPopup(visible, message); }
    void ShowErrorPopup(const QString &message, const QString &ctaText, const std::function<void()> &ctaAction)
    {
        emit RequestShowErrorPopup(message, ctaText, ctaAction);
    }
};

// Asks for the tester's token, and uses it to fetch the variables to choose from.
class VGQAPasskeyScreen : public VGQAScreenAbstract
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString token READ token WRITE setToken NOTIFY changed)
    Q_PROPERTY(QString error READ error NOTIFY changed)

public:
    QString token() const { return m_token; }
    void setToken(const QString &token); // also clears the error
    QString error() const { return m_error; }
    Q_INVOKABLE void VerifyPassphrase();

signals:
    void changed();
    void verified();

protected:
    void created() override;
    void started() override;

private:
    Task<> verify(QString token);
    void tell(const QString &error);

    QString m_token;
    QString m_error;
    TaskHandle m_check;
};

// The list of configurations and A/B tests with their switches. A choice takes effect at the next start.
class VGQAManualConfigScreen : public VGQAScreenAbstract
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList groups READ groups NOTIFY loaded) // {title, isTest, variables: [{id, title, ...}]}
    Q_PROPERTY(QStringList selected READ selected NOTIFY changed)
    Q_PROPERTY(bool isLive READ isLive NOTIFY changed)
    Q_PROPERTY(bool isSubmitted READ isSubmitted NOTIFY changed)
    Q_PROPERTY(bool canCancel READ canCancel NOTIFY changed)
    Q_PROPERTY(bool adsOn READ adsOn WRITE setAdsOn NOTIFY changed)
    Q_PROPERTY(double bannerHeight READ bannerHeight NOTIFY changed) // canvas units that a banner may cover

public:
    Q_INVOKABLE void toggleCohort(const QString &id, bool isOn);
    Q_INVOKABLE void toggleConfig(const QString &id, bool isOn);
    Q_INVOKABLE void clearAll();
    Q_INVOKABLE void chooseLive();
    Q_INVOKABLE void submit();

signals:
    void loaded();
    void changed();

protected:
    void enabled() override;

private:
    void selectionChanged();
    QVariantList groups() const;
    QStringList selected() const { return m_controller.EnabledVariableIds(); }
    bool isLive() const { return m_controller.IsLiveMode; }
    bool isSubmitted() const { return m_isSubmitted; }
    static bool canCancel();
    static bool adsOn() { return VGQAModeAdsToggle::GetState(); }
    void setAdsOn(bool isOn);
    static double bannerHeight();

    VGQAManualConfigController m_controller;
    bool m_isSubmitted = false;
};

// The testers' console. It starts the modules in place of the game's first frame, once a token is accepted and a choice
// of variables is saved. Then a small menu stays over the game. Template "Testers/QAConsole".
class VGQAModeConsole : public Engine::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Screen screen READ screen NOTIFY changed)
    Q_PROPERTY(bool isPaused READ isPaused NOTIFY changed)
    Q_PROPERTY(bool adsOn READ adsOn NOTIFY changed)

public:
    enum Screen { Nothing, Passkey, ManualConfig };
    Q_ENUM(Screen)

    Screen screen() const { return m_screen; }
    bool isPaused() const { return m_isPaused; }
    static bool adsOn() { return VGQAModeAdsToggle::GetState(); }
    Q_INVOKABLE static bool hasCustomMenu(); // the game's own, which exists once the game has started

    Q_INVOKABLE bool passkeyVerified(); // returns whether the modules start now
    Q_INVOKABLE void configCancelled();
    Q_INVOKABLE void returnHome();
    Q_INVOKABLE void togglePause();
    Q_INVOKABLE void toggleAds();
    Q_INVOKABLE void toggleCustomMenu();
    Q_INVOKABLE void ToggleDebugMenu();
    Q_INVOKABLE void ToggleLogsUI();

    void ShowErrorPopup(const QString &message, const QString &ctaText, const std::function<void()> &ctaAction);

signals:
    void changed();

protected:
    void created() override;

private:
    void SetVisibleScreen(Screen screen);
    void stopTime();
    void OnRequestLoadingScreen(bool visible, const QString &message);

    QPointer<Popup> m_debugMenu;
    QPointer<Popup> m_logWindow;
    QPointer<VGQALoadingPopup> m_loadingPopup;
    QPointer<VGQAErrorPopup> m_errorPopup;
    Screen m_screen = Nothing;
    bool m_isPaused = false;
    std::optional<StoppedTime> m_stoppedTime;
};

// Makes the modules use the console if the companion app asks for it. Call it before they are created.
void prepareTestersConsole();

} // namespace Vantigo
