#pragma once

#include "Core/Popups/SimplePopup.h"

#include <QVariantMap>

namespace Pelmora {

// The progress on this device beside that in the cloud. Template "Accounts/SignInSync".
class SignInSync : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    // {name, level, experience, progress, worldIQ, daily, wordRun, levels, balances: [{id, amount}]}
    Q_PROPERTY(QVariantMap local READ local NOTIFY changed)
    Q_PROPERTY(QVariantMap cloud READ cloud NOTIFY changed)

public:
    using SimplePopup::SimplePopup;

    void Open(std::function<void(bool keepLocal)> chosen, std::function<void()> closed);
    Q_INVOKABLE void choose(bool keepLocal);

signals:
    void changed();

protected:
    void UpdatePopupContents() override { emit changed(); }
    void CloseClicked() override;

private:
    static QVariantMap local();
    static QVariantMap cloud();

    std::function<void(bool)> m_chosen;
    std::function<void()> m_closed;
};

} // namespace Pelmora
