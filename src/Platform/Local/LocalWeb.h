#pragma once

#include "Engine/OrderedMap.h"
#include "Platform/Http.h"

#include <QHash>

// Local versions of the web pages that the game requests: the publisher's settings and events, the player's country,
// and a page to check the connection. They are defined in assets/Settings/LocalWeb.json, HTML as a string, and answer
// for all addresses that end in ".test". Tests can change them:
//
//     Local::web().pages["/v1/abtests"].body = R"([{"type":"CONFIG","name":"c","params":{"VGNoAds":1}}])";
//     Local::web().pages["/json"] = {.status = 500, .delay = 10};
//     ...
//     Local::web() = {};
namespace Pelmora::Platform::Local {

class Web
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
        QByteArray address;                    // the full URL
        QByteArray target;                     // path and query
        QHash<QByteArray, QByteArray> headers; // by name in lower case
        QByteArray body;
    };

    Web();

    OrderedMap<QByteArray, Page> pages; // by the beginning of the path; the longest match is used
    QList<Request> requests;            // all received requests
    QByteArray signingKey;              // if set, requests to the publisher need a valid signature

    Page answer(const Request &request);

private:
    bool isSigned(const Request &request) const;
};

Web &web();

std::unique_ptr<Http> makeHttp(); // serves these pages, and the real web for all other addresses

} // namespace Pelmora::Platform::Local
