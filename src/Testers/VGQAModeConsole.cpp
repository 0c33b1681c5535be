#include "Testers/VGQAModeConsole.h"

#include "Engine/Stage.h"
#include "Modules/Core/VGCore.h"
#include "Modules/Tools/DeviceInfo.h"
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
    if (!m_token.isEmpty())
        VerifyPassphrase();
}

void VGQAPasskeyScreen::setToken(const QString &token)
{
    if (token == m_token)
        return;
    m_token = token;
    m_error.clear();
    emit changed();
}

void VGQAPasskeyScreen::VerifyPassphrase()
{
    if (m_loading.isEmpty() && !m_token.isEmpty())
        startTask(this, verify(m_token));
}

void VGQAPasskeyScreen::tell(const QString &loading, const QString &error)
{
    m_loading = loading;
    m_error = error;
    emit changed();
}

Task<> VGQAPasskeyScreen::verify(QString token)
{
    tell(QStringLiteral("Verifying api token..."));
    const auto all = co_await VGQAModeWebClient::FetchAllVariables(token);
    if (!all) {
        tell({}, all.error);
        co_return;
    }
    Client::SaveApiToken(token);
    Client::SaveAllVariables(QString::fromUtf8(all.body));
    tell(QStringLiteral("Fetching configs..."));
    const auto live = co_await VGQAModeWebClient::FetchLiveVariables(token);
    if (live)
        Client::SaveLiveVariables(QString::fromUtf8(live.body));
    tell({}, live.error);
    if (live)
        emit verified();
}

// --- The choice ---

static void addGroups(QVariantList &list, const VGQAManualConfigController::Groups &groups, bool isTest)
{
    for (const auto &[title, variables] : groups) {
        QVariantList rows;
        for (const VGQAVariable &variable : variables) {
            QStringList params;
            for (const auto &[name, value] : variable.params)
                params.append(name + QStringLiteral(" = ") + value);
            rows.append(QVariantMap{
                {"id", variable.id},
                {"title", variable.title},
                {"device", variable.deviceId.isEmpty() ? QString() : QStringLiteral("Device ID: ") + variable.deviceId},
                {"running", variable.isRunning},
                {"params", params.join(u'\n')}});
        }
        list.append(QVariantMap{{"title", title}, {"isTest", isTest}, {"variables", rows}});
    }
}

void VGQAManualConfigScreen::enabled()
{
    m_controller.LoadCachedRemoteVariables();
    m_isSubmitted = false;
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
}

// Behind the first choice there is no game yet: the modules start with the next run.
bool VGQAManualConfigScreen::canCancel()
{
    return VGCore::Instance().Status() != InitializationStatus::NOT_INITIALIZED;
}

double VGQAManualConfigScreen::bannerHeight()
{
    const Pelmora::Platform::DeviceFacts device = Pelmora::Platform::services().phone->device();
    if (!adsOn() || device.screenWidth <= 0)
        return 0;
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
    SetVisibleScreen(Passkey);
}

// The game stands still behind a screen, and while the tester has paused it.
void VGQAModeConsole::stopTime()
{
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
    if (Client::GetQAMode() == VGQAMode::unknown) {
        SetVisibleScreen(ManualConfig);
        return false;
    }
    VGCore::Instance().Initialize();
    SetVisibleScreen(Nothing);
    VGQAModeAdsToggle::Apply();
    return true;
}

void VGQAModeConsole::configCancelled()
{
    SetVisibleScreen(Nothing);
}

void VGQAModeConsole::returnHome()
{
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
    screens.qaVariables = []() -> std::optional<QString> {
        return isInQAMode() ? std::optional(GetRCVariablesSetting()) : std::nullopt;
    };
}

} // namespace Vantigo
