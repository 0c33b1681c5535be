/*
 * Downloads files, uploads signed JSON and splits the query of an address into parameters. Both
 * download methods go through the download helper, which writes the body to the path and records
 * an empty body or a failed write as an error in the answer. The methods themselves prepare the
 * request and log failures.
 */
#include "Modules/Tools/WebUtils.h"

#include "Engine/Files.h"
#include "Engine/Log.h"
#include "Modules/Rest/VGAPIHelpers.h"
#include "Platform/Services.h"

#include <QUrl>

namespace Vantigo::inline Tools {

using Pelmora::Platform::HttpRequest;
using Pelmora::Platform::services;

namespace {

const QString Authorization = QStringLiteral("authorization");

// The request and path are taken by value, so they live in the coroutine while it waits.
Task<HttpAnswer> download(HttpRequest request, QString path)
{
    HttpAnswer answer = co_await services().http->send(request);
    // An empty body is not written, so it can't replace an existing file.
    if (answer && answer.body.isEmpty())
        answer.error = QStringLiteral("Response code %1. The response data is empty.").arg(answer.status);
    else if (answer && !writeFile(path, answer.body))
        answer.error = QStringLiteral("The file cannot be written");
    if (answer)
        logInfo(QStringLiteral("File downloaded: ") + path);
    co_return answer;
}

} // namespace

Task<bool> WebUtils::DownloadFile(QString url, QString path)
{
    HttpRequest request;
    request.url = url;
    const HttpAnswer answer = co_await download(request, path);
    // Integer division matches the statuses 200 to 299, so a 204 without data gets its own
    // message.
    if (answer.status / 100 == 2 && answer.body.isEmpty())
        logError(QStringLiteral("[WebUtils] Downloaded data is null for '%1' (HTTP %2)").arg(path).arg(answer.status));
    else if (!answer)
        logError(QStringLiteral("[WebUtils] File download failed for '%1': %2").arg(path, answer.error));
    co_return bool(answer);
}

Task<HttpAnswer> WebUtils::DownloadFileWAuthorization(QString url, QString path)
{
    HttpRequest request;
    request.url = url;
    // A download has no body, so the address is signed. UploadData signs the JSON text that it
    // sends.
    request.headers.insert(Authorization, VGAPIHelpers::CreateAuthorizationHeader(url));
    const HttpAnswer answer = co_await download(request, path);
    if (!answer)
        logError(QStringLiteral("File download error: ") + answer.error);
    co_return answer;
}

Task<HttpAnswer> WebUtils::UploadData(QString url, QString json)
{
    HttpRequest request;
    request.url = url;
    request.method = "POST";
    request.body = json.toUtf8();
    request.headers.insert(QStringLiteral("content-Type"), QStringLiteral("application/json"));
    request.headers.insert(Authorization, VGAPIHelpers::CreateAuthorizationHeader(json));
    co_return co_await services().http->send(request);
}

OrderedMap<QString, QString> WebUtils::ParseQueryParams(const QString &url)
{
    const auto decode = [](const QString &text) { return QUrl::fromPercentEncoding(text.toUtf8()); };
    OrderedMap<QString, QString> parameters;
    // The fragment is cut off first: "a?x=1&y=b%20c#top" leaves "x=1&y=b%20c". Without a question
    // mark the query is empty, and so is the result.
    const QString query = url.section(u'#', 0, 0).section(u'?', 1);
    // Splitting before decoding keeps an encoded "%26" inside its value. Just the first equals
    // sign separates, so "k=a=b" gives "a=b" for "k".
    for (const QString &pair : query.split(u'&', Qt::SkipEmptyParts))
        parameters.insert(decode(pair.section(u'=', 0, 0)), decode(pair.section(u'=', 1)));
    return parameters;
}

} // namespace Vantigo::inline Tools
