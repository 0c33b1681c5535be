#pragma once

#include <QObject>
#include <QSet>
#include <qqml.h>

namespace Kit {

// The fonts in assets/Fonts. A family is loaded when the first text asks for it.
class Fonts : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE QString familyOf(const QString &languageId);

private:
    QSet<QString> m_loaded;
};

} // namespace Kit
