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

// Shows the modules' popups above the game, one at a time. Functions called with an unknown id only log an error.
class PopupManager : public VGSingleton<PopupManager>
{
public:
    static Event<int> &OnMenuEntered() { return Instance().m_menuEntered; }
    static Event<QString> &OnPopupShown() { return Instance().m_popupShown; }
    static Event<QString> &OnPopupHide() { return Instance().m_popupHidden; }
    static void TriggerOnMainMenuEnter(int menuId) { OnMenuEntered().raise(menuId); }
    static void TriggerOnPopupShown(const QString &id) { OnPopupShown().raise(id); }
    static void TriggerOnPopupHide(const QString &id) { OnPopupHide().raise(id); }

    // Creates a popup from its template. Returns null if the template isn't a popup, or isn't available.
    static Popup *RegisterPopup(const QString &templatePath);
    static void RegisterPopups(const QStringList &templatePaths);

    static void Show(const QString &id); // hides all others
    static void Hide(const QString &id);
    static Popup *GetPopup(const QString &id); // the first one with this id, or null

    QList<PopupData> Popups; // in the order of registration

private:
    Event<int> m_menuEntered;
    Event<QString> m_popupShown;
    Event<QString> m_popupHidden;
};

} // namespace Vantigo::inline Tools::inline UI
