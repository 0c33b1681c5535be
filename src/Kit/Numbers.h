#pragma once

#include <QObject>
#include <qqml.h>

namespace Kit {

// Numbers that stand alone on a screen: Numbers.written(5000, Texts.languageId) is 5,000 or 5.000. Those within a text
// are put in by Texts.fill.
class Numbers : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QString written(double number, const QString &languageId);
};

} // namespace Kit
