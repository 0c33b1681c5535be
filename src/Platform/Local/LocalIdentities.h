#pragma once

#include "Platform/Identities.h"

#include <QSet>

namespace Pelmora::Platform::Local {

// The person using the phone, as the providers know them. Tests can change the person, or let them cancel every
// sign-in:
//
//     Local::person().name = "Ann";
//     Local::person().declines = true;
struct Person
{
    QString name = QStringLiteral("Player");
    bool declines = false;
    QSet<IdentityProvider> providers; // available in addition to Facebook
};

Person &person();

} // namespace Pelmora::Platform::Local
