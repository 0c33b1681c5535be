#include "Kit/Numbers.h"

#include "Engine/WrittenNumbers.h"

namespace Kit {

QString Numbers::written(double number, const QString &languageId)
{
    return Engine::grouped(qint64(number), languageId);
}

} // namespace Kit
