#pragma once

#include "Engine/OrderedMap.h"
#include "Engine/Task.h"

#include <QHash>
#include <QTcpServer>

class QTcpSocket;

namespace Pelmora::Platform::Local {

using namespace Engine;

// The servers that the game asks over the web, played on this machine by real requests: the publisher's settings, tests
// and events, where in the world a player is, and a page that tells whether there is a connection.
//
//     Web web;
//     web.pages["/v1/abtests"] = {.body = R"([{"type":"CONFIG","name":"c","params":{"VGNoAds":1}}])"};
//     web.pages["/json"].status = 500;
//     web.pages["/v1/abtests"].delay = 10;
//     VGMainSettings::settings()->ApiAddress = web.address();
class Web : public QTcpServer
{
public:
    struct Page
    {
        QByteArray body;
        int status = 200;
        double delay = 0; // real seconds
    };
    struct Request
    {
        QByteArray method;
        QByteArray target;                     // path and query, as they were sent
        QHash<QByteArray, QByteArray> headers; // by name in lower case
        QByteArray body;
    };

    Web();                   // with the pages of assets/Settings/LocalWeb.json
    QString address() const; // "http://127.0.0.1:<port>"

    OrderedMap<QByteArray, Page> pages; // by the beginning of the path; the longest that fits answers
    QList<Request> requests;            // all that came

    // When set, requests to the publisher without the right signature are refused.
    QByteArray signingKey;

private:
    void read(QTcpSocket *socket);
    Task<> answer(QTcpSocket *socket, Request request);
    Page pageFor(const Request &request) const;
    bool isSigned(const Request &request) const;
};

} // namespace Pelmora::Platform::Local
