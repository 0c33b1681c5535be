/*
 * Checks how numbers, gains, fractions and prices are written in ten languages, and that they keep
 * their order within Arabic text. The first test compares characters after withoutDirections() has
 * removed the invisible ones. The second lays the text out and uses fromTheLeft() to read it as it
 * appears on screen, which a comparison of strings could not show. The last one feeds in prices in
 * the formats that stores use.
 */
#include "Engine/WrittenNumbers.h"

#include "Engine/NumberForms.h"
#include "Engine/Texts.h"

#include <QGlyphRun>
#include <QTextLayout>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Removes the invisible characters that isolate a number from the text's direction.
QString withoutDirections(QString text)
{
    return text.removeIf([](QChar letter) { return letter.category() == QChar::Other_Format; });
}

// Returns the characters in the order in which they appear from left to right, within right-to-left text.
QString fromTheLeft(const QString &text)
{
    QTextLayout layout(text);
    QTextOption option;
    option.setTextDirection(Qt::RightToLeft);
    layout.setTextOption(option);
    layout.beginLayout();
    const QTextLine line = layout.createLine();
    layout.endLayout();
    // The map is sorted by its key, the x position of a letter's first glyph, so going through it
    // reads the line from left to right.
    QMap<double, QChar> seen;
    for (int i = 0; i < text.size(); ++i) {
        // Format characters steer the direction but are not seen, so they are left out of the
        // result.
        if (text[i].category() == QChar::Other_Format)
            continue;
        for (const QGlyphRun &run : line.glyphRuns(i, 1))
            seen[run.positions().value(0).x()] = text[i];
    }
    QString read;
    for (const QChar letter : std::as_const(seen))
        read += letter;
    return read;
}

} // namespace

TEST(WrittenNumbers, FollowTheHabitsOfEachLanguage)
{
    struct Case
    {
        const char *language, *numbers, *decimal, *percent, *gain, *percentGain, *fraction, *price;
    };
    // An underscore in the table stands for a no-break space, which could not be told from a plain
    // one here. The minus is the real minus sign and not a hyphen.
    for (const Case &each : std::initializer_list<Case>{
             {"EN", "0 999 1,000 −100 −1,234,567", "4.0", "50%", "+1,500", "+50%", "67/1,200", "€1,004.99"},
             {"FR", "0 999 1_000 −100 −1_234_567", "4,0", "50_%", "+1_500", "+50_%", "67/1_200", "1_004,99_€"},
             {"ES", "0 999 1.000 −100 −1.234.567", "4,0", "50_%", "+1.500", "+50_%", "67/1.200", "1.004,99_€"},
             {"DE", "0 999 1.000 −100 −1.234.567", "4,0", "50_%", "+1.500", "+50_%", "67/1.200", "1.004,99_€"},
             {"IT", "0 999 1.000 −100 −1.234.567", "4,0", "50%", "+1.500", "+50%", "67/1.200", "1.004,99_€"},
             {"PT", "0 999 1.000 −100 −1.234.567", "4,0", "50%", "+1.500", "+50%", "67/1.200", "€_1.004,99"},
             {"RU", "0 999 1_000 −100 −1_234_567", "4,0", "50_%", "+1_500", "+50_%", "67/1_200", "1_004,99_€"},
             {"AR", "0 999 1,000 −100 −1,234,567", "4.0", "50%", "+1,500", "+50%", "67/1,200", "1,004.99_€"},
             {"JA", "0 999 1,000 −100 −1,234,567", "4.0", "50%", "+1,500", "+50%", "67/1,200", "€1,004.99"},
             {"KO", "0 999 1,000 −100 −1,234,567", "4.0", "50%", "+1,500", "+50%", "67/1,200", "€1,004.99"},
         }) {
        const QString language = QString::fromLatin1(each.language);
        const auto expect = [&](const QString &written, const char *expected) {
            // Just the visible characters matter here. The direction marks are judged by their
            // effect in the next test.
            EXPECT_EQ(withoutDirections(written), QString::fromUtf8(expected).replace(u'_', QChar::Nbsp))
                << each.language;
        };
        QStringList numbers;
        for (const int number : {0, 999, 1'000, -100, -1'234'567})
            numbers.append(written(number, language));
        expect(numbers.join(u' '), each.numbers);
        // One decimal is kept and rounded, so 3.96 becomes 4.0 and the zero stays.
        expect(writtenDecimal(3.96, language), each.decimal);
        expect(writtenPercent(50, language), each.percent);
        expect(writtenGain(1'500, language), each.gain);
        expect(writtenPercentGain(50, language), each.percentGain);
        expect(writtenFraction(67, 1'200, language), each.fraction);
        expect(writtenPrice(QStringLiteral("€1,004.99"), 1004.99, language), each.price);
    }
}

TEST(WrittenNumbers, KeepTheirOrderInArabic)
{
    // The word ends in a space, so a figure can be put right after it.
    const QString arabic = QStringLiteral("AR"), word = QStringLiteral("نقاط ");
    for (const auto &[figure, expected] : std::initializer_list<std::pair<QString, QString>>{
             {writtenFraction(67, 120, arabic), "67/120"},
             {writtenFraction(1'095, 2'000, arabic), "1,095/2,000"},
             {writtenGain(5, arabic), "+5"},
             {writtenGain(-5, arabic), "−5"},
             {written(-5, arabic), "−5"},
             {writtenPercent(50, arabic), "50%"},
             {writtenPercentGain(50, arabic), "+50%"},
             {writtenTimes(5, arabic), "x5"},
             {writtenDecimal(4, arabic), "4.0"},
             // In Arabic, the currency is on the left.
             {writtenPrice(QStringLiteral("€4.99"), 4.99, arabic), "€\u00A04.99"},
         }) {
        EXPECT_EQ(fromTheLeft(figure), expected);
        // Arabic runs from right to left, so a figure after the word appears at the left end and
        // one before it at the right end. Without isolation, the signs and slashes could change
        // sides next to Arabic letters.
        EXPECT_TRUE(fromTheLeft(word + figure).startsWith(expected)) << qPrintable(expected);
        EXPECT_TRUE(fromTheLeft(figure + u' ' + word).endsWith(expected)) << qPrintable(expected);
    }

    Texts::instance().setLanguage(arabic);
    // The text begins with the figure, which puts it at the right end with the plus still before
    // the 5.
    EXPECT_TRUE(fromTheLeft(fillGain(QStringLiteral("%n% نقاط"), "n", 5)).endsWith(QStringLiteral("+5")));
    Texts::instance().setLanguage(QStringLiteral("EN"));
}

// Stores format prices for the country or the phone's language.
TEST(WrittenNumbers, ReadThePricesOfTheStore)
{
    struct Case
    {
        const char *fromStore;
        double value;
        const char *english, *german;
    };
    // The value tells what the separators in the text mean: "1,500" with 1500 has a thousands
    // separator, while "1.500" with 1.5 has three decimals, which are kept. A currency that ends
    // in a letter, such as CHF, gets a space before the number in English, and R$ gets none. A
    // text is left alone if its number does not fit the value, if it has no currency, or if it has
    // text on both sides.
    for (const Case &each : std::initializer_list<Case>{
             {"4,99\u00A0€", 4.99, "€4.99", "4,99_€"},
             {"€0.50", 0.5, "€0.50", "0,50_€"},
             {"$5.00", 5, "$5.00", "5,00_$"},
             {"R$\u00A01.004,90", 1004.9, "R$1,004.90", "1.004,90_R$"},
             {"CHF\u00A04.90", 4.9, "CHF_4.90", "4,90_CHF"},
             {"￥1,500", 1500, "￥1,500", "1.500_￥"},
             {"KWD 1.500", 1.5, "KWD_1.500", "1,500_KWD"},
             {"\u200F٤٫٩٩\u00A0€", 4.99, "€4.99", "4,99_€"},
             // Prices that can't be parsed are shown unchanged.
             {"US$4.99 USD", 4.99, "US$4.99 USD", "US$4.99 USD"},
             {"€4.99", 0, "€4.99", "€4.99"},
             {"4.99", 4.99, "4.99", "4.99"},
             {"free", 4.99, "free", "free"},
             {"", 4.99, "", ""},
         }) {
        const QString price = QString::fromUtf8(each.fromStore);
        EXPECT_EQ(writtenPrice(price, each.value, "EN"), QString::fromUtf8(each.english).replace(u'_', QChar::Nbsp));
        EXPECT_EQ(writtenPrice(price, each.value, "DE"), QString::fromUtf8(each.german).replace(u'_', QChar::Nbsp));
    }
}
