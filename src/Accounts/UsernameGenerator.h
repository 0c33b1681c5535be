/*
 * Makes random names for accounts by filling 12 places one by one, each drawn independently, so
 * characters may repeat and uniqueness isn't checked.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/Device.h"

#include <QString>

namespace Pelmora::UsernameGenerator {

// 12 random letters and digits.
inline QString GenerateUsername()
{
    constexpr QLatin1String Characters{"ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789"};
    QString name(12, u' ');
    for (QChar &character : name)
        character = Characters[randomInt(0, int(Characters.size()))];
    return name;
}

} // namespace Pelmora::UsernameGenerator
