/*
 * Writes numbers and store prices with the separators, percent sign and currency position of a
 * language. The public functions turn an empty language id into the current one, take its Habits
 * from habitsOf() and build the digits with grouped(). Signed numbers and percentages in Arabic
 * are wrapped in Unicode isolates. writtenPrice() first goes the other way: it strips the store's
 * text down to digits and a currency, and then formats them anew.
 */
#include "Engine/WrittenNumbers.h"

#include "Engine/Texts.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// habitsOf() fills this by position, so the order of the fields matters.
struct Habits
{
    QChar group;
    QChar decimal;
    QString percent;
    bool currencyFirst;
    bool currencyApart;
};

const QString Apart = QStringLiteral("\u00A0%");
const QString Joined = QStringLiteral("%");

Habits habitsOf(const QString &languageId)
{
    if (languageId == u"FR" || languageId == u"RU")
        return {QChar::Nbsp, u',', Apart, false, true};
    if (languageId == u"DE" || languageId == u"ES")
        return {u'.', u',', Apart, false, true};
    if (languageId == u"IT" || languageId == u"PT") // Brazilian Portuguese
        return {u'.', u',', Joined, languageId == u"PT", true};
    if (languageId == u"AR")
        return {u',', u'.', Joined, false, true};
    return {u',', u'.', Joined, true, false};
}

QString languageOr(const QString &languageId)
{
    return languageId.isEmpty() ? Texts::instance().languageId() : languageId;
}

// Isolates a number with invisible characters, so that Arabic text doesn't reorder it.
QString fromLeft(const QString &figure, const QString &languageId)
{
    return languageId == u"AR" ? QChar(0x2066) + figure + QChar(0x2069) : figure;
}

QString fromRight(const QString &figure)
{
    return QChar(0x2067) + figure + QChar(0x2069);
}

QString grouped(QString digits, const Habits &habits)
{
    // From the end, so that insertions don't shift the places still to come: 1234567 is cut at 4,
    // then at 1. Three digits or fewer stay whole.
    for (qsizetype at = digits.size() - 3; at > 0; at -= 3)
        digits.insert(at, habits.group);
    return digits;
}

QString grouped(qint64 number, const Habits &habits)
{
    return grouped(QString::number(std::abs(number)), habits);
}

QString signOf(qint64 number)
{
    return number < 0 ? QStringLiteral("\u2212") : QStringLiteral("+");
}

QString withoutMarks(QString text)
{
    // Marks go first, because one at the edge would keep trimmed() from reaching the space behind
    // it.
    return text.removeIf([](QChar letter) { return letter.category() == QChar::Other_Format; }).trimmed();
}

} // namespace

QString written(qint64 number, const QString &languageId)
{
    const QString language = languageOr(languageId), digits = grouped(number, habitsOf(language));
    return number < 0 ? fromLeft(signOf(number) + digits, language) : digits;
}

QString writtenDecimal(double number, const QString &languageId)
{
    // Rounded before splitting, so that a carry reaches the whole part: 4.96 becomes 50 tenths and
    // then 5.0.
    const qint64 tenths = std::llround(number * 10);
    const Habits habits = habitsOf(languageOr(languageId));
    return written(tenths / 10, languageId) + habits.decimal + QString::number(std::abs(tenths % 10));
}

QString writtenPercent(qint64 number, const QString &languageId)
{
    const QString language = languageOr(languageId);
    return fromLeft(written(number, language) + habitsOf(language).percent, language);
}

QString writtenGain(qint64 number, const QString &languageId)
{
    const QString language = languageOr(languageId);
    return fromLeft(signOf(number) + grouped(number, habitsOf(language)), language);
}

QString writtenPercentGain(qint64 number, const QString &languageId)
{
    const QString language = languageOr(languageId);
    return fromLeft(writtenGain(number, language) + habitsOf(language).percent, language);
}

QString writtenTimes(qint64 number, const QString &languageId)
{
    return u'x' + written(number, languageId);
}

QString writtenFraction(qint64 part, qint64 whole, const QString &languageId)
{
    return written(part, languageId) + u'/' + written(whole, languageId); // with spaces, Arabic text would reorder it
}

QString writtenPrice(const QString &fromStore, double value, const QString &languageId)
{
    constexpr int MostDecimals = 3;
    const auto isDigit = [](QChar letter) { return letter.isDigit(); };
    const auto first = std::ranges::find_if(fromStore, isDigit);
    // base() points just past the last digit. Without any digit, both ends lie at the end of the
    // text.
    const auto last = std::find_if(fromStore.rbegin(), std::make_reverse_iterator(first), isDigit).base();
    const QString before = withoutMarks(fromStore.left(first - fromStore.begin()));
    const QString after = withoutMarks(fromStore.mid(last - fromStore.begin()));
    QString digits;
    for (auto letter = first; letter != last; ++letter) {
        if (letter->isDigit())
            digits += QChar(u'0' + letter->digitValue());
    }
    int decimals = 0;
    // Finds how many digits are decimals by scaling the value: "€4.99" gives 499, and 4.99 yields
    // 5, then 50, then 499 at two decimals. Four means that nothing matched.
    while (decimals <= MostDecimals && std::llround(value * std::pow(10, decimals)) != digits.toLongLong())
        ++decimals;
    // Text on both sides of the number, or on neither, leaves the currency unclear.
    if (value <= 0 || before.isEmpty() == after.isEmpty() || decimals > MostDecimals)
        return fromStore;

    const QString language = languageOr(languageId), currency = before + after;
    const Habits habits = habitsOf(language);
    QString figure = grouped(digits.chopped(decimals), habits);
    if (decimals > 0)
        figure += habits.decimal + digits.right(decimals);
    // A currency ending in a letter, such as USD, is set apart even where symbols are joined: USD
    // 4.99, but $4.99.
    const QString space = habits.currencyApart || !currency.back().isSymbol() ? QString(QChar::Nbsp) : QString();
    if (habits.currencyFirst)
        return currency + space + figure;
    return language == u"AR" ? fromRight(figure + space + currency) : figure + space + currency;
}

} // namespace Engine
