#pragma once

#include <QString>

namespace Engine {

// Format numbers for a language, by default the current one. They also keep their order in right-to-left text. QML has
// the same functions in `Numbers`.
QString written(qint64 number, const QString &languageId = {});                     // 5,000 or 5.000 or 5 000
QString writtenDecimal(double number, const QString &languageId = {});              // 4.0 or 4,0
QString writtenPercent(qint64 number, const QString &languageId = {});              // 50% or 50 %
QString writtenGain(qint64 number, const QString &languageId = {});                 // +5 or −5
QString writtenPercentGain(qint64 number, const QString &languageId = {});          // +50% or +50 %
QString writtenTimes(qint64 number, const QString &languageId = {});                // x5
QString writtenFraction(qint64 part, qint64 whole, const QString &languageId = {}); // 2/5

// Rewrites a price from the store in the format of the language: "€4.99" becomes "4,99 €". Returns the text unchanged
// if the value or a single currency can't be identified.
QString writtenPrice(const QString &fromStore, double value, const QString &languageId = {});

} // namespace Engine
