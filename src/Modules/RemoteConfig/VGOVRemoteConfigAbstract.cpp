/*
 * Fetches settings and A/B tests from the publisher's server and puts their values in force.
 * FetchData starts a task that sends the request, hands the answer to OnFetchedData and keeps
 * trying after a lost connection. merge combines the answer with the saved nodes, and putInForce
 * copies their values into the dictionary of VGRemoteConfigManager and their tests into the
 * session's list. ApplyCache does the same without a request. Success and failure both complete a
 * pending initialization, report the cohorts and call the callback.
 */
#include "Modules/RemoteConfig/VGOVRemoteConfigAbstract.h"

#include "Engine/Device.h"
#include "Engine/Log.h"
#include "Engine/Preferences.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Core/VGCore.h"
#include "Modules/RemoteConfig/VGRemoteConfig.h"
#include "Modules/RemoteConfig/VGRemoteConfigManager.h"
#include "Modules/Rest/VGAPIHelpers.h"
#include "Modules/Tools/CurrentPlatform.h"
#include "Modules/Tools/DateUtils.h"
#include "Modules/Tools/SimpleJsonHelpers.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Phone.h"
#include "Platform/Repeat.h"
#include "Platform/Services.h"

#include <QUuid>

namespace Vantigo::inline RemoteConfig {

using Pelmora::Platform::Answer;
using Pelmora::Platform::Failure;
using Pelmora::Platform::services;

namespace {

const QString EverJoinedIds = QStringLiteral("pp_vg_ab_test_ids");

QStringList everJoinedIds()
{
    // Skipping empty parts matters before the first test: splitting an empty text would otherwise
    // give a list with one empty id.
    return Preferences::instance().getText(EverJoinedIds).split(u',', Qt::SkipEmptyParts);
}

void rememberJoined(const QStringList &ids)
{
    if (ids.isEmpty())
        return;
    Preferences::instance().setText(EverJoinedIds, (everJoinedIds() + ids).join(u','));
    // Saved at once, because losing this list would let the player join a finished test again.
    Preferences::instance().saveNow();
}

// The device id sent to the publisher. Players who don't allow this get a new random id for each request.
QString senderId()
{
    return VGUserConsent::AllowsIds() ? device().uniqueId : QUuid::createUuid().toString(QUuid::Id128);
}

// A connection that has just come back often leads only to a gateway, which answers with 502 or the like.
bool isLost(const HttpAnswer &answer)
{
    // Status 0 and server errors are worth another try, while other errors are final: 503 is
    // repeated, 404 is not.
    return answer.status == 0 || answer.status >= 500;
}

} // namespace

VGModule *VGOVRemoteConfigAbstract::Parent() const
{
    return &VGRemoteConfigManager::Instance();
}

bool VGOVRemoteConfigAbstract::IsNewUser() const
{
    return VantigoSDK::CurrentSessionNumber() == 1;
}

QString VGOVRemoteConfigAbstract::RequestUrl() const
{
    const QString firstConnection = Preferences::instance().getText(QStringLiteral("dateFirstCo"), QStringLiteral(""));
    const DateTime date = DateUtils::ConvertInvariant(firstConnection).toUtc();
    // The first ten characters of the ISO text are the date, so the time of day isn't sent. The
    // conversion to UTC can move it to a neighbouring day.
    return QStringLiteral("%1/v1/abtests/%2?first_opened=%3")
        .arg(VGMainSettings::settings()->ApiAddress, services().phone->appId(), date.toIso().left(10));
}

void VGOVRemoteConfigAbstract::FetchData(const Callback &callback)
{
    // Ends an earlier fetch, including its repeated attempts, so that its late answer can't be
    // applied after the new one.
    m_fetch.stop();
    m_fetch = startTask(this, fetchFromServer(callback));
}

// Reports the first failure at once, because the game's start waits for it. A lost answer may follow later.
Task<> VGOVRemoteConfigAbstract::fetchFromServer(Callback callback)
{
    // The callback is taken by value, because this coroutine continues after the caller has
    // returned and a reference might no longer be valid.
    Answer<QString> answer = co_await request();
    if (!answer)
        fail(answer.failure.message, callback);
    // Only a lost connection is tried again; a refusal by the server is final. The callback can
    // therefore run twice, first with false and later with the result of the late answer.
    if (answer.failure.kind == Failure::Kind::Network)
        answer = co_await Pelmora::Platform::untilAnswered([this] { return request(); });
    if (answer)
        OnFetchedData(answer.value, callback);
}

Task<Answer<QString>> VGOVRemoteConfigAbstract::request() const
{
    // The request and its token use the same text, so they can't disagree about the address.
    const QString url = RequestUrl();
    HttpRequest request{.url = url, .headers = {}, .body = {}};
    request.headers = {
        {QStringLiteral("Content-Type"), QStringLiteral("application/json")},
        {QStringLiteral("User-Agent"), services().phone->device().model},
        {QStringLiteral("Authorization"),
         QStringLiteral("HMAC %1 %2").arg(VGAPIHelpers::GetBitString(), VGAPIHelpers::CreateToken(url))},
        {QStringLiteral("x-device-id"), senderId()},
        {QStringLiteral("x-app-build"), services().phone->appVersion()},
        {QStringLiteral("x-os-version"), CurrentPlatform::GetOsVersion()},
    };
    // Must come before sending, which moves the request away.
    PrintRequest(request);
    const HttpAnswer answer = co_await services().http->send(std::move(request));
    if (answer)
        co_return QString::fromUtf8(answer.body);
    co_return Failure{isLost(answer) ? Failure::Kind::Network : Failure::Kind::Service, answer.error};
}

void VGOVRemoteConfigAbstract::PrintRequest(const HttpRequest &request) const
{
    Log(QStringLiteral("Request sent : curl %1 %2").arg(request.url, VGAPIHelpers::DescribeHeaders(request)));
}

void VGOVRemoteConfigAbstract::fail(const QString &reason, const Callback &callback)
{
    Log(QStringLiteral("Fetch KO"));
    logWarning(reason);
    // A later fetch that fails must not turn a completed start into a failed one.
    if (!IsInitialized())
        InitializationComplete(false);
    // Also sent after a failure, because the tests from the cache still apply.
    SendCohortToAnalytics();
    if (callback)
        callback(false);
}

void VGOVRemoteConfigAbstract::OnFetchedData(const QString &answer, const Callback &callback)
{
    if (!merge(answer)) {
        fail(QStringLiteral("The publisher's answer is not readable"), callback);
        return;
    }
    Log(QStringLiteral("Fetch OK"));
    if (VGMainSettings::settings()->ApiKey.isEmpty())
        LogError(QStringLiteral("Orvane's API Key is missing in VGMainSettings."));
    for (const auto kind : {isConfig, isAbTest}) {
        for (const Node &node : m_response) {
            if (kind(node))
                Log(QString::fromUtf8(toJson(node)));
        }
    }
    if (!IsInitialized()) // otherwise this is a later fetch
        InitializationComplete(true);
    SendCohortToAnalytics();
    if (callback)
        callback(true);
}

// Both providers share the file, so read it again each time. A tester's choice isn't saved.
bool VGOVRemoteConfigAbstract::merge(const QString &answer)
{
    const std::optional<std::vector<Node>> nodes = parseNodes(answer);
    if (!nodes)
        return false;
    m_response = *nodes;
    if (std::ranges::none_of(m_response, isAbTest))
        Log(QStringLiteral("Response doesn't contain any A/B Test"));
    if (testersVariables()) {
        m_cache = chosenNodes(m_response);
        putInForce();
        return true;
    }

    m_cache = Cache::GetRoot();
    const MergeResult result =
        mergeNodes(m_cache, m_response, {.isNew = IsNewUser(), .everJoinedIds = everJoinedIds(), .now = localNow()});
    for (const QString &name : result.joinedNames)
        Log(QStringLiteral("Attribution changed with new A/B Test : ") + name);
    putInForce();
    if (!Cache::SaveCache(m_cache))
        return false;
    // The ids are remembered only once the nodes are saved. In the other order, a failed save
    // would bar the player from tests that are missing at the next start.
    rememberJoined(result.joinedIds);
    return true;
}

void VGOVRemoteConfigAbstract::ApplyCache()
{
    const std::optional<QString> chosen = testersVariables();
    // An unreadable choice gives an empty cache; it doesn't fall back to the saved nodes.
    m_cache = chosen ? chosenNodes(parseNodes(*chosen).value_or(std::vector<Node>())) : Cache::GetRoot();
    putInForce();
}

void VGOVRemoteConfigAbstract::putInForce()
{
    OrderedMap<QString, QVariant> &known = VGRemoteConfigManager::Instance().ValuesDictionary;
    for (const auto &[key, json] : valuesOf(m_cache)) {
        // Only values that already have an entry are accepted, so a default must be registered
        // before this runs. Other keys from the server are ignored.
        if (!known.contains(key))
            continue;
        known.insert(key, SimpleJsonHelpers::GetObjectFromJsonNode(json));
        Log(QStringLiteral("%1 = %2").arg(key, VGRemoteConfig::GetStringValue(key)));
    }

    const std::vector<VGABTest> tests = testsOf(m_cache);
    if (tests.empty())
        Log(QStringLiteral("No current A/B Test running."));
    for (const VGABTest &test : tests)
        SaveABTestForSession(test);
}

void VGOVRemoteConfigAbstract::SaveABTestForSession(const VGABTest &test)
{
    std::vector<VGABTest> &tests = VGRemoteConfig::CurrentABTests();
    // The first copy of a test stays, and nothing is removed here. A test applied from the cache
    // thus remains in the list even if the following fetch drops it.
    if (std::ranges::find(tests, test.Id, &VGABTest::Id) == tests.end())
        tests.push_back(test);
}

void VGOVRemoteConfigAbstract::SendCohortToAnalytics() const
{
    CustomFields cohorts;
    for (const std::vector<VGABTest> &tests :
         {VGRemoteConfig::CurrentABTests(), VGRemoteConfig::NetworkAttributedABTests()}) {
        // The current size numbers the fields across both lists: two current tests and one from a
        // network give cohort_0, cohort_1 and cohort_2. The value sent is the test's id.
        for (const VGABTest &test : tests)
            cohorts.insert(QStringLiteral("cohort_%1").arg(cohorts.size()), test.Id);
    }
    if (cohorts.isEmpty())
        Log(QStringLiteral("No A/B Test to send to analytics"));
    else
        VGAnalytics::NewDesignEvent(QStringLiteral("RemoteConfigCohort"), cohorts);
}

} // namespace Vantigo::inline RemoteConfig
