#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Fills two texts of a side mode's scene: its title and, for an event, the time left.
class GameModeTitleLoader : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *titleText MEMBER m_titleText)
    Q_PROPERTY(QQuickItem *subTitleText MEMBER m_subTitleText) // hidden while empty

public:
    using View::View;

protected:
    void started() override;

private:
    Task<> followTime();

    QQuickItem *m_titleText = nullptr;
    QQuickItem *m_subTitleText = nullptr;
};

} // namespace Pelmora
