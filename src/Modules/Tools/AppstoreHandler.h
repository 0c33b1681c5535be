#pragma once

#include "Modules/Base/VGSingleton.h"

#include <QObject>

namespace Vantigo::inline Tools {

class AppstoreHandler : public QObject, public VGSingleton<AppstoreHandler>
{
public:
    void openAppInStore(const QString &appId) const;
    void openAppInStore() const; // opens this game's page

private:
    void appstoreClosed() const; // the player is back in the game
};

} // namespace Vantigo::inline Tools
