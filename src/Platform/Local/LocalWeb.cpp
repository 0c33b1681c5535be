/*
 * Answers HTTP requests to hosts ending in ".test" from a table of pages, and sends the rest to
 * the real web. LocalHttp puts each local request through the simulated network, which may fail
 * it, then asks the one Web object that web() returns. That object records the request, checks its
 * signature if a key is set, and picks the page.
 */
#include "Platform/Local/LocalWeb.h"

#include "Engine/SettingsFile.h"
#include "Platform/Local/LocalNetwork.h"

#include <QMessageAuthenticationCode>
#include <QUrl>

namespace Pelmora::Platform::Local {

namespace {

class LocalHttp : public Http
{
public:
    Task<HttpAnswer> send(HttpRequest request) override
    {
        const QUrl url = QUrl::fromEncoded(request.url.toUtf8());
        if (url.host().endsWith(QStringLiteral(".test")))
            co_return co_await ask(std::move(request), url);
        co_return co_await m_trueWeb->send(std::move(request));
    }

private:
    static Task<HttpAnswer> ask(HttpRequest request, QUrl url)
    {
        Web::Request received{.method = request.method,
                              .address = request.url.toUtf8(),
                              .target = url.toEncoded(QUrl::RemoveScheme | QUrl::RemoveAuthority),
                              .headers = {},
                              .body = request.body};
        for (const auto &[name, value] : request.headers)
            received.headers.insert(name.toUtf8().toLower(), value.toUtf8());

        const QString name = QStringLiteral("Web") + url.path();
        const Manners manners = network().takeManners(name);
        // Late and silent answers are played here, not by the network: the trip itself is polite,
        // and an endless page delay then uses up the request's own longestWait.
        const bool isSlow = manners == Manners::Late || manners == Manners::Silent;
        const Answer<> trip = co_await network().request(name, isSlow ? Manners::Polite : manners);
        if (!trip)
            co_return HttpAnswer{.error = trip.failure.message};
        // The page is looked up before the wait, so web().requests also holds requests that time
        // out afterwards.
        Web::Page page = web().answer(received);
        if (isSlow)
            page.delay = std::numeric_limits<double>::infinity();
        if (page.delay > 0)
            co_await realSeconds(std::min(page.delay, request.longestWait));
        // With a delay of 10 and a longestWait of 5, the game waits 5 real seconds and gets this
        // error; a delay equal to longestWait still brings the page.
        if (page.delay > request.longestWait || manners == Manners::Unheard)
            co_return HttpAnswer{.error = QStringLiteral("No answer came in time")};
        const bool isGood = page.status >= 200 && page.status <= 299;
        co_return HttpAnswer{.status = page.status,
                             .body = page.body,
                             .error = isGood ? QString() : QStringLiteral("HTTP %1").arg(page.status)};
    }

    std::unique_ptr<Http> m_trueWeb = Platform::makeHttp();
};

QByteArray signature(const QByteArray &message, const QByteArray &key)
{
    // A SHA-256 hash has 32 bytes, which Base64 writes as 44 characters with one "=" at the end;
    // the signature goes without it.
    return QMessageAuthenticationCode::hash(message, key, QCryptographicHash::Sha256).toBase64().chopped(1);
}

} // namespace

Web::Web()
{
    for (const auto &[path, body] : readSettingsFile<OrderedMap<QString, RawJson>>(QStringLiteral("LocalWeb.json")))
        pages[path.toUtf8()].body = body.text.startsWith('"') ? parseJson<QString>(body.text)->toUtf8() : body.text;
}

Web::Page Web::answer(const Request &request)
{
    requests.append(request);
    if (!signingKey.isEmpty() && request.target.startsWith("/v1/") && !isSigned(request))
        return {.body = R"({"message":"The signature is wrong"})", .status = 401};
    // A page for "/v1/abtests" wins over one for "/v1/", whatever their order. The target includes
    // the query, so "/json?x=1" still finds "/json".
    const std::pair<QByteArray, Page> *found = nullptr;
    for (const auto &entry : pages) {
        if (request.target.startsWith(entry.first) && (!found || entry.first.size() > found->first.size()))
            found = &entry;
    }
    return found ? found->second : Page{.body = R"({"message":"There is no such page"})", .status = 404};
}

// The signature covers the address for GET requests, and the body for all others.
bool Web::isSigned(const Request &request) const
{
    const QByteArray signedText = request.method == "GET" ? request.address : request.body;
    // The name is in lower case because ask() stores all header names that way.
    const QList<QByteArray> words = request.headers.value("authorization").split(' ');
    return words.size() == 3 && words[0].toUpper() == "HMAC" && words[2] == signature(signedText, signingKey);
}

Web &web()
{
    static Web web;
    return web;
}

std::unique_ptr<Http> makeHttp()
{
    return std::make_unique<LocalHttp>();
}

} // namespace Pelmora::Platform::Local
