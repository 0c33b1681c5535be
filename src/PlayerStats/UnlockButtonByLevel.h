#pragma once

#include "Engine/Tween.h"
#include "Engine/View.h"
#include "PlayerStats/PlayerLevelProgressData.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Locks a button until the player reaches the level for its feature. Wrap the button in the template `LevelLock`:
//
//     LevelLock { id: lock; feature: "WordRun"; GameButton { ... } }
//
// If other items belong to the button, show them while `!lock.locked`.
class UnlockButtonByLevel : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString feature MEMBER m_feature) // name of a LockedFeatureType; empty = never locked
    Q_PROPERTY(QQuickItem *lockedIcon MEMBER m_lockedIcon)
    Q_PROPERTY(bool locked MEMBER m_locked NOTIFY lockChanged)
    Q_PROPERTY(int requiredLevel MEMBER m_requiredLevel NOTIFY lockChanged)

public:
    using View::View;

    bool IsFeatureLocked();    // also updates requiredLevel
    void CheckCanBeUnlocked(); // call it when the level may have changed while the menu is open
    Q_INVOKABLE void EnableMessagePanel();

signals:
    void lockChanged();

protected:
    void started() override;

private:
    QString m_feature;
    QQuickItem *m_lockedIcon = nullptr;
    bool m_locked = false;
    int m_requiredLevel = 0;
    Tween m_shake;
};

} // namespace Pelmora
