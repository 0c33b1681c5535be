#pragma once

#include "Core/Core.h"
#include "Shell/FeedbackManager.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

// Vibrates at every tap.
class TapFeedback : public QObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using QObject::QObject;
    Q_INVOKABLE void tap() { FeedbackManager::PlayHapticPattern(HapticPreset::LightImpact); }
};

} // namespace Pelmora
