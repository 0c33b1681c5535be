#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// A message with a place of its own on a screen, which fades in, stays a second and fades out. Screens place the
// template `FadingMessage` with `active: false`.
class MessageController : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    using View::View;
    void ShowMessage(); // again while shown: starts over

private:
    Tween m_motion;
};

} // namespace Pelmora
