#pragma once

#include "Engine/OrderedMap.h"
#include "Modules/Base/Event.h"
#include "Platform/Http.h"

namespace Vantigo::inline Tools {

// Files from the web, and to it.
class WebUtils
{
public:
    using HttpAnswer = Pelmora::Platform::HttpAnswer;

    // A download that fails leaves a file that is there already as it is.
    static Task<bool> DownloadFile(QString url, QString path);
    static Task<HttpAnswer> DownloadFileWAuthorization(QString url, QString path); // signed for the publisher's server
    static Task<HttpAnswer> UploadData(QString url, QString json);                 // signed, too

    static OrderedMap<QString, QString> ParseQueryParams(const QString &url);
};

} // namespace Vantigo::inline Tools
