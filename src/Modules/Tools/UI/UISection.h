#pragma once

#include "Modules/Tools/UI/Popup.h"

namespace Vantigo::inline Tools::inline UI {

class UISection;

// A line of a section. Its type name identifies it.
class UIField : public Engine::View
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    void InitFieldWithUISection(UISection *section);

    virtual void CheckActivationField() {} // hides the field if it has nothing to show
    virtual void InitalizeField() = 0;
    virtual void UpdateField() = 0;

    QPointer<UISection> uiSection;
};

// A group of fields in a sub-popup. Functions called with an unknown name only log an error.
//
//     UISection { fields: [version, account]; VersionField { id: version } ... }
class UISection : public HideableObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList fields READ fields WRITE setFields)

public:
    void Show() override { setActive(true); }
    void Hide() override { setActive(false); }
    Q_INVOKABLE virtual void Initialize(Subpopup *subpopup);
    Q_INVOKABLE virtual void UpdateFields();

    UIField *GetField(const QString &name) const;
    Q_INVOKABLE void ShowField(const QString &name) { switchField(name, true); }
    Q_INVOKABLE void HideField(const QString &name) { switchField(name, false); }

    // Shows or hides a page of the popup that contains this section.
    Q_INVOKABLE void ShowSubpopup(const QString &name, bool overlay = false);
    Q_INVOKABLE void HideSubpopup(const QString &name, bool overlay = false);

    QList<QPointer<UIField>> Fields;
    QPointer<Subpopup> SubPopupParent;

protected:
    void created() override { prepareFields(); }

private:
    void prepareFields();
    void switchField(const QString &name, bool isOn);
    Popup *popup() const;
    QVariantList fields() const;
    void setFields(const QVariantList &fields);
};

} // namespace Vantigo::inline Tools::inline UI
