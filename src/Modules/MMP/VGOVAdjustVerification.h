#pragma once

#include "Engine/Record.h"
#include "Modules/Base/Event.h"
#include "Platform/Http.h"

#include <functional>

namespace Vantigo::inline MMP {

// Reports an event of the attribution service to the publisher as well, so that they can check the service's bills.
//
//     VGOVAdjustVerification::SendEvent(token, [](bool success) { ... });
class VGOVAdjustVerification
{
public:
    struct Post
    {
        QString playtime; // seconds
        QString ltv;
        QString appToken;
        QString eventToken;
        QString adid;
        QString idfa;
        QString eventTime; // seconds since 1970
        FIELDS(playtime, ltv, appToken, eventToken, adid, idfa, eventTime)

        QString ToString() const;
    };

    // The callback may be empty. It isn't called if the attribution service doesn't return the device's id.
    static void SendEvent(const QString &eventToken, std::function<void(bool success)> requestCallback = {});

private:
    static void PrintRequest(const Pelmora::Platform::HttpRequest &request, Post post);
    static void SendAnalytics(const Pelmora::Platform::HttpAnswer &answer);
    static Task<> send(Post post, std::function<void(bool success)> requestCallback);
};

} // namespace Vantigo::inline MMP
