#pragma once

#include "Engine/Record.h"
#include "Modules/Base/Event.h"
#include "Platform/Http.h"

#include <functional>

namespace Vantigo::inline MMP {

// Tells the publisher of an event that the attribution service was sent, so that the publisher can check what the
// service bills for it.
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

    // The callback may be empty. It is never called when the attribution service does not name the device.
    static void SendEvent(const QString &eventToken, std::function<void(bool success)> requestCallback = {});

private:
    static void PrintRequest(const Pelmora::Platform::HttpRequest &request, Post post);
    static void SendAnalytics(const Pelmora::Platform::HttpAnswer &answer);
    static Task<> send(Post post, std::function<void(bool success)> requestCallback);
};

} // namespace Vantigo::inline MMP
