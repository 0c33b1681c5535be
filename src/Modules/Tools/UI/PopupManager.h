#pragma once

#include "Modules/Base/VGSingleton.h"
#include "Modules/Tools/UI/Popup.h"

namespace Vantigo::inline Tools::inline UI {

struct PopupData
{
    QString PopupId;
    QPointer<Popup> PopupObject;

    bool operator==(const PopupData &) const = default;
};

// Holds the modules' popups over all of the game, and shows one at a time. An id that it does not know is logged, and
// changes nothing.
class PopupManager : public VGSingleton<PopupManager>
{
public:
    static Event<int> &OnMenuEntered() { return Instance().m_menuEntered; }
    static Event<QString> &OnPopupShown() { return Instance().m_popupShown; }
    static Event<QString> &OnPopupHide() { return Instance().m_popupHidden; }
    static void TriggerOnMainMenuEnter(int menuId) { OnMenuEntered().raise(menuId); }
    static void TriggerOnPopupShown(const QString &id) { OnPopupShown().raise(id); }
    static void TriggerOnPopupHide(const QString &id) { OnPopupHide().raise(id); }

    // Makes one from its template. Null when that is no popup, or one that is not to be had.
    static Popup *RegisterPopup(const QString &templatePath);
    static void RegisterPopups(const QStringList &templatePaths);

    static void Show(const QString &id); // in place of all others
    static void Hide(const QString &id);
    static Popup *GetPopup(const QString &id); // the first that has it, or null

    QList<PopupData> Popups; // in the order of their registration

private:
    Event<int> m_menuEntered;
    Event<QString> m_popupShown;
    Event<QString> m_popupHidden;
};

} // namespace Vantigo::inline Tools::inline UI
