#pragma once

#include "Platform/Local/LocalWeb.h"

#include <QTcpServer>

class QTcpSocket;

namespace Pelmora::Platform::Local {

// A local web server, for tests that need real requests.
class WebServer : public QTcpServer, public Web
{
public:
    WebServer();
    QString address() const; // "http://127.0.0.1:<port>"

private:
    void read(QTcpSocket *socket);
    Task<> reply(QTcpSocket *socket, Request request);
};

} // namespace Pelmora::Platform::Local
