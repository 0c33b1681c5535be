/*
 * Indents compact JSON in a single pass, remembering only the depth, the previous character and
 * whether it is inside a string.
 */
#include "Modules/Rest/JsonObject.h"

namespace Vantigo::inline Core {

QByteArray indentedJson(QByteArrayView compact, int spaces)
{
    QByteArray text;
    int depth = 0;
    bool isInText = false;
    bool isEscaped = false;
    char last = 0;
    for (const char each : compact) {
        if (isInText) {
            // A quote after a backslash doesn't end the string, but in "\\" the second backslash
            // is itself escaped, so the next quote does.
            isInText = isEscaped || each != '"';
            isEscaped = !isEscaped && each == '\\';
        } else {
            // The line break waits for the character after a bracket: with 2 spaces, {"a":[]} puts
            // "a": [] on its own line, indented by two, while [] stays together.
            const bool wasOpened = last == '{' || last == '[';
            const bool closes = each == '}' || each == ']';
            depth += int(wasOpened) - int(closes);
            if (last == ',' || wasOpened != closes) // empty lists and objects stay on one line
                text += '\n' + QByteArray(spaces * depth, ' ');
            else if (last == ':')
                text += ' ';
            isInText = each == '"';
        }
        text += each;
        last = each;
    }
    return text;
}

} // namespace Vantigo::inline Core
