#pragma once

#include <QString>

namespace Engine {

// A number as the language writes it: 5,000 or 5.000 or 5 000.
QString grouped(qint64 number, const QString &languageId);
QString written(qint64 number); // in the language of the moment

} // namespace Engine
