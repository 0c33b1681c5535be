#pragma once

#include "Core/Popups/SimplePopup.h"

#include <QVariantMap>

namespace Pelmora {

// Asks which progress to keep: the one on this device or the one in the cloud, and recommends the one with more. Each
// shows where and when it was last played. Template "Accounts/SignInSync".
class SignInSync : public SimplePopup
{
    Q_OBJECT
    QML_ELEMENT
    // {played, isRecommended, name, level, progress, experience, worldIQ, daily, endless, wordRun, levels,
    // balances: [{id, amount}]}; `cloud` also has {phone}. Progress is summed over all languages.
    Q_PROPERTY(QVariantMap local MEMBER m_local NOTIFY changed)
    Q_PROPERTY(QVariantMap cloud MEMBER m_cloud NOTIFY changed)

public:
    explicit SignInSync(QQuickItem *parent = nullptr);

    void Open(std::function<void(bool keepLocal)> chosen, std::function<void()> closed);
    Q_INVOKABLE void choose(bool keepLocal);

signals:
    void changed();

protected:
    void UpdatePopupContents() override;
    void CloseClicked() override;

private:
    void compare();

    QVariantMap m_local;
    QVariantMap m_cloud;
    std::function<void(bool)> m_chosen;
    std::function<void()> m_closed;
};

} // namespace Pelmora
