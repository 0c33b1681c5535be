#pragma once

#include "Engine/OrderedMap.h"
#include "Modules/Base/Event.h"
#include "Platform/Http.h"

namespace Vantigo::inline Tools {

// Downloads files and uploads data.
class WebUtils
{
public:
    using HttpAnswer = Pelmora::Platform::HttpAnswer;

    // If a download fails, an existing file stays unchanged.
    static Task<bool> DownloadFile(QString url, QString path);
    static Task<HttpAnswer> DownloadFileWAuthorization(QString url, QString path); // signed for the publisher's server
    static Task<HttpAnswer> UploadData(QString url, QString json);                 // also signed

    static OrderedMap<QString, QString> ParseQueryParams(const QString &url);
};

} // namespace Vantigo::inline Tools
