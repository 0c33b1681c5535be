/*
 * Answers HTTP requests on the loopback interface with the pages that its base class supplies.
 * Each readyRead only peeks at the bytes and tries to parse them, so an incomplete request stays
 * in the socket and is parsed again when more arrives. A complete one is taken out of the socket
 * and answered by a coroutine, which closes the connection afterwards.
 */
#include "Modules/WebServer.h"

#include "Engine/Log.h"

#include <QTcpSocket>

namespace Pelmora::Platform::Local {

namespace {

// Returns nothing until the request is complete.
std::optional<Web::Request> parseRequest(const QByteArray &text, const QString &address)
{
    const qsizetype headEnd = text.indexOf("\r\n\r\n");
    if (headEnd < 0)
        return {};
    const QList<QByteArray> lines = text.left(headEnd).split('\n');
    const QList<QByteArray> first = lines.first().trimmed().split(' ');
    Web::Request request;
    request.method = first.value(0);
    request.target = first.value(1);
    request.address = address.toUtf8() + request.target;
    for (const QByteArray &line : lines.mid(1)) {
        const qsizetype colon = line.indexOf(':');
        request.headers.insert(line.left(colon).trimmed().toLower(), line.mid(colon + 1).trimmed());
    }
    request.body = text.mid(headEnd + 4);
    // A missing header counts as 0, so a request without a body is complete once its headers are.
    if (request.body.size() < request.headers.value("content-length").toInt())
        return {};
    return request;
}

} // namespace

WebServer::WebServer()
{
    // No port is given, so the system picks a free one, which address() then reports.
    if (!listen(QHostAddress::LocalHost))
        logError(QStringLiteral("The server does not start: %1").arg(errorString()));
    connect(this, &QTcpServer::newConnection, this, [this] {
        while (QTcpSocket *socket = nextPendingConnection())
            connect(socket, &QTcpSocket::readyRead, this, [this, socket] { read(socket); });
    });
}

QString WebServer::address() const
{
    return QStringLiteral("http://127.0.0.1:%1").arg(serverPort());
}

void WebServer::read(QTcpSocket *socket)
{
    const std::optional<Request> request = parseRequest(socket->peek(socket->bytesAvailable()), address());
    if (!request)
        return;
    socket->readAll();
    startTask(socket, reply(socket, *request));
}

// The request is taken by value because the coroutine can still be waiting when read() has
// returned.
Task<> WebServer::reply(QTcpSocket *socket, Request request)
{
    const Page page = answer(request);
    if (page.delay > 0)
        co_await realSeconds(page.delay);
    socket->write("HTTP/1.1 " + QByteArray::number(page.status) + " Answer\r\nContent-Type: application/json\r\n" +
                  "Content-Length: " + QByteArray::number(page.body.size()) + "\r\nConnection: close\r\n\r\n" +
                  page.body);
    // Qt sends what is still in the write buffer before it closes the connection.
    socket->disconnectFromHost();
}

} // namespace Pelmora::Platform::Local
