#pragma once

#include "Engine/OrderedMap.h"
#include "Engine/Task.h"
#include "Platform/Answer.h"

#include <QByteArray>
#include <QString>

namespace Pelmora::Platform {

struct HttpRequest
{
    QString url; // already encoded
    QByteArray method = "GET";
    OrderedMap<QString, QString> headers; // for this request only
    QByteArray body;
    double longestWait = 30; // real seconds
};

struct HttpAnswer
{
    int status = 0; // 0 if there was no response
    QByteArray body;
    QString error; // empty on success

    explicit operator bool() const { return error.isEmpty(); }
};

// Web requests. They always finish.
//
//     const HttpRequest request{.url = address, .longestWait = 5};
//     const HttpAnswer page = co_await services().http->send(request);
class Http
{
public:
    virtual ~Http() = default;
    virtual Task<HttpAnswer> send(HttpRequest request) = 0;
};

std::unique_ptr<Http> makeHttp();

} // namespace Pelmora::Platform
