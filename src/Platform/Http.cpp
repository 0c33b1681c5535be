/*
 * Sends HTTP requests through Qt and turns each outcome into an HttpAnswer, with failures
 * described in its error text. send() starts the request and suspends until the reply's finished
 * signal delivers the answer. One network manager serves all requests of the object.
 */
#include "Platform/Http.h"

#include "Platform/Phone.h"
#include "Platform/Services.h"

#include <QNetworkAccessManager>
#include <QNetworkReply>

namespace Pelmora::Platform {

namespace {

QNetworkRequest toNetworkRequest(const HttpRequest &request)
{
    QNetworkRequest result(QUrl::fromEncoded(request.url.toUtf8()));
    // Qt counts in milliseconds, so 30 seconds become 30000; 0 would switch the timeout off.
    result.setTransferTimeout(int(request.longestWait * 1'000));
    // Don't send signatures or tokens in headers to another server.
    result.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::SameOriginRedirectPolicy);
    for (const auto &[name, value] : request.headers)
        result.setRawHeader(name.toUtf8(), value.toUtf8());
    return result;
}

HttpAnswer toAnswer(QNetworkReply &reply)
{
    HttpAnswer answer;
    // Without a response from the server there is no status, and toInt() gives 0.
    answer.status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    answer.body = reply.readAll();
    // A 404 becomes "HTTP 404", while a lost connection, with status 0, gets Qt's own text. The
    // second test catches statuses that Qt doesn't count as errors, such as 304.
    if (reply.error() != QNetworkReply::NoError)
        answer.error = answer.status ? QStringLiteral("HTTP %1").arg(answer.status) : reply.errorString();
    else if (answer.status < 200 || answer.status > 299)
        answer.error = QStringLiteral("HTTP %1").arg(answer.status);
    return answer;
}

class QtHttp : public Http
{
public:
    Task<HttpAnswer> send(HttpRequest request) override
    {
        if (!services().phone->isOnline())
            co_return HttpAnswer{.error = QStringLiteral("There is no connection")};
        if (!m_manager)
            m_manager = std::make_unique<QNetworkAccessManager>();
        Reply<HttpAnswer> answer;
        QNetworkReply *reply = m_manager->sendCustomRequest(toNetworkRequest(request), request.method, request.body);
        QObject::connect(reply, &QNetworkReply::finished, reply, [reply, answer] {
            answer.send(toAnswer(*reply));
            // The reply is still emitting its signal here, so it is deleted later from the event
            // loop.
            reply->deleteLater();
        });
        co_return co_await answer;
    }

private:
    std::unique_ptr<QNetworkAccessManager> m_manager; // created for the first request, because that is slow
};

} // namespace

std::unique_ptr<Http> makeHttp()
{
    return std::make_unique<QtHttp>();
}

} // namespace Pelmora::Platform
