#pragma once

#include "Engine/Files.h"
#include "Engine/Json.h"
#include "Engine/Log.h"
#include "Modules/Base/Event.h"
#include "Modules/Rest/JsonObject.h"

#include <stdexcept>

namespace Vantigo::inline Tools {

// A record saved in its own file in the data directory.
template<typename T>
class CacheFile
{
public:
    explicit CacheFile(QString fileName) : m_fileName(std::move(fileName)) {}

    QString Path() const { return QStringLiteral("%1/%2.json").arg(dataDirectory(), m_fileName); }

    std::optional<T> Read() const // throws std::invalid_argument if the file isn't valid
    {
        const std::optional<QByteArray> file = readFile(Path());
        if (!file) {
            logWarning(Path() + QStringLiteral(" doesn't exist !"));
            return {};
        }
        T data;
        if (const JsonResult result = readJson(*file, data); !result)
            throw std::invalid_argument(Path().toStdString() + ": " + result.error.toStdString());
        return data;
    }

    void Create() const
    {
        if (readFile(Path()))
            logWarning(Path() + QStringLiteral(" already exist !"));
        else
            writeFile(Path(), R"({"":{}})");
    }

    void Update(const T &data) const { writeFile(Path(), indentedJson(toJson(data), 4)); }

private:
    QString m_fileName;
};

} // namespace Vantigo::inline Tools
