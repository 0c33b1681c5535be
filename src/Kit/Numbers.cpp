/*
 * Passes numbers from QML on to the engine's formatting functions for whole numbers. Each one is
 * cut towards zero first, so 2.9 is written as 2 and -2.9 as -2; it must fit into a qint64, as the
 * conversion is undefined outside that range.
 */
#include "Kit/Numbers.h"

#include "Engine/WrittenNumbers.h"

namespace Kit {

QString Numbers::written(double number, const QString &languageId)
{
    return Engine::written(qint64(number), languageId);
}

QString Numbers::percent(double number, const QString &languageId)
{
    return Engine::writtenPercent(qint64(number), languageId);
}

QString Numbers::gain(double number, const QString &languageId)
{
    return Engine::writtenGain(qint64(number), languageId);
}

QString Numbers::percentGain(double number, const QString &languageId)
{
    return Engine::writtenPercentGain(qint64(number), languageId);
}

QString Numbers::times(double number, const QString &languageId)
{
    return Engine::writtenTimes(qint64(number), languageId);
}

QString Numbers::fraction(double part, double whole, const QString &languageId)
{
    return Engine::writtenFraction(qint64(part), qint64(whole), languageId);
}

} // namespace Kit
