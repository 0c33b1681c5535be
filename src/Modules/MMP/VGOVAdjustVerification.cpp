/*
 * Posts a signed record of an attribution event, with the player's playtime and revenue, to the
 * configured API address. SendEvent asks for the device's id and fills a Post when it arrives,
 * then starts send as a task. That task checks consent, signs and logs the request, waits for the
 * answer, tells the caller and finally records the outcome in analytics.
 */
#include "Modules/MMP/VGOVAdjustVerification.h"

#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Engine/Log.h"
#include "Modules/Analytics/VGAnalytics.h"
#include "Modules/Core/VGMainSettings.h"
#include "Modules/MMP/VGAdjust.h"
#include "Modules/Rest/VGAPIHelpers.h"
#include "Modules/Tools/VGLTVMeasurement.h"
#include "Modules/Tools/VGPlaytimeMeasurement.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/Services.h"

namespace Vantigo::inline MMP {

using Pelmora::Platform::services;

QString VGOVAdjustVerification::Post::ToString() const
{
    // Replacing null texts changes the fields, so this const method works on a copy.
    Post post = *this;
    post.visitFields([](std::string_view, QString &text) { // the server expects texts, not null
        if (text.isNull())
            text = QStringLiteral("");
    });
    return QString::fromUtf8(toJson(post));
}

void VGOVAdjustVerification::SendEvent(const QString &eventToken, std::function<void(bool)> requestCallback)
{
    // The token and the callback are captured by copy, because the answer may come after SendEvent
    // has returned. Playtime, revenue and time are read when the id arrives, not when SendEvent is
    // called.
    services().attribution->askId(Pelmora::Platform::DeviceId::Attribution, [=](const QString &adid) {
        Post post;
        post.playtime = QString::number(VGPlaytimeMeasurement::Instance().GetTotalPlaytime());
        post.ltv = VGLTVMeasurement::GetLtv();
        post.appToken = VGAdjustSettings::settings()->AppToken;
        post.eventToken = eventToken;
        post.adid = adid;
        post.idfa = device().uniqueId;
        post.eventTime = QString::number(utcNow().toUnixSeconds());
        startTask(nullptr, send(post, requestCallback));
    });
}

// The parameters are taken by value because a coroutine keeps its own copies of them. References
// could outlive their objects during the wait.
Task<> VGOVAdjustVerification::send(Post post, std::function<void(bool)> requestCallback)
{
    // An open consent question counts as a refusal. The event is dropped, not queued, and the
    // callback gets false.
    if (VGUserConsent::IsAsking() || !VGUserConsent::AllowsStatistics()) {
        if (requestCallback)
            requestCallback(false);
        co_return;
    }
    // Built once, because the token is computed from this text and must belong to exactly the body
    // that is sent.
    const QString body = post.ToString();
    HttpRequest request{
        .url = VGMainSettings::settings()->ApiAddress + QStringLiteral("/v1/adjust-events/cpe"),
        .method = "POST",
        .headers = {{QStringLiteral("Content-Type"), QStringLiteral("application/json")},
                    {QStringLiteral("Authorization"),
                     QStringLiteral("HMAC %1 %2").arg(VGAPIHelpers::GetBitString(), VGAPIHelpers::CreateToken(body))}},
        .body = body.toUtf8()};
    // Must come before the send, which moves the request away.
    PrintRequest(request, post);
    const HttpAnswer answer = co_await services().http->send(std::move(request));
    if (requestCallback)
        requestCallback(bool(answer));
    SendAnalytics(answer);
}

// Hides the signature, and the ids of the game and the device at the attribution service.
void VGOVAdjustVerification::PrintRequest(const HttpRequest &request, Post post)
{
    // The values are hidden in copies, so the request that is sent keeps its header and body.
    HttpRequest shown = request;
    shown.headers.remove(QStringLiteral("Authorization"));
    for (QString *secret : {&post.appToken, &post.adid, &post.idfa})
        *secret = QStringLiteral("***");
    logInfo(QStringLiteral("POST Request sent : curl -v \"%1\" -d '%2' %3")
                .arg(request.url, post.ToString(), VGAPIHelpers::DescribeHeaders(shown)));
}

void VGOVAdjustVerification::SendAnalytics(const HttpAnswer &answer)
{
    const QString event = QStringLiteral("cpe_post_request");
    if (answer) {
        logInfo(QStringLiteral("POST Request succeeded !"));
        VGAnalytics::NewDesignEvent(VGAnalytics::CreateEventId({event, QStringLiteral("success")}));
        return;
    }
    // With the error "E" and the answer "B", the log shows "E:B", and the analytics id is made
    // from "cpe_post_request", "failure", "E" and "B". Without a response, only the error is used.
    QStringList reason{answer.error};
    if (answer.status) // the server has responded
        reason.append(QString::fromUtf8(answer.body));
    logError(QStringLiteral("POST Request failed : ") + reason.join(u':'));
    VGAnalytics::NewDesignEvent(VGAnalytics::CreateEventId(QStringList{event, QStringLiteral("failure")} + reason));
}

} // namespace Vantigo::inline MMP
