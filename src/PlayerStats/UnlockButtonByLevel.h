#pragma once

#include "Engine/Tween.h"
#include "Engine/View.h"
#include "PlayerStats/PlayerLevelProgressData.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Covers a button until the player has reached the level of its feature. Screens put the template `LevelLock` around
// the button:
//
//     LevelLock { id: lock; feature: "WordRun"; GameButton { ... } }
//
// What belongs to the button but stands elsewhere is shown while `!lock.locked`.
class UnlockButtonByLevel : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString feature MEMBER m_feature) // a LockedFeatureType by name; empty: open to all
    Q_PROPERTY(QQuickItem *lockedIcon MEMBER m_lockedIcon)
    Q_PROPERTY(bool locked MEMBER m_locked NOTIFY lockChanged)
    Q_PROPERTY(int requiredLevel MEMBER m_requiredLevel NOTIFY lockChanged)

public:
    using View::View;

    bool IsFeatureLocked();    // and finds out the level
    void CheckCanBeUnlocked(); // the level may rise while the menu is open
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
