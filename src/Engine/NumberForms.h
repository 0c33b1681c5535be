#pragma once

#include <QString>

namespace Engine {

// Returns which plural form a word takes after a number in a language; 0 is the first.
int numberForm(const QString &languageId, qint64 number);

// Inserts a number into a text: "%score%" becomes the number, "%score|point|points%" the matching plural form.
QString fill(QString text, QAnyStringView name, qint64 number); // in the current language

// Like fill(), with a sign: "%score% points" becomes "+5 points".
QString fillGain(QString text, QAnyStringView name, qint64 number);

} // namespace Engine
