#pragma once

#include "Modules/Base/Event.h"
#include "Platform/Http.h"

#include <QVariant>

#include <functional>

namespace Vantigo::inline Core {

using Pelmora::Platform::HttpAnswer;
using Pelmora::Platform::HttpRequest;
using TextMap = OrderedMap<QString, QString>;

// Sends signed requests to the publisher's server. The signature covers the URL for GET requests, and the body for all
// others. The signing key is a setting. Never log the key or a signature.
//
//     VGAPIHelpers::GET(url, {{"page", "2"}}, {}, [](const HttpAnswer &answer) { ... });
class VGAPIHelpers
{
public:
    using Callback = std::function<void(const HttpAnswer &)>; // may be empty

    static QString CreateToken(const QString &message); // returns the signature, 43 characters
    static QString GetBitString();                      // identifies the signing key
    static QString CreateAuthorizationHeader(const QString &content);
    static QString CreateUniqueId(const QStringList &parts); // 10 characters; the same parts always give the same id
    static QString BuildUrlWithParams(const QString &url, const TextMap &query);
    static QString Escape(const QString &value); // for a query; spaces become "+"

    // These throw std::invalid_argument if `headers` contains a header that they set themselves.
    static void GET(const QString &url, const TextMap &query, const TextMap &headers, Callback callback);
    static void POST(const QString &url, const QString &body, const TextMap &query, const TextMap &headers,
                     Callback callback);
    static void PUT(const QString &url, const QString &body, const TextMap &query, const TextMap &headers,
                    Callback callback);
    static void PATCH(const QString &url, const QVariantMap &payload, const TextMap &query, const TextMap &headers,
                      Callback callback);
    static Task<> Patch(QString url, QVariantMap payload, Callback callback, TextMap query, TextMap headers);

    static void GET(const QString &url, Callback callback) { GET(url, {}, {}, std::move(callback)); }
    static void POST(const QString &url, const QString &body, Callback callback)
    {
        POST(url, body, {}, {}, std::move(callback));
    }
    static void PUT(const QString &url, const QString &body, Callback callback)
    {
        PUT(url, body, {}, {}, std::move(callback));
    }

    // Formats the headers as curl options. Hides the signature and the device id.
    static QString DescribeHeaders(const HttpRequest &request);
};

} // namespace Vantigo::inline Core
