#pragma once

#include <QObject>
#include <qqml.h>

namespace Kit {

// The fonts in assets/Fonts. The first call adds them all, and must come before a window is shown: a font that is added
// later makes Qt 6.4 free older ones in the renderer's thread while texts still use them.
class Fonts : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QString familyOf(const QString &languageId);
};

} // namespace Kit
