#pragma once

#include "Core/Core.h"
#include "Engine/Task.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Writes the title of the side mode and, for an event, the time that is left into two texts of its scene.
class GameModeTitleLoader : public View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *titleText MEMBER m_titleText)
    Q_PROPERTY(QQuickItem *subTitleText MEMBER m_subTitleText) // hidden until there is something to say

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
