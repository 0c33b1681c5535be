#pragma once

#include "Modules/Tools/UI/HideableObject.h"

#include <QPointer>

namespace Vantigo::inline Tools::inline UI {

class Popup;

// A page of a popup, or an overlay on top of its pages.
class Subpopup : public HideableObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    QString PopupId() const { return typeNameOf(*this); }

    void Show() override;
    void Hide() override;
    virtual void Initialize(Popup *popup);

    QPointer<Popup> basePopup;

protected:
    virtual void OnPopupShown() {}
    virtual void OnPopupHide() {}
};

struct SubPopupData
{
    QString PopupId;
    QPointer<Subpopup> PopupObject;

    bool operator==(const SubPopupData &) const = default;
    friend size_t qHash(const SubPopupData &data, size_t seed = 0)
    {
        return qHashMulti(seed, data.PopupId, data.PopupObject.data());
    }
};

// A popup of the PopupManager. Functions called with an unknown id only log an error.
//
//     Popup { subPopups: [{id: "list", popup: list}]; Subpopup { id: list } }
class Popup : public HideableObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList subPopups READ subPopups WRITE setSubPopups)

public:
    QString PopupId() const { return typeNameOf(*this); }

    void Show() override;
    void Hide() override;
    virtual bool IsAvailableToRegister() const { return true; }
    virtual void Initialize();

    Subpopup *GetPopup(const QString &id) const;
    Q_INVOKABLE void ShowSubPopup(const QString &id, bool overlay = false); // hides all others unless overlay
    Q_INVOKABLE void HideSubPopup(const QString &id);
    Q_INVOKABLE void HideAllSubPopup();

    QList<SubPopupData> SubPopups;

protected:
    virtual void OnPopupShown() {}
    virtual void OnPopupHide() {}

private:
    Subpopup *known(const QString &id) const;
    QVariantList subPopups() const;
    void setSubPopups(const QVariantList &entries);
};

} // namespace Vantigo::inline Tools::inline UI
