#pragma once

#include "Core/Popups/SimplePopup.h"

#include <QVariantList>

namespace Pelmora {

// Asks players who aren't signed in how they want to sign in. Template "Accounts/ChooseSignInMethod".
class ChooseSignInMethod : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList methods READ methods NOTIFY changed) // see loginButton()

public:
    using SimplePopup::SimplePopup;

    Q_INVOKABLE void LinkWithProvider(int provider);

signals:
    void changed();

protected:
    void UpdatePopupContents() override { emit changed(); }

private:
    static QVariantList methods();
};

} // namespace Pelmora
