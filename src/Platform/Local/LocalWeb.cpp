#include "Platform/Local/LocalWeb.h"

#include "Engine/SettingsFile.h"

#include <QMessageAuthenticationCode>
#include <QPointer>
#include <QTcpSocket>

namespace Pelmora::Platform::Local {

namespace {

// Nothing until the whole request is there.
std::optional<Web::Request> parseRequest(const QByteArray &text)
{
    const qsizetype headEnd = text.indexOf("\r\n\r\n");
    if (headEnd < 0)
        return {};
    const QList<QByteArray> lines = text.left(headEnd).split('\n');
    const QList<QByteArray> first = lines.first().trimmed().split(' ');
    Web::Request request{.method = first.value(0), .target = first.value(1), .headers = {}, .body = {}};
    for (const QByteArray &line : lines.mid(1)) {
        const qsizetype colon = line.indexOf(':');
        request.headers.insert(line.left(colon).trimmed().toLower(), line.mid(colon + 1).trimmed());
    }
    request.body = text.mid(headEnd + 4);
    if (request.body.size() < request.headers.value("content-length").toInt())
        return {};
    return request;
}

QByteArray signature(const QByteArray &message, const QByteArray &key)
{
    return QMessageAuthenticationCode::hash(message, key, QCryptographicHash::Sha256).toBase64().chopped(1);
}

} // namespace

Web::Web()
{
    for (const auto &[path, body] : readSettingsFile<OrderedMap<QString, RawJson>>(QStringLiteral("LocalWeb.json")))
        pages[path.toUtf8()].body = body.text;
    if (!listen(QHostAddress::LocalHost))
        logError(QStringLiteral("The local web does not start: %1").arg(errorString()));
    connect(this, &QTcpServer::newConnection, this, [this] {
        while (QTcpSocket *socket = nextPendingConnection())
            connect(socket, &QTcpSocket::readyRead, this, [this, socket] { read(socket); });
    });
}

QString Web::address() const
{
    return QStringLiteral("http://127.0.0.1:%1").arg(serverPort());
}

void Web::read(QTcpSocket *socket)
{
    const std::optional<Request> request = parseRequest(socket->peek(socket->bytesAvailable()));
    if (!request)
        return;
    socket->readAll();
    requests.append(*request);
    startTask(socket, answer(socket, *request));
}

Task<> Web::answer(QTcpSocket *socket, Request request)
{
    const Page page = pageFor(request);
    if (page.delay > 0)
        co_await realSeconds(page.delay);
    socket->write("HTTP/1.1 " + QByteArray::number(page.status) + " Answer\r\nContent-Type: application/json\r\n" +
                  "Content-Length: " + QByteArray::number(page.body.size()) + "\r\nConnection: close\r\n\r\n" +
                  page.body);
    socket->disconnectFromHost();
}

Web::Page Web::pageFor(const Request &request) const
{
    if (!signingKey.isEmpty() && request.target.startsWith("/v1/") && !isSigned(request))
        return {.body = R"({"message":"The signature is wrong"})", .status = 401};
    const std::pair<QByteArray, Page> *found = nullptr;
    for (const auto &entry : pages) {
        if (request.target.startsWith(entry.first) && (!found || entry.first.size() > found->first.size()))
            found = &entry;
    }
    return found ? found->second : Page{.body = R"({"message":"There is no such page"})", .status = 404};
}

// Over the whole address when there is no body, over the body otherwise.
bool Web::isSigned(const Request &request) const
{
    const QByteArray signedText = request.method == "GET" ? address().toUtf8() + request.target : request.body;
    const QList<QByteArray> words = request.headers.value("authorization").split(' ');
    return words.size() == 3 && words[0].toUpper() == "HMAC" && words[2] == signature(signedText, signingKey);
}

} // namespace Pelmora::Platform::Local
