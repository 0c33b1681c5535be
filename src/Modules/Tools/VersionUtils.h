#pragma once

#include "Modules/Base/Event.h"

#include <QStringList>

namespace Vantigo::inline Tools {

enum class CompareVersionResult { Equal, FirstIsGreater, SecondIsGreater };

// Compares versions such as "1.10.2". Only parts that both versions have are compared: "2.0" equals "2.0.1".
class VersionUtils
{
public:
    static CompareVersionResult CompareVersions(const QString &first, const QString &second);
    static QString GetLatest(const QStringList &versions);
};

} // namespace Vantigo::inline Tools
