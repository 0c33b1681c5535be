/*
 * Shows and hides popups and their pages. Both change the active state first and then call their
 * own hook, but only a popup also raises an event of the manager. Initialize links the pages to
 * their popup, so it must run before a page uses basePopup.
 */
#include "Modules/Tools/UI/Popup.h"

#include "Engine/Log.h"
#include "Modules/Tools/UI/PopupManager.h"
#include "Modules/Tools/UI/RMLayoutBuilder.h"

namespace Vantigo::inline Tools::inline UI {

void Subpopup::Show()
{
    setActive(true);
    OnPopupShown();
}

void Subpopup::Hide()
{
    setActive(false);
    OnPopupHide();
}

void Subpopup::Initialize(Popup *popup)
{
    basePopup = popup;
}

void Popup::Show()
{
    setActive(true);
    OnPopupShown();
    PopupManager::TriggerOnPopupShown(PopupId());
}

void Popup::Hide()
{
    setActive(false);
    OnPopupHide();
    PopupManager::TriggerOnPopupHide(PopupId());
}

// Rows, columns and grids get their size from their children.
static void registerLayoutsIn(const QQuickItem *item)
{
    // Descends into positioners too, because they can be nested.
    for (QQuickItem *child : item->childItems()) {
        if (child->inherits("QQuickBasePositioner"))
            RMLayoutBuilder::RegisterLayoutForRebuild(child);
        registerLayoutsIn(child);
    }
}

void Popup::Initialize()
{
    for (const auto &[id, subpopup] : std::as_const(SubPopups)) {
        logInfo(QStringLiteral("Popup Key : ") + id);
        logInfo(QStringLiteral("Popup Value: ") + (subpopup ? subpopup->PopupId() : QString()));
        if (subpopup)
            subpopup->Initialize(this);
    }
    // Removes entries whose object was destroyed or wasn't a Subpopup.
    SubPopups.removeIf([](const SubPopupData &entry) { return !entry.PopupObject; });
    registerLayoutsIn(this);
}

Subpopup *Popup::GetPopup(const QString &id) const
{
    // Compares the id given in the list, not the page's type name. If an id occurs twice, the
    // first entry wins.
    const auto found = std::ranges::find(SubPopups, id, &SubPopupData::PopupId);
    return found == SubPopups.end() ? nullptr : found->PopupObject.data();
}

Subpopup *Popup::known(const QString &id) const
{
    Subpopup *subpopup = GetPopup(id);
    if (!subpopup)
        logError(QStringLiteral("%1 has no sub-popup %2.").arg(PopupId(), id));
    return subpopup;
}

void Popup::ShowSubPopup(const QString &id, bool overlay)
{
    // Look up the page before hiding the others, so that an unknown id leaves the current page
    // visible.
    Subpopup *subpopup = known(id);
    if (!subpopup)
        return;
    if (!overlay)
        HideAllSubPopup();
    subpopup->Show();
}

void Popup::HideSubPopup(const QString &id)
{
    if (Subpopup *subpopup = known(id))
        subpopup->Hide();
}

void Popup::HideAllSubPopup()
{
    // Hide also runs for pages that aren't active, so OnPopupHide can be called without an earlier
    // OnPopupShown.
    for (const SubPopupData &entry : std::as_const(SubPopups)) {
        if (entry.PopupObject)
            entry.PopupObject->Hide();
    }
}

QVariantList Popup::subPopups() const
{
    QVariantList entries;
    for (const auto &[id, subpopup] : SubPopups)
        entries.append(QVariantMap{{"id", id}, {"popup", QVariant::fromValue<QObject *>(subpopup)}});
    return entries;
}

void Popup::setSubPopups(const QVariantList &entries)
{
    // Replaces the whole list without linking the new pages to this popup. That happens in
    // Initialize.
    SubPopups.clear();
    for (const QVariant &each : entries) {
        const QVariantMap entry = each.toMap();
        SubPopups.append({entry["id"].toString(), qobject_cast<Subpopup *>(entry["popup"].value<QObject *>())});
    }
}

} // namespace Vantigo::inline Tools::inline UI
