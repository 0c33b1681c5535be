/*
 * Fills two labels when their views are created: one gets the application's display name in place
 * of a marker, the other gets the app's version. A view without a label changes nothing.
 */
#include "Modules/Tools/ProductTexts.h"

#include "Engine/Log.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"

#include <QGuiApplication>

namespace Vantigo {

using namespace Engine;

void VGProductNameText::created()
{
    const QString name = QGuiApplication::applicationDisplayName();
    if (name.isEmpty())
        logWarning(QStringLiteral("Game Name is missing in VGMainSettings."));
    else if (m_label)
        m_label->setProperty("text", m_label->property("text").toString().replace(QStringLiteral("THE GAME"), name));
}

void VGVersionText::created()
{
    if (m_label)
        m_label->setProperty("text", Pelmora::Platform::services().phone->appVersion());
}

} // namespace Vantigo
