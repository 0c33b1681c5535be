/*
 * Creates popups from templates, keeps them in a shared list and switches between them.
 * Registration lists a popup before initializing it, so its setup code can already find it by id.
 */
#include "Modules/Tools/UI/PopupManager.h"

#include "Engine/Log.h"
#include "Engine/Stage.h"
#include "Modules/Tools/UI/RMLayoutBuilder.h"

namespace Vantigo::inline Tools::inline UI {

static Popup *known(const QString &id)
{
    Popup *popup = PopupManager::GetPopup(id);
    if (!popup)
        logError(QStringLiteral("There is no popup %1.").arg(id));
    return popup;
}

Popup *PopupManager::RegisterPopup(const QString &templatePath)
{
    QQuickItem *made = createItem(templatePath, Stage::instance().layer(Stage::Layer::Toasts));
    auto *popup = qobject_cast<Popup *>(made);
    if (!popup || !popup->IsAvailableToRegister()) {
        destroyItemNow(made);
        return nullptr;
    }
    popup->setZ(1); // stay above items added to the layer later
    Instance().Popups.append({popup->PopupId(), popup});
    popup->Initialize();
    // Must follow Initialize, which registers the rows, columns and grids of the popup.
    RMLayoutBuilder::RebuildLayout();
    return popup;
}

void PopupManager::RegisterPopups(const QStringList &templatePaths)
{
    std::ranges::for_each(templatePaths, RegisterPopup);
}

Popup *PopupManager::GetPopup(const QString &id)
{
    for (const PopupData &each : std::as_const(Instance().Popups)) {
        // Entries of destroyed popups stay in the list as null. Skipping them lets a later popup
        // with the same id be found.
        if (each.PopupId == id && each.PopupObject)
            return each.PopupObject;
    }
    return nullptr;
}

void PopupManager::Show(const QString &id)
{
    // Guarded, because hooks and listeners that run while the others are hidden could destroy this
    // popup.
    const QPointer<Popup> popup = known(id);
    if (!popup)
        return;
    const QList<PopupData> all = Instance().Popups; // a copy, because listeners may register another popup
    for (const PopupData &each : all) {
        // This includes the requested popup: if it is already active, it is hidden and shown
        // again, with both events.
        if (each.PopupObject && each.PopupObject->isActive())
            each.PopupObject->Hide();
    }
    if (popup)
        popup->Show();
}

void PopupManager::Hide(const QString &id)
{
    if (Popup *popup = known(id))
        popup->Hide();
}

} // namespace Vantigo::inline Tools::inline UI
