#pragma once

#include <QObject>
#include <qqml.h>

namespace Kit {

// Formats numbers that stand alone on a screen, like Engine/WrittenNumbers.h: Numbers.written(5000, Texts.languageId)
// is 5,000 or 5.000. For numbers within a text, use Texts.fill.
class Numbers : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QString written(double number, const QString &languageId);
    Q_INVOKABLE static QString percent(double number, const QString &languageId);              // 50 %
    Q_INVOKABLE static QString gain(double number, const QString &languageId);                 // +5
    Q_INVOKABLE static QString percentGain(double number, const QString &languageId);          // +50 %
    Q_INVOKABLE static QString times(double number, const QString &languageId);                // x5
    Q_INVOKABLE static QString fraction(double part, double whole, const QString &languageId); // 2/5
};

} // namespace Kit
