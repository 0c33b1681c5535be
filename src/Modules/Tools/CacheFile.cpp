#include "Modules/Tools/CacheFile.h"

namespace Vantigo::inline Tools {

QByteArray indentedJson(const QByteArray &json)
{
    QByteArray result;
    int depth = 0;
    bool isInText = false;
    const auto breakLine = [&] { result += '\n' + QByteArray(depth * 4, ' '); };
    for (qsizetype i = 0; i < json.size(); ++i) {
        const char c = json[i];
        if (isInText || c == '"') {
            result += c;
            if (c == '\\')
                result += json[++i];
            else if (c == '"')
                isInText = !isInText;
            continue;
        }
        const bool isEmptyPair = i + 1 < json.size() && (json[i + 1] == ']' || json[i + 1] == '}');
        if (c == '}' || c == ']') {
            if (json[i - 1] != '{' && json[i - 1] != '[') {
                --depth;
                breakLine();
            }
            result += c;
        } else if (c == '{' || c == '[') {
            result += c;
            if (!isEmptyPair) {
                ++depth;
                breakLine();
            }
        } else if (c == ',') {
            result += c;
            breakLine();
        } else if (c == ':') {
            result += ": ";
        } else {
            result += c;
        }
    }
    return result;
}

} // namespace Vantigo::inline Tools
