#pragma once

#include "Platform/Identities.h"

#include <QSet>

namespace Pelmora::Platform::Local {

// Who holds the phone, as the providers know them. A test lets somebody else sign in, or nobody:
//
//     Local::person().name = "Ann";
//     Local::person().declines = true;
struct Person
{
    QString name = QStringLiteral("Player");
    bool declines = false;
    QSet<IdentityProvider> providers; // that only some phones offer, beside Facebook
};

Person &person();

} // namespace Pelmora::Platform::Local
