#pragma once

#include <QString>

namespace Engine {

// Figures as each language writes them, by default that of the moment. In a line that runs from the right they keep
// their order. QML has the same ones in `Numbers`.
QString written(qint64 number, const QString &languageId = {});                     // 5,000 or 5.000 or 5 000
QString writtenDecimal(double number, const QString &languageId = {});              // 4.0 or 4,0
QString writtenPercent(qint64 number, const QString &languageId = {});              // 50% or 50 %
QString writtenGain(qint64 number, const QString &languageId = {});                 // +5 or −5
QString writtenPercentGain(qint64 number, const QString &languageId = {});          // +50% or +50 %
QString writtenTimes(qint64 number, const QString &languageId = {});                // x5
QString writtenFraction(qint64 part, qint64 whole, const QString &languageId = {}); // 2/5

// What the store writes as its own country does: "€4.99" becomes "4,99 €". A text in which the value or its one
// currency can't be made out stays as it is.
QString writtenPrice(const QString &fromStore, double value, const QString &languageId = {});

} // namespace Engine
