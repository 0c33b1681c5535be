#pragma once

#include "Engine/Json.h"
#include "Engine/Log.h"
#include "Modules/Rest/VGAPIHelpers.h"

namespace Vantigo::inline Core {

struct ApiError
{
    qint64 code = 0; // the HTTP status; 0 if there was no answer or it isn't readable
    QString message;
    FIELDS(code, message)
};

template<typename T>
struct ApiResponse // only one of them is set
{
    std::optional<T> response;
    std::optional<ApiError> error;
};

// Signed requests that send and return records instead of texts. For the raw answer, use QString as T.
//
//     const ApiResponse<Offer> offer = co_await VGAPIJsonHelper::GetAsync<Offer>(url);
class VGAPIJsonHelper
{
public:
    template<typename T>
    using Callback = std::function<void(const std::optional<T> &, const std::optional<ApiError> &)>;

    template<typename T>
    static void Get(const QString &url, Callback<T> callback, const TextMap &query = {}, const TextMap &headers = {})
    {
        VGAPIHelpers::GET(url, query, headers, answerTo<T>(std::move(callback)));
    }
    template<typename T, typename Body>
    static void Post(const QString &url, const Body &body, Callback<T> callback, const TextMap &query = {},
                     const TextMap &headers = {})
    {
        VGAPIHelpers::POST(url, ParseBody(body), query, headers, answerTo<T>(std::move(callback)));
    }
    template<typename T, typename Body>
    static void Put(const QString &url, const Body &body, Callback<T> callback, const TextMap &query = {},
                    const TextMap &headers = {})
    {
        VGAPIHelpers::PUT(url, ParseBody(body), query, headers, answerTo<T>(std::move(callback)));
    }

    template<typename T>
    static Task<ApiResponse<T>> GetAsync(QString url, TextMap query = {}, TextMap headers = {})
    {
        Reply<HttpAnswer> reply;
        VGAPIHelpers::GET(url, query, headers, [reply](const HttpAnswer &answer) { reply.send(answer); });
        co_return read<T>(co_await reply);
    }
    template<typename T, typename Body>
    static Task<ApiResponse<T>> PostAsync(QString url, Body body, TextMap query = {}, TextMap headers = {})
    {
        Reply<HttpAnswer> reply;
        VGAPIHelpers::POST(url, ParseBody(body), query, headers,
                           [reply](const HttpAnswer &answer) { reply.send(answer); });
        co_return read<T>(co_await reply);
    }
    template<typename T, typename Body>
    static Task<ApiResponse<T>> PutAsync(QString url, Body body, TextMap query = {}, TextMap headers = {})
    {
        Reply<HttpAnswer> reply;
        VGAPIHelpers::PUT(url, ParseBody(body), query, headers,
                          [reply](const HttpAnswer &answer) { reply.send(answer); });
        co_return read<T>(co_await reply);
    }

    template<typename Body>
    static QString ParseBody(const Body &body)
    {
        if constexpr (std::is_convertible_v<Body, QString>)
            return body;
        else
            return QString::fromUtf8(toJson(body));
    }
    static ApiError TryParseError(const HttpAnswer &answer);

private:
    template<typename T>
    static VGAPIHelpers::Callback answerTo(Callback<T> callback)
    {
        return [callback = std::move(callback)](const HttpAnswer &answer) {
            const ApiResponse<T> result = read<T>(answer);
            if (callback)
                callback(result.response, result.error);
        };
    }

    template<typename T>
    static ApiResponse<T> read(const HttpAnswer &answer)
    {
        ApiResponse<T> result;
        if (!answer)
            result.error = TryParseError(answer);
        else if constexpr (std::is_same_v<T, QString>)
            result.response = QString::fromUtf8(answer.body);
        else if (!(result.response = parseJson<T>(answer.body)))
            result.error =
                ApiError{0, QStringLiteral("Response format is not valid : ") + QString::fromUtf8(answer.body)};
        if (result.error)
            logError(QStringLiteral("[VG REST] API error: %1 %2").arg(result.error->code).arg(result.error->message));
        else
            logInfo(QStringLiteral("[VG REST] API response: ") + QString::fromUtf8(answer.body));
        return result;
    }
};

} // namespace Vantigo::inline Core
