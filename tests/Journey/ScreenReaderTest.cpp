/*
 * Plays the game only through what a screen reader offers: parts are found by their spoken names,
 * pressed, and read again. A changed name therefore breaks a test just as it would confuse a
 * listener.
 */
#include "Calendar/DailyWordCalendarReworked.h"
#include "Classic/ClassicController.h"
#include "Engine/Device.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "Journey/ClassicJourney.h"
#include "Shell/GameManager.h"
#include "Support/ScreenReader.h"

#include <QQuickWindow>
#include <QRegularExpression>

using namespace Pelmora;

class HeardJourney : public ClassicJourney
{
protected:
    static void press(const QString &name)
    {
        QAccessibleInterface *part = ScreenReader::find(name);
        // A failed assertion leaves only this function, and the test goes on. The list of names
        // shows what could have been pressed instead.
        ASSERT_TRUE(part) << qPrintable(name + " is not among " + heard().join(u'|'));
        ScreenReader::press(part);
        Player::wait(0.3);
    }
    static QStringList heard()
    {
        QStringList names;
        for (QAccessibleInterface *part : ScreenReader::parts())
            names.append(ScreenReader::nameOf(part));
        return names;
    }
};

TEST_F(HeardJourney, AWordIsTypedAndItsLettersTellHowNearTheyAre)
{
    startInMenu("English");
    press("5 letters, Ready for you");
    waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
    Player::wait(1.5);
    const QString answer = board()->CorrectWord;
    const QStringList words = GameManager::Instance()->Dictionary[5].toList();
    // Picks a wrong guess whose result is known at both ends. For the answer TABLE, TRAIN would
    // do: its T is in the right place and its N is not in the word.
    const QString word = *std::find_if(words.begin(), words.end(), [&](const QString &each) {
        return each != answer && each[0] == answer[0] && !answer.contains(each[4]);
    });
    for (const QChar letter : word)
        press(letter);
    // Keys have names of one letter too, so this relies on the board being read before the
    // keyboard.
    EXPECT_EQ(heard().filter(QRegularExpression("^[A-Z]$")).first(5).join(QString()), word);
    press(text("submit_guess"));
    Player::wait(4);
    EXPECT_TRUE(heard().contains(word[0] + QStringLiteral(", right place")));
    EXPECT_TRUE(heard().contains(word[4] + QStringLiteral(", not in the word")));
}

TEST_F(HeardJourney, DaysToComeStayClosed)
{
    startInMenu("English");
    press(text("calendar"));
    Player::wait(1);
    auto *calendar = findChildView<DailyWordCalendarReworked>(Stage::instance().window()->contentItem());
    ASSERT_TRUE(calendar);
    for (QAccessibleInterface *part : ScreenReader::parts()) {
        if (ScreenReader::nameOf(part) == QString::number(today().day() + 1))
            ScreenReader::press(part);
    }
    // The calendar is asked directly as well, past any disabled button. On the 14th, asking for
    // the 15th must leave 14 selected.
    calendar->SelectDay(today().day() + 1);
    EXPECT_EQ(calendar->property("selectedDay"), today().day());
}
