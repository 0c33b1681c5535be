/*
 * Puts numbers into texts together with the word form that fits them. The two public fill
 * functions differ only in how the number is written; they share one replacement that first
 * resolves the lists of forms and then the plain placeholders.
 */
#include "Engine/NumberForms.h"

#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"

#include <QStringList>

#include <algorithm>

namespace Engine {

namespace {

// очко, очка, очков
int russianForm(int ones, int tens)
{
    // 21 gives form 0, 3 gives form 1, and 11 gives form 2 because of its tens digit.
    if (ones == 1 && tens != 1)
        return 0;
    return ones >= 2 && ones <= 4 && tens != 1 ? 1 : 2;
}

// نقطة، نقطتان، نقاط، نقطة
int arabicForm(qint64 number)
{
    if (number == 1 || number == 2)
        return int(number - 1);
    // 103 leaves 3 and gives form 2; 0, 11 and 100 give form 3.
    return number % 100 >= 3 && number % 100 <= 10 ? 2 : 3;
}

} // namespace

int numberForm(const QString &languageId, qint64 number)
{
    number = std::abs(number);
    if (languageId == u"JA" || languageId == u"KO")
        return 0;
    if (languageId == u"RU")
        return russianForm(int(number % 10), int(number / 10 % 10));
    if (languageId == u"AR")
        return arabicForm(number);
    if (languageId == u"FR" || languageId == u"PT")
        return number > 1 ? 1 : 0;
    return number == 1 ? 0 : 1;
}

namespace {

QString fillIn(QString text, QAnyStringView name, qint64 number, const QString &figure)
{
    const QString start = u'%' + name.toString() + u'|';
    for (qsizetype from = text.indexOf(start); from >= 0; from = text.indexOf(start, from)) {
        const qsizetype end = text.indexOf(u'%', from + 1);
        if (end < 0)
            break;
        const QStringList forms = text.mid(from + start.size(), end - from - start.size()).split(u'|');
        // A text with fewer forms than the language needs gets its last one: with two forms, the
        // Russian 5 takes index 1 instead of 2.
        const int form = std::min(numberForm(Texts::instance().languageId(), number), int(forms.size()) - 1);
        text.replace(from, end + 1 - from, forms[form]);
    }
    return text.replace(u'%' + name.toString() + u'%', figure);
}

} // namespace

QString fill(QString text, QAnyStringView name, qint64 number)
{
    return fillIn(std::move(text), name, number, written(number));
}

QString fillGain(QString text, QAnyStringView name, qint64 number)
{
    return fillIn(std::move(text), name, number, writtenGain(number));
}

} // namespace Engine
