#pragma once

#include "Modules/Base/Event.h"
#include "Platform/Http.h"

#include <QVariant>

#include <functional>

namespace Vantigo::inline Core {

using Pelmora::Platform::HttpAnswer;
using Pelmora::Platform::HttpRequest;
using TextMap = OrderedMap<QString, QString>;

// Requests to the publisher's server, which are signed: a GET over its whole address, the others over their body. The
// key is a setting, and neither it nor a signature is ever logged.
//
//     VGAPIHelpers::GET(url, {{"page", "2"}}, {}, [](const HttpAnswer &answer) { ... });
class VGAPIHelpers
{
public:
    using Callback = std::function<void(const HttpAnswer &)>; // may be empty

    static QString CreateToken(const QString &message); // the signature: 43 characters
    static QString GetBitString();                      // names the key that signed
    static QString CreateAuthorizationHeader(const QString &content);
    static QString CreateUniqueId(const QStringList &parts); // 10 characters, always the same for the same parts
    static QString BuildUrlWithParams(const QString &url, const TextMap &query);
    static QString Escape(const QString &value); // for a query; a blank becomes "+"

    // A header that these set themselves is refused: std::invalid_argument.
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

    // As for the terminal. What a server takes for a key is masked.
    static QString DescribeHeaders(const HttpRequest &request);
};

} // namespace Vantigo::inline Core
