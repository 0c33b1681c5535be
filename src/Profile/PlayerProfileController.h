/*
 * Gives QML the list of badges and takes the player's claims, for the badge page of the profile.
 */
#pragma once

#include "Core/Core.h"
#include "Engine/View.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// All badges. Template "Profile/BadgesPage".
class PlayerProfileController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList badges MEMBER m_badges NOTIFY changed)

public:
    using View::View;

    static bool IsBadgeClaimed(const QString &name);

    Q_INVOKABLE void RefreshBadges();
    Q_INVOKABLE void ClaimBadge(const QString &name);
    Q_INVOKABLE void OfferToTutorial(QQuickItem *claimButton);

signals:
    void changed();
    void claimed(const QString &name, const QString &picture); // the page celebrates it, then calls RefreshBadges()

protected:
    void enabled() override;

private:
    // Holds a map for each badge with name, picture, claimed, waits and condition. RefreshBadges()
    // rebuilds the whole list.
    QVariantList m_badges;
};

} // namespace Pelmora
