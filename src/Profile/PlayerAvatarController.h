#pragma once

#include "Core/Core.h"
#include "Engine/View.h"
#include "PlayerStats/ProfileCatalogues.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

enum class AvatarState { Locked, Claimed, UnClaimed };

// All avatars, with a tab for each type. Template "Profile/AvatarsPage".
class PlayerAvatarController : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tab MEMBER m_tab NOTIFY changed)
    Q_PROPERTY(QVariantList avatars MEMBER m_avatars NOTIFY changed) // of the tab
    Q_PROPERTY(int mostInTab READ mostInTab CONSTANT)
    Q_PROPERTY(QVariantList news MEMBER m_news NOTIFY changed) // for each tab, whether something can be collected

public:
    using View::View;

    // Also saves an avatar as earned once its condition is met; nothing else does.
    static AvatarState GetAvatarState(const PlayerAvatar &avatar);
    static bool IsAnyAvatarUnclaimed(AvatarType type);

    Q_INVOKABLE void LoadSelectedTypeOfAvatars(int tab);
    Q_INVOKABLE void Refresh();
    Q_INVOKABLE void OnClickedAvatar(int id); // wears it if the player owns it
    Q_INVOKABLE void OnClickedBuyButton(int id);
    Q_INVOKABLE void OnClickedClaimButton(int id);

signals:
    void changed();
    void unlocked(int id, const QString &picture); // the page celebrates it, then calls Refresh()

protected:
    void enabled() override;

private:
    static int mostInTab();

    int m_tab = 0;
    QVariantList m_avatars;
    QVariantList m_news;
};

} // namespace Pelmora
