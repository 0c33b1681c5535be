#pragma once

#include "Core/Core.h"

#include <QList>
#include <QObject>
#include <QString>
#include <QVariantList>

namespace Pelmora {

struct DailyLevelData;

// Today's word of one length, as the menu shows it.
class DailyWordCard
{
    Q_GADGET
    Q_PROPERTY(int length MEMBER length)
    Q_PROPERTY(bool won READ isWon)
    Q_PROPERTY(bool lost READ isLost)
    Q_PROPERTY(int guesses MEMBER guesses)
    Q_PROPERTY(int rows MEMBER rows)
    Q_PROPERTY(int streak MEMBER streak)
    Q_PROPERTY(QVariantList marks MEMBER marks)

public:
    enum class State { New, Begun, Won, Lost };

    bool isWon() const { return state == State::Won; }
    bool isLost() const { return state == State::Lost; }

    int length = 0;
    State state = State::New;
    int guesses = 0;
    int rows = 0;
    int streak = 0;
    QVariantList marks; // a LetterCheck for each letter guessed so far, row by row
};

DailyWordCard dailyWordCard(int length, const DailyLevelData *today); // null: not played
QList<DailyWordCard> dailyWordCards(const QString &languageName, const QList<int> &lengths);

} // namespace Pelmora
