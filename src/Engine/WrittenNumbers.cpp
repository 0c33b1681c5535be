#include "Engine/WrittenNumbers.h"

#include "Engine/Texts.h"

namespace Engine {

QString grouped(qint64 number, const QString &languageId)
{
    const bool withSpaces = languageId == u"FR" || languageId == u"RU";
    const bool withDots = languageId == u"DE" || languageId == u"ES" || languageId == u"IT" || languageId == u"PT";
    const QChar separator = withSpaces ? QChar(QChar::Nbsp) : withDots ? u'.' : u',';
    QString digits = QString::number(number);
    for (qsizetype at = digits.size() - 3; at > (number < 0 ? 1 : 0); at -= 3)
        digits.insert(at, separator);
    return digits;
}

QString written(qint64 number)
{
    return grouped(number, Texts::instance().languageId());
}

} // namespace Engine
