#pragma once

#include "Engine/OrderedMap.h"
#include "Platform/Http.h"

#include <QHash>

// The pages that the game asks for over the web, played on this machine: the publisher's settings and events, where in
// the world a player is, and a page that tells whether there is a connection. They stand in
// assets/Settings/LocalWeb.json, HTML as a text, and answer for every address that ends in ".test". A test changes
// them:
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
        QByteArray address;                    // all of it
        QByteArray target;                     // path and query
        QHash<QByteArray, QByteArray> headers; // by name in lower case
        QByteArray body;
    };

    Web();

    OrderedMap<QByteArray, Page> pages; // by the beginning of the path; the longest that fits answers
    QList<Request> requests;            // all that came
    QByteArray signingKey;              // when set, requests to the publisher without its signature are refused

    Page answer(const Request &request);

private:
    bool isSigned(const Request &request) const;
};

Web &web();

std::unique_ptr<Http> makeHttp(); // these pages, and the true web for all other addresses

} // namespace Pelmora::Platform::Local
