#pragma once

#include "Engine/DateTime.h"
#include "FirstMonth/Diary.h"
#include "Journey/ClassicJourney.h"

#include <QPointer>
#include <QSet>

namespace Pelmora::Roulette {
class RoulettePanel;
}

// Plays the real game day after day and keeps a diary. Reads everything, declines offers and accepts gifts.
class MonthPlayer : public ClassicJourney
{
protected:
    MonthPlayer();
    ~MonthPlayer() override;

    // --- A day ---
    void beginDay(int day);                               // starts at 1
    void beginDay(int day, const Engine::DateTime &time); // the first day played starts with the tutorial
    void endDay();
    QList<DiaryDay> diary;

    // --- Games: from the menu and back to it ---
    void playDailyWord(int length);
    void playMode(const QString &name, int words);
    bool watchesAds = false; // for their rewards

    // --- Things to collect ---
    void collectRewards();
    void turnWheel();     // free spins, and those for ads if the player watches them
    void takeGifts();     // one after the other, including those for ads
    void playCrossword(); // one level, like the next
    void playLetterBoard();
    void buyAvatar(); // the cheapest one, if enough gems remain

private:
    void comesTo(const std::function<bool()> &place); // waits for it and answers all interrupts on the way
    void passTutorial();
    void typeWord(const QString &word);
    void playWord();
    void useHint();
    void buyRowsOrGiveUp();
    void leaveResults();
    void rest(double seconds); // game time without interrupts
    void settleInMenu();
    bool answerInterrupt();
    void answerWheel(QPointer<Pelmora::Roulette::RoulettePanel> wheel);
    Pelmora::View *interrupt() const;
    void note(const QString &news);
    void lookForNews();
    static QString nextFeature();
    DiaryDay &now() { return diary.last(); }

    QObject m_listener;
    QSet<QString> m_known;
    QPointer<Pelmora::View> m_interrupt; // the one being answered
    int m_row = 0;
    int m_words = 0;
    bool m_asked = false; // the player did something that opens a popup
};
