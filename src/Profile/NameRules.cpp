#include "Profile/NameRules.h"

#include "Profile/ProfanityFilter.h"

namespace Pelmora {

QString refusalOfName(const QString &name)
{
    constexpr int ShortestName = 4;
    if (ProfanityFilter::ContainsBadWord(name))
        return QStringLiteral("change_name_error_invalid");
    if (name.size() < ShortestName || name.trimmed().isEmpty())
        return QStringLiteral("change_name_error_too_short");
    return {};
}

} // namespace Pelmora
