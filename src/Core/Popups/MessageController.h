#pragma once

#include "Core/Core.h"
#include "Engine/Tween.h"
#include "Engine/View.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// A message with a fixed place on a screen: it fades in, stays for a second and fades out. Screens add the template
// `FadingMessage` with `active: false`.
class MessageController : public View
{
    Q_OBJECT
    QML_ELEMENT

public:
    using View::View;
    void ShowMessage(); // restarts if already shown

private:
    Tween m_motion;
};

} // namespace Pelmora
