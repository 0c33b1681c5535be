/*
 * Builds signed HTTP requests, sends them through the platform's HTTP service and passes the
 * answers to optional callbacks. GET, POST and PUT go through signedRequest() and send(), whose
 * task logs the answer and then calls back; PATCH has its own coroutine, which waits first. The
 * signature covers the URL of a GET and the body of the other methods. The query must therefore be
 * complete before a request is signed, and neither part may change afterwards.
 */
#include "Modules/Rest/VGAPIHelpers.h"

#include "Engine/Json.h"
#include "Engine/Log.h"
#include "Modules/Core/VGMainSettings.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

#include <QMessageAuthenticationCode>

#include <stdexcept>

namespace Vantigo::inline Core {

using Pelmora::Platform::services;

namespace {

QByteArray signingKey()
{
    const VGMainSettings *settings = VGMainSettings::settings();
    return settings ? settings->SigningKey.toUtf8() : QByteArray();
}

// Header names are compared without regard to case, as HTTP does, so "authorization" clashes with
// "Authorization" and throws.
void addHeader(HttpRequest &request, const QString &name, const QString &value)
{
    for (const auto &[known, ignored] : request.headers) {
        if (known.compare(name, Qt::CaseInsensitive) == 0)
            throw std::invalid_argument("The header " + name.toStdString() + " is set already");
    }
    request.headers.insert(name, value);
}

HttpRequest signedRequest(const QByteArray &method, const QString &url, const QString &body, const TextMap &headers)
{
    HttpRequest request{.url = url, .method = method, .headers = {}, .body = body.toUtf8()};
    // A GET has no body to sign, so its whole URL is signed, including the query.
    const QString content = method == "GET" ? url : body;
    addHeader(request, QStringLiteral("Authorization"),
              QStringLiteral("HMAC %1 %2").arg(VGAPIHelpers::GetBitString(), VGAPIHelpers::CreateToken(content)));
    addHeader(request, QStringLiteral("x-app-version"), services().phone->appVersion());
    // Only PATCH sets this header itself. Callers of POST and PUT pass their own, while passing
    // one to PATCH throws.
    if (method == "PATCH")
        addHeader(request, QStringLiteral("Content-Type"), QStringLiteral("application/json"));
    // The caller's headers come last, so they can add to the ones above but not replace them.
    for (const auto &[name, value] : headers)
        addHeader(request, name, value);
    return request;
}

void tell(const HttpAnswer &answer, const VGAPIHelpers::Callback &callback)
{
    if (answer)
        logInfo(QStringLiteral("[VG REST] Response: ") + QString::fromUtf8(answer.body));
    else
        logError(QStringLiteral("[VG REST] Request error: %1 %2").arg(answer.status).arg(answer.error));
    if (callback)
        callback(answer);
}

// Takes its parameters by value, because the coroutine is still using them after send() has
// returned.
Task<> sendAndTell(HttpRequest request, VGAPIHelpers::Callback callback)
{
    const HttpAnswer answer = co_await services().http->send(std::move(request));
    tell(answer, callback);
}

void send(HttpRequest request, VGAPIHelpers::Callback callback)
{
    if (request.method == "GET") {
        // The query of a GET is left out of the log: "items?id=7" is logged as "items".
        logInfo(QStringLiteral("[VG REST] GET Request sent : curl %1 %2")
                    .arg(request.url.section(u'?', 0, 0), VGAPIHelpers::DescribeHeaders(request)));
    } else {
        logInfo(QStringLiteral("[VG REST] POST Request sent : curl -v \"%1\" -d '%2' %3")
                    .arg(request.url, QString::fromUtf8(request.body), VGAPIHelpers::DescribeHeaders(request)));
    }
    // Has to follow the logging, because the request is moved away here.
    startTask(nullptr, sendAndTell(std::move(request), std::move(callback)));
}

} // namespace

// The 32 bytes of the digest make 44 Base64 characters, of which 43 are returned.
QString VGAPIHelpers::CreateToken(const QString &message)
{
    const QByteArray digest =
        QMessageAuthenticationCode::hash(message.toUtf8(), signingKey(), QCryptographicHash::Sha256);
    return QString::fromLatin1(digest.toBase64().chopped(1)); // a SHA-256 digest always ends in one "="
}

// Names the key in the Authorization header. A configured ApiKey is preferred; otherwise it is the
// MD5 digest of the signing key as 32 hex digits.
QString VGAPIHelpers::GetBitString()
{
    const VGMainSettings *settings = VGMainSettings::settings();
    if (settings && !settings->ApiKey.isEmpty())
        return settings->ApiKey.trimmed();
    return QString::fromLatin1(QCryptographicHash::hash(signingKey(), QCryptographicHash::Md5).toHex());
}

QString VGAPIHelpers::CreateAuthorizationHeader(const QString &content)
{
    return QStringLiteral("hmac %1 %2").arg(GetBitString(), CreateToken(content));
}

// The same parts in the same order give the same id as long as the signing key stays the same.
// Characters that are special in URLs are removed before the cut, so that they don't use up any of
// the 10 places.
QString VGAPIHelpers::CreateUniqueId(const QStringList &parts)
{
    QString token = CreateToken(parts.join(QString()));
    token.removeIf([](QChar c) { return c == u'+' || c == u'/' || c == u'='; });
    return token.left(10);
}

// Spaces are first left alone and then become "+". A real "+" has already become "%2B" by then, so
// the two stay distinct: "a b+c" gives "a+b%2Bc".
QString VGAPIHelpers::Escape(const QString &value)
{
    // "~" isn't escaped: Qt would still send "~" instead of "%7E", and the signature must match what is sent.
    return QString::fromLatin1(value.toUtf8().toPercentEncoding(" !*()")).replace(u' ', u'+');
}

// Expects keys and values that aren't escaped yet. With a = "b c", "items" becomes "items?a=b+c"
// and "items?x=1" becomes "items?x=1&a=b+c".
QString VGAPIHelpers::BuildUrlWithParams(const QString &url, const TextMap &query)
{
    if (query.isEmpty())
        return url;
    QStringList pairs;
    for (const auto &[key, value] : query)
        pairs.append(Escape(key) + u'=' + Escape(value));
    const QString result = url + (url.contains(u'?') ? u'&' : u'?') + pairs.join(u'&');
    logInfo(QStringLiteral("VG URL is :") + result);
    return result;
}

void VGAPIHelpers::GET(const QString &url, const TextMap &query, const TextMap &headers, Callback callback)
{
    send(signedRequest("GET", BuildUrlWithParams(url, query), {}, headers), std::move(callback));
}

void VGAPIHelpers::POST(const QString &url, const QString &body, const TextMap &query, const TextMap &headers,
                        Callback callback)
{
    send(signedRequest("POST", BuildUrlWithParams(url, query), body, headers), std::move(callback));
}

void VGAPIHelpers::PUT(const QString &url, const QString &body, const TextMap &query, const TextMap &headers,
                       Callback callback)
{
    send(signedRequest("PUT", BuildUrlWithParams(url, query), body, headers), std::move(callback));
}

void VGAPIHelpers::PATCH(const QString &url, const QVariantMap &payload, const TextMap &query, const TextMap &headers,
                         Callback callback)
{
    startTask(nullptr, Patch(url, payload, std::move(callback), query, headers));
}

// The parameters are copies because the coroutine pauses before it uses them, when the caller's
// variables may be gone. The request is built and signed only after the pause.
Task<> VGAPIHelpers::Patch(QString url, QVariantMap payload, Callback callback, TextMap query, TextMap headers)
{
    co_await seconds(1);
    const QString body = QString::fromUtf8(toJson(payload));
    const HttpAnswer answer =
        co_await services().http->send(signedRequest("PATCH", BuildUrlWithParams(url, query), body, headers));
    // The callback runs before the answer is logged, the other way round than in tell().
    if (callback)
        callback(answer);
    if (answer)
        logInfo(QStringLiteral("PATCH success: ") + QString::fromUtf8(answer.body));
    else
        logError(QStringLiteral("PATCH failed: %1 - %2").arg(answer.status).arg(answer.error));
}

// Writes the headers as curl options for the log, such as -H "x-app-version: 1.2", with the values
// of the two headers below masked.
QString VGAPIHelpers::DescribeHeaders(const HttpRequest &request)
{
    QString text;
    for (const auto &[name, value] : request.headers) {
        const bool isSecret = name.compare(u"Authorization", Qt::CaseInsensitive) == 0 || name == u"x-device-id";
        text += QStringLiteral("-H \"%1: %2\" ").arg(name, isSecret ? QStringLiteral("***") : value);
    }
    return text;
}

} // namespace Vantigo::inline Core
