#pragma once

#include "Platform/Local/LocalWeb.h"

#include <QTcpServer>

class QTcpSocket;

namespace Pelmora::Platform::Local {

// Pages behind a true server on this machine, for what must be seen on true requests.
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
