/*
 * Connects a section with its fields and its page, and passes requests on to them. Fields are
 * prepared on creation and again in Initialize, so their setup must tolerate running more than
 * once. Requests for other pages go through the section's page to its popup.
 */
#include "Modules/Tools/UI/UISection.h"

#include "Engine/Log.h"

namespace Vantigo::inline Tools::inline UI {

using Engine::logError;

void UIField::InitFieldWithUISection(UISection *section)
{
    // Set this first, so that CheckActivationField can already use the section.
    uiSection = section;
    CheckActivationField();
}

void UISection::Initialize(Subpopup *subpopup)
{
    SubPopupParent = subpopup;
    prepareFields();
}

void UISection::prepareFields()
{
    // setFields stores null for objects that aren't fields. They must go before the loop, which
    // doesn't check for null.
    Fields.removeAll(nullptr);
    for (UIField *field : std::as_const(Fields)) {
        field->InitFieldWithUISection(this);
        field->InitalizeField();
    }
}

void UISection::UpdateFields()
{
    for (UIField *field : std::as_const(Fields)) {
        if (field)
            field->UpdateField();
    }
}

UIField *UISection::GetField(const QString &name) const
{
    // Of two fields with the same type name, only the first can be found.
    const auto found =
        std::ranges::find_if(Fields, [&](const UIField *each) { return each && typeNameOf(*each) == name; });
    return found == Fields.end() ? nullptr : found->data();
}

void UISection::switchField(const QString &name, bool isOn)
{
    if (UIField *field = GetField(name))
        field->setActive(isOn);
    else
        logError(QStringLiteral("%1 has no field %2.").arg(typeNameOf(*this), name));
}

Popup *UISection::popup() const
{
    // Needs both links: the section's Initialize sets the page, and the page's Initialize sets its
    // popup.
    Popup *owner = SubPopupParent ? SubPopupParent->basePopup.data() : nullptr;
    if (!owner)
        logError(QStringLiteral("%1 belongs to no popup yet.").arg(typeNameOf(*this)));
    return owner;
}

void UISection::ShowSubpopup(const QString &name, bool overlay)
{
    if (Popup *owner = popup())
        owner->ShowSubPopup(name, overlay);
}

void UISection::HideSubpopup(const QString &name, bool /*overlay*/)
{
    if (Popup *owner = popup())
        owner->HideSubPopup(name);
}

QVariantList UISection::fields() const
{
    QVariantList all;
    for (UIField *field : Fields)
        all.append(QVariant::fromValue<QObject *>(field));
    return all;
}

void UISection::setFields(const QVariantList &fields)
{
    Fields.clear();
    for (const QVariant &field : fields)
        Fields.append(qobject_cast<UIField *>(field.value<QObject *>()));
}

} // namespace Vantigo::inline Tools::inline UI
