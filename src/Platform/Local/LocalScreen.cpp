#include "Platform/Local/LocalScreen.h"

#include <QGuiApplication>

#include <utility>

namespace Pelmora::Platform::Local {

Screen &Screen::instance()
{
    static Screen *screen = new Screen; // never deleted: the services still use it when the program ends
    return *screen;
}

void Screen::openLink(const QString &link)
{
    m_link = link;
    emit linkOpened();
}

void Screen::coverGame(bool isCovered)
{
    if (auto *application = qobject_cast<QGuiApplication *>(QCoreApplication::instance()))
        emit application->applicationStateChanged(isCovered ? Qt::ApplicationInactive : Qt::ApplicationActive);
}

QString Screen::takeLink()
{
    return std::exchange(m_link, {});
}

} // namespace Pelmora::Platform::Local
