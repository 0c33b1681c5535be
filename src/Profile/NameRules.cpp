/*
 * Decides whether a player may have a name: it returns the text key of the refusal, or an empty
 * string.
 */
#include "Profile/NameRules.h"

#include "Profile/ProfanityFilter.h"

#include <algorithm>

namespace Pelmora {

// Some characters that count as letters are blank, too.
static bool showsSomething(char32_t sign)
{
    constexpr char32_t Blanks[] = {0x115F, 0x1160, 0x2800, 0x3164, 0xFFA0};
    return QChar::isPrint(sign) && !QChar::isSpace(sign) && !QChar::isMark(sign) &&
           std::ranges::find(Blanks, sign) == std::end(Blanks);
}

QString refusalOfName(const QString &name)
{
    if (ProfanityFilter::ContainsBadWord(name))
        return QStringLiteral("change_name_error_invalid");
    // none_of is also true for an empty list, so an empty name is refused here too.
    if (std::ranges::none_of(name.toUcs4(), showsSomething))
        return QStringLiteral("change_name_error_too_short");
    return {};
}

} // namespace Pelmora
