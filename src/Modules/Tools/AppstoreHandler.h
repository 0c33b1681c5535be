#pragma once

#include "Modules/Base/VGSingleton.h"

namespace Vantigo::inline Tools {

class AppstoreHandler : public VGSingleton<AppstoreHandler>
{
public:
    void openAppInStore(const QString &appId) const;
    void openAppInStore() const; // opens this game's page
};

} // namespace Vantigo::inline Tools
