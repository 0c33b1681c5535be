#pragma once

#include <QString>

namespace Engine {

// Which of its forms a word takes after a number in a language: 0 for the first.
int numberForm(const QString &languageId, qint64 number);

// Puts a number into a text. "%score%" becomes the number, "%score|point|points%" the form that goes with it.
QString fill(QString text, QAnyStringView name, qint64 number); // in the language of the moment

// With a sign: "%score% points" becomes "+5 points".
QString fillGain(QString text, QAnyStringView name, qint64 number);

} // namespace Engine
