/*
 * Renders a diary as a Markdown table under the player's name, one row for each day. Lists and
 * currency maps are joined with commas to fit into one cell.
 */
#include "FirstMonth/Diary.h"

namespace {

// "GEM 15, HINT_REVEAL_LETTER 1": all amounts except zeros.
QString amounts(const QMap<QString, int> &of)
{
    QStringList all;
    // QMap iterates by key, so currencies come in the same order in each cell.
    for (auto each = of.begin(); each != of.end(); ++each) {
        if (each.value() != 0)
            all.append(QStringLiteral("%1 %2").arg(each.value()).arg(each.key()));
    }
    return all.join(QStringLiteral(", "));
}

} // namespace

QString tableOf(const QString &player, const QList<DiaryDay> &days)
{
    QString table = QStringLiteral("## %1\n\n").arg(player) +
                    "| Day | Words | Level | New | Comes by itself | Ads | Earned | Spent | Gems | Waits for |\n"
                    "|--:|--:|--:|---|---|---|---|---|--:|---|\n";
    for (const DiaryDay &day : days) {
        // Ten cells in the order of the ten headings above; a change to one needs the same change
        // to the other. With 3 words won and 1 lost, Words reads "3 of 4", without a loss just
        // "3".
        const QStringList cells{
            QString::number(day.day),
            day.wordsLost > 0 ? QStringLiteral("%1 of %2").arg(day.wordsWon).arg(day.wordsWon + day.wordsLost)
                              : QString::number(day.wordsWon),
            QString::number(day.level),
            day.isNew.join(QStringLiteral(", ")),
            day.interrupts.join(QStringLiteral(", ")),
            (day.ads +
             (day.adsAsked > 0 ? QStringList(QStringLiteral("%1 asked for").arg(day.adsAsked)) : QStringList()))
                .join(QStringLiteral(", ")),
            amounts(day.earned),
            amounts(day.spent),
            QString::number(day.left.value(QStringLiteral("GEM"))),
            day.waitsFor,
        };
        table += "| " + cells.join(QStringLiteral(" | ")) + " |\n";
    }
    return table + '\n';
}
