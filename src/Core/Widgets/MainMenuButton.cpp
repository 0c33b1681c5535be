/*
 * Creates a menu button from its template and connects its click. The listener belongs to the
 * inner pressable item but has the whole view as its receiver, so it ends with either of them.
 */
#include "Core/Widgets/MainMenuButton.h"

#include "Core/Widgets/Clicks.h"

namespace Pelmora {

MainMenuButton *MainMenuButton::Add(QQuickItem *group, const QString &name, const QString &iconName,
                                    const QString &text, std::function<void()> clicked)
{
    auto *added =
        createView<MainMenuButton>(QStringLiteral("Core/MenuButton"), group, {{"iconName", iconName}, {"text", text}});
    if (!added)
        return nullptr;
    // The template must have set `button` by now.
    added->button->setObjectName(name);
    AddClickListener(added->button, added, std::move(clicked));
    return added;
}

} // namespace Pelmora
