#pragma once

#include <QObject>
#include <qqml.h>

namespace Kit {

// The fonts in assets/Fonts. The first call loads them all, and must happen before a window is shown: when a font is
// added later, Qt 6.4 frees older ones in the render thread while texts still use them.
class Fonts : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QString familyOf(const QString &languageId);
};

} // namespace Kit
