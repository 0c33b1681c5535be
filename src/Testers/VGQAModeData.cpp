/*
 * Keeps the tester's data on the phone, fetches the lists of variables, and decides whether
 * testers' mode applies. Mode and ads switch are preferences, the token is a secret of the
 * platform bridge, and the lists are JSON files in the data directory. Server answers are stored
 * whole; GetRCVariablesSetting() later returns the live list or picks from the full one by the
 * saved ids.
 */
#include "Testers/VGQAModeData.h"

#include "Engine/Files.h"
#include "Engine/Log.h"
#include "Engine/Preferences.h"
#include "Modules/Core/VGMainSettings.h"
#include "Modules/Rest/VGAPIHelpers.h"
#include "Modules/Tools/Conversions.h"
#include "Modules/Tools/SimpleJsonHelpers.h"
#include "Platform/AndroidBridge.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "Testers/VGQASharedVarManager.h"

#include <QFile>

namespace Vantigo {

using Pelmora::Platform::androidBridge;
using Pelmora::Platform::HttpAnswer;
using Pelmora::Platform::HttpRequest;
using Pelmora::Platform::services;

namespace {

// The first three name preferences, and Token also names the secret; the others are file names
// without their ending. Renaming one loses what phones have already stored under it.
const QString Token = QStringLiteral("vg_qa_token");
const QString Mode = QStringLiteral("vg_qa_mode");
const QString AdsEnabled = QStringLiteral("vg_qa_mode_ads_enabled");
const QString AllVariables = QStringLiteral("vg_qa_mode_remoteConfig");
const QString LiveVariables = QStringLiteral("vg_qa_mode_live_remoteConfig");
const QString EnabledIds = QStringLiteral("vg_qa_mode_enabled_ids_remoteConfig");
const QString OlderEnabledVariables = QStringLiteral("vg_qa_mode_enabled_remoteConfig");

QString pathOf(const QString &name)
{
    return QStringLiteral("%1/%2.json").arg(dataDirectory(), name);
}

QString load(const QString &name)
{
    // A missing file reads as an empty array, so callers parse an empty list and need no case of
    // their own for the first run.
    return QString::fromUtf8(readFile(pathOf(name)).value_or("[]"));
}

// Both lists come from the same address; only the x-qa-mode header tells them apart. The token is
// a copy because the coroutine goes on after its caller's expression has ended.
Task<HttpAnswer> get(QString token, bool qa)
{
    const QString url = VGQAModeWebClient::remoteConfigUrl();
    HttpRequest request;
    request.url = url;
    request.headers = {
        {QStringLiteral("Content-Type"), QStringLiteral("application/json")},
        {QStringLiteral("User-Agent"), services().phone->device().model},
        {QStringLiteral("Authorization"), QStringLiteral("HMAC %1 %2").arg(token, VGAPIHelpers::CreateToken(url))},
        {QStringLiteral("x-device-id"), token},
        {QStringLiteral("x-app-build"), services().phone->appVersion()},
        {QStringLiteral("x-qa-mode"), qa ? QStringLiteral("1") : QStringLiteral("0")},
    };
    const HttpAnswer answer = co_await services().http->send(request);
    // The failure is logged here and still returned, so the caller can show it.
    if (!answer)
        logError(QStringLiteral("[QA mode] ") + answer.error);
    co_return answer;
}

} // namespace

QString memberOf(const RawJson &variable, const char *name)
{
    for (const auto &[key, value] : SimpleJsonHelpers::MembersOf(variable)) {
        // A JSON null counts as no member. With "cohort_name": null the result is empty, and
        // toVariable falls back to the name.
        if (key == QLatin1String(name))
            return value.text == "null" ? QString() : SimpleJsonHelpers::TextOf(value);
    }
    return {};
}

// --- On the phone ---

QString VGQAModePersistenceClient::GetApiToken()
{
    // A token from the companion app wins over a stored one, and it is not saved here.
    const QString fromCompanion = VGQASharedVarManager::GetString(QStringLiteral("api_token"), {});
    if (!fromCompanion.isEmpty())
        return fromCompanion;
    Preferences &preferences = Preferences::instance();
    if (const QString inTheClear = preferences.getText(Token); !inTheClear.isEmpty()) { // saved by an earlier version
        // Stored as a secret before the plain copy is removed, so stopping in between does not
        // lose the token. The return below then reads it from its new place.
        SaveApiToken(inTheClear);
        preferences.remove(Token);
    }
    return androidBridge().secret(Token);
}

void VGQAModePersistenceClient::SaveApiToken(const QString &token)
{
    androidBridge().setSecret(Token, token);
}

VGQAMode VGQAModePersistenceClient::GetQAMode()
{
    const QString mode = Preferences::instance().getText(Mode);
    // Missing or unfamiliar text gives unknown, which means that the tester has yet to choose.
    return mode == u"auto" ? VGQAMode::automatic : mode == u"manual" ? VGQAMode::manual : VGQAMode::unknown;
}

void VGQAModePersistenceClient::SaveQAMode(VGQAMode mode)
{
    Preferences &preferences = Preferences::instance();
    // Unknown is stored as the absence of the key, which GetQAMode() reads back as unknown.
    if (mode == VGQAMode::unknown)
        preferences.remove(Mode);
    else
        preferences.setText(Mode, mode == VGQAMode::automatic ? QStringLiteral("auto") : QStringLiteral("manual"));
    preferences.saveNow(); // the tester closes the game next
}

bool VGQAModePersistenceClient::GetAdsEnabled()
{
    // Ads are on until the tester switches them off.
    return Preferences::instance().getInt(AdsEnabled, 1) > 0;
}

void VGQAModePersistenceClient::SaveAdsEnabled(bool enabled)
{
    Preferences::instance().setInt(AdsEnabled, enabled);
}

QString VGQAModePersistenceClient::GetAllVariables()
{
    return load(AllVariables);
}

void VGQAModePersistenceClient::SaveAllVariables(const QString &json)
{
    writeFile(pathOf(AllVariables), json.toUtf8());
}

QString VGQAModePersistenceClient::GetLiveVariables()
{
    return load(LiveVariables);
}

void VGQAModePersistenceClient::SaveLiveVariables(const QString &json)
{
    writeFile(pathOf(LiveVariables), json.toUtf8());
}

QStringList VGQAModePersistenceClient::GetEnabledVariableIds()
{
    // Text that does not parse as a list counts as no ids.
    return parseJson<QStringList>(load(EnabledIds).toUtf8()).value_or(QStringList());
}

bool VGQAModePersistenceClient::SaveEnabledVariableIds(const QStringList &ids)
{
    // Submit() relies on this result: on false it leaves the mode alone.
    return writeFile(pathOf(EnabledIds), toJson(ids));
}

void VGQAModePersistenceClient::DeleteDeprecatedData()
{
    QFile::remove(pathOf(OlderEnabledVariables));
}

// --- On the server ---

QString VGQAModeWebClient::remoteConfigUrl()
{
    return QStringLiteral("%1/v1/abtests/%2/").arg(VGMainSettings::settings()->ApiAddress, services().phone->appId());
}

Task<HttpAnswer> VGQAModeWebClient::FetchAllVariables(QString token)
{
    return get(token, true);
}

Task<HttpAnswer> VGQAModeWebClient::FetchLiveVariables(QString token)
{
    return get(token, false);
}

// --- The mode ---

bool shouldStartQAMode()
{
    // In the editor a setting decides alone, without the companion app.
    if (CurrentPlatform::Is(Platform::Editor))
        return VGMainSettings::settings()->QaModeInEditor;
    const QString companion =
        CurrentPlatform::Is(Platform::IOS) ? QStringLiteral("vgqaapp") : QStringLiteral("com.vantigo.qa");
    const bool isInstalled = androidBridge().isAppInstalled(companion);
    logInfo(QStringLiteral("[DebugMode] App is installed: ") + toText(isInstalled));
    // Both are needed: the app is on the phone, and it has switched the mode on. A missing flag
    // counts as off.
    return isInstalled && VGQASharedVarManager::GetBool(QStringLiteral("is_qa_mode_active"), false);
}

bool isInQAMode()
{
    // Stricter than shouldStartQAMode(): the console may already be open for the first choice
    // while this is still false.
    return shouldStartQAMode() && VGQAModePersistenceClient::GetQAMode() != VGQAMode::unknown;
}

QString GetRCVariablesSetting()
{
    // Unknown is treated like automatic here and gives the live list.
    if (VGQAModePersistenceClient::GetQAMode() != VGQAMode::manual)
        return VGQAModePersistenceClient::GetLiveVariables();
    const QStringList ids = VGQAModePersistenceClient::GetEnabledVariableIds();
    QList<RawJson> enabled;
    for (const auto &[name, variable] :
         SimpleJsonHelpers::MembersOf({VGQAModePersistenceClient::GetAllVariables().toUtf8()})) {
        // The result follows the order of the full list, not of the ids: ids c, b and variables a,
        // b, c give b, c. An id without a variable adds nothing.
        if (ids.contains(memberOf(variable, "id")))
            enabled.append(variable);
    }
    return QString::fromUtf8(toJson(enabled));
}

} // namespace Vantigo
