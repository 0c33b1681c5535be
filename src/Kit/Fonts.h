#pragma once

#include <QObject>
#include <qqml.h>

namespace Kit {

// The fonts in assets/Fonts. A family is loaded when it is first asked for, and then all texts on the screen are laid
// out anew.
class Fonts : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QString familyOf(const QString &languageId);
};

} // namespace Kit
