/*
 * Runs the testers' console from the token to the game. The passkey screen fetches and saves the
 * variables, then reports verified; passkeyVerified() either starts the modules or, if no mode is
 * saved yet, shows the screen for choosing. That screen edits its own controller and stores the
 * result on submit. Screens reach the shared loading and error popups through signals that the
 * console connects in created(). Each change of screen or pause also decides whether time is
 * stopped.
 */
#include "Testers/VGQAModeConsole.h"

#include "Engine/Stage.h"
#include "Modules/Core/VGCore.h"
#include "Modules/Tools/DeviceInfo.h"
#include "Modules/Tools/UI/PopupManager.h"
#include "Platform/Services.h"
#include "Testers/VGDebugConsole.h"
#include "Testers/VGQAModeData.h"

namespace Vantigo {

using Client = VGQAModePersistenceClient;

// --- Ads ---

bool VGQAModeAdsToggle::GetState()
{
    return Client::GetAdsEnabled();
}

void VGQAModeAdsToggle::SetState(bool isOn)
{
    Client::SaveAdsEnabled(isOn);
    Apply();
}

// Reads the saved switch, so it serves both a change by the tester and the start, when
// passkeyVerified() calls it after the modules are initialized.
void VGQAModeAdsToggle::Apply()
{
    if (GetState())
        VGCore::Instance().RestoreAds();
    else
        VGCore::Instance().RemoveAds({});
}

// --- The token ---

void VGQAPasskeyScreen::created()
{
    m_token = Client::GetApiToken();
    emit changed();
}

void VGQAPasskeyScreen::started()
{
    // A token that created() found is checked without a tap; otherwise the screen waits for input.
    if (!m_token.isEmpty())
        VerifyPassphrase();
}

void VGQAPasskeyScreen::setToken(const QString &token)
{
    // Setting the same token again leaves its error on the screen and emits nothing.
    if (token == m_token)
        return;
    m_token = token;
    m_error.clear();
    emit changed();
}

void VGQAPasskeyScreen::VerifyPassphrase()
{
    // A second tap during a check is ignored, so two checks cannot compete for the loading popup
    // and the error.
    if (!m_check.isRunning() && !m_token.isEmpty())
        m_check = startTask(this, verify(m_token));
}

void VGQAPasskeyScreen::tell(const QString &error)
{
    m_error = error;
    emit changed();
}

// The token is taken by value because the task outlives the call, and the tester may edit m_token
// while it waits. The token that was checked is the one saved.
Task<> VGQAPasskeyScreen::verify(QString token)
{
    tell({});
    SetLoadingPopup(true, QStringLiteral("Verifying api token..."));
    // This request doubles as the test of the token: nothing is saved unless it succeeds.
    const auto all = co_await VGQAModeWebClient::FetchAllVariables(token);
    if (!all) {
        SetLoadingPopup(false, QStringLiteral("Loading..."));
        tell(all.error);
        co_return;
    }
    Client::SaveApiToken(token);
    Client::SaveAllVariables(QString::fromUtf8(all.body));
    SetLoadingPopup(true, QStringLiteral("Fetching configs..."));
    const auto live = co_await VGQAModeWebClient::FetchLiveVariables(token);
    // If only this second request fails, the token and the full list stay saved, but the error is
    // shown and verified is not emitted. A new try repeats both requests.
    if (live)
        Client::SaveLiveVariables(QString::fromUtf8(live.body));
    SetLoadingPopup(false, QStringLiteral("Loading..."));
    tell(live.error);
    if (live)
        emit verified();
}

// --- The choice ---

static void addGroups(QVariantList &list, const VGQAManualConfigController::Groups &groups, bool isTest)
{
    // Structs and pairs become maps and lists, which QML can read. The keys used here are the
    // names that the template binds to, so change both together.
    for (const auto &[title, variables] : groups) {
        QVariantList rows;
        for (const VGQAVariable &variable : variables) {
            QVariantList params;
            for (const auto &[name, value] : variable.params)
                params.append(QVariantMap{{"name", name}, {"value", value}});
            rows.append(QVariantMap{
                {"id", variable.id},
                {"title", variable.title},
                {"device", variable.deviceId.isEmpty() ? QString() : QStringLiteral("Device ID: ") + variable.deviceId},
                {"running", variable.isRunning},
                {"params", params}});
        }
        list.append(QVariantMap{{"title", title}, {"isTest", isTest}, {"variables", rows}});
    }
}

void VGQAManualConfigScreen::enabled()
{
    // Loading each time the screen is shown drops switches that were changed but not submitted.
    m_controller.LoadCachedRemoteVariables();
    m_isSubmitted = false;
    // The groups are announced by loaded alone, so a toggle, which emits changed, does not make
    // QML rebuild the whole list.
    emit loaded();
    emit changed();
}

QVariantList VGQAManualConfigScreen::groups() const
{
    QVariantList list;
    addGroups(list, m_controller.GroupedConfigs, false);
    addGroups(list, m_controller.ABTests, true);
    return list;
}

void VGQAManualConfigScreen::selectionChanged()
{
    // The stored choice no longer matches the switches, so the mark for a submitted choice goes
    // away until the next submit.
    m_isSubmitted = false;
    emit changed();
}

void VGQAManualConfigScreen::toggleCohort(const QString &id, bool isOn)
{
    m_controller.OnCohortToggleChanged(id, isOn);
    selectionChanged();
}

void VGQAManualConfigScreen::toggleConfig(const QString &id, bool isOn)
{
    m_controller.OnConfigToggleChanged(id, isOn);
    selectionChanged();
}

void VGQAManualConfigScreen::clearAll()
{
    m_controller.ClearSelection();
    selectionChanged();
}

void VGQAManualConfigScreen::chooseLive()
{
    m_controller.SetToLiveVariables();
    selectionChanged();
}

void VGQAManualConfigScreen::submit()
{
    m_isSubmitted = m_controller.Submit();
    emit changed();
    if (!m_isSubmitted)
        ShowErrorPopup(QStringLiteral("Your choice cannot be stored. Is the phone full?"), QStringLiteral("OK"), {});
}

// When the first choice is made, there is no game to return to: the modules start with the next run.
bool VGQAManualConfigScreen::canCancel()
{
    return VGCore::Instance().Status() != InitializationStatus::NOT_INITIALIZED;
}

double VGQAManualConfigScreen::bannerHeight()
{
    const Pelmora::Platform::DeviceFacts device = Pelmora::Platform::services().phone->device();
    // Without a known screen width the division below has no meaning.
    if (!adsOn() || device.screenWidth <= 0)
        return 0;
    // A banner is 50 units of 1/160 inch high, or 90 on a tablet. At 320 dots per inch a phone
    // gives 320 / 160 * 50 = 100 pixels; on a screen 1000 pixels wide that is a tenth of
    // Stage::Width.
    const double pixels = device.dotsPerInch / 160 * (DeviceInfo::IsTablet() ? 90 : 50);
    return pixels * Stage::Width / device.screenWidth;
}

void VGQAManualConfigScreen::setAdsOn(bool isOn)
{
    VGQAModeAdsToggle::SetState(isOn);
    emit changed();
}

// --- The console ---

void VGQAModeConsole::created()
{
    m_debugMenu = PopupManager::RegisterPopup(QStringLiteral("Testers/DebugOverlay"));
    m_logWindow = PopupManager::RegisterPopup(QStringLiteral("Testers/LogWindow"));
    // The cast gives null if the template has another type, so the pointers are tested before each
    // use.
    m_loadingPopup =
        qobject_cast<VGQALoadingPopup *>(PopupManager::RegisterPopup(QStringLiteral("Testers/QALoadingPopup")));
    m_errorPopup = qobject_cast<VGQAErrorPopup *>(PopupManager::RegisterPopup(QStringLiteral("Testers/QAErrorPopup")));
    PopupManager::RegisterPopup(QStringLiteral("Testers/MediationDebugger"));
    // Reaches only screens that exist below the console by now. One created later would have to be
    // connected separately.
    for (const VGQAScreenAbstract *screen : findChildren<VGQAScreenAbstract *>()) {
        connect(screen, &VGQAScreenAbstract::RequestUpdateLoadingPopup, this, &VGQAModeConsole::OnRequestLoadingScreen);
        connect(screen, &VGQAScreenAbstract::RequestShowErrorPopup, this, &VGQAModeConsole::ShowErrorPopup);
    }
    SetVisibleScreen(Passkey);
}

void VGQAModeConsole::OnRequestLoadingScreen(bool visible, const QString &message)
{
    if (m_loadingPopup)
        m_loadingPopup->Update(visible, message);
}

void VGQAModeConsole::ShowErrorPopup(const QString &message, const QString &ctaText,
                                     const std::function<void()> &ctaAction)
{
    if (m_errorPopup)
        m_errorPopup->Open(message, ctaText, ctaAction);
}

// Does nothing when the popup is null, be it never registered or already destroyed.
static void toggle(Popup *popup)
{
    if (popup && popup->isActive())
        popup->Hide();
    else if (popup)
        PopupManager::Show(popup->PopupId());
}

void VGQAModeConsole::ToggleDebugMenu()
{
    toggle(m_debugMenu);
}

void VGQAModeConsole::ToggleLogsUI()
{
    toggle(m_logWindow);
}

// The game is stopped behind a screen, and while the tester has paused it.
void VGQAModeConsole::stopTime()
{
    // One object serves both reasons: resuming behind a screen, or closing a screen while paused,
    // leaves it in place. It is created only when absent, as emplace on a filled optional would
    // destroy and rebuild it.
    if (m_screen == Nothing && !m_isPaused)
        m_stoppedTime.reset();
    else if (!m_stoppedTime)
        m_stoppedTime.emplace();
}

void VGQAModeConsole::SetVisibleScreen(Screen screen)
{
    m_screen = screen;
    stopTime();
    emit changed();
}

bool VGQAModeConsole::passkeyVerified()
{
    // No choice has been saved yet, so the modules stay off and the tester has to choose first.
    if (Client::GetQAMode() == VGQAMode::unknown) {
        SetVisibleScreen(ManualConfig);
        return false;
    }
    // The modules must be started before Apply() passes the ads switch to them.
    VGCore::Instance().Initialize();
    SetVisibleScreen(Nothing);
    VGQAModeAdsToggle::Apply();
    return true;
}

void VGQAModeConsole::configCancelled()
{
    SetVisibleScreen(Nothing);
}

// Opens the choice again over a started game, whose time then stops until configCancelled().
void VGQAModeConsole::returnHome()
{
    for (Popup *window : {m_debugMenu, m_logWindow}) {
        if (window && window->isActive())
            window->Hide();
    }
    SetVisibleScreen(ManualConfig);
}

void VGQAModeConsole::togglePause()
{
    m_isPaused = !m_isPaused;
    stopTime();
    emit changed();
}

void VGQAModeConsole::toggleAds()
{
    VGQAModeAdsToggle::SetState(!adsOn());
    emit changed();
}

bool VGQAModeConsole::hasCustomMenu()
{
    return VGCore::Instance().HasCustomQaModeMenu();
}

void VGQAModeConsole::toggleCustomMenu()
{
    VGCore::Instance().ToggleCustomQaModeMenu();
}

void prepareTestersConsole()
{
    VGDebugConsole::Instance().Init();
    VGCoreScreens &screens = coreScreens();
    screens.shouldStartQAMode = shouldStartQAMode;
    screens.createQAConsole = [] {
        createItem(QStringLiteral("Testers/QAConsole"), Stage::instance().layer(Stage::Layer::Toasts));
    };
    // Evaluated at each call, so it reads the choice as saved at that moment. Without a saved mode
    // it gives nothing, and the publisher's answer is not replaced.
    screens.qaVariables = []() -> std::optional<QString> {
        return isInQAMode() ? std::optional(GetRCVariablesSetting()) : std::nullopt;
    };
}

} // namespace Vantigo
