#include "Platform/Local/LocalScreen.h"

#include <utility>

namespace Pelmora::Platform::Local {

Screen &Screen::instance()
{
    static Screen *screen = new Screen; // outlives the services, which end with the program
    return *screen;
}

void Screen::openLink(const QString &link)
{
    m_link = link;
    emit linkOpened();
}

QString Screen::takeLink()
{
    return std::exchange(m_link, {});
}

} // namespace Pelmora::Platform::Local
