#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"

#include <QQuickItem>

namespace Pelmora {

// Covers the game while an ad that the player has asked for is loading. After a few seconds they may leave, also by the
// back key. Template "Shell/AdCover".
class AdCover : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool canLeave MEMBER m_canLeave NOTIFY canLeaveChanged)

public:
    using QQuickItem::QQuickItem;

    Q_INVOKABLE void leave();

signals:
    void canLeaveChanged();
    void abandoned();

protected:
    void componentComplete() override;

private:
    Task<> offerToLeave();
    Task<> leaveSoon();

    bool m_canLeave = false;
};

} // namespace Pelmora
