#pragma once

#include "Engine/DateTime.h"
#include "FirstMonth/Diary.h"
#include "Journey/ClassicJourney.h"

#include <QPointer>
#include <QSet>

namespace Pelmora::Roulette {
class RoulettePanel;
}

// Plays the real game day after day and keeps a diary. Reads everything, closes what asks, takes what is given.
class MonthPlayer : public ClassicJourney
{
protected:
    MonthPlayer();
    ~MonthPlayer() override;

    // --- A day ---
    void beginDay(int day);                               // 1: the first
    void beginDay(int day, const Engine::DateTime &time); // the first one that is played starts with the tutorial
    void endDay();
    QList<DiaryDay> diary;

    // --- Games: from the menu, and back to it ---
    void playDailyWord(int length);
    void playMode(const QString &name, int words);
    bool watchesAds = false; // for what they bring

    // --- What there is to collect ---
    void collectRewards();
    void turnWheel();     // for nothing, and for ads if the player watches them
    void takeGifts();     // one after the other, those for an ad too
    void playCrossword(); // one level of each event game
    void playLetterBoard();
    void buyAvatar(); // the cheapest, with gems to spare

private:
    void comesTo(const std::function<bool()> &place); // answering what lies on the way
    void passTutorial();
    void typeWord(const QString &word);
    void playWord();
    void useHint();
    void buyRowsOrGiveUp();
    void leaveResults();
    void rest(double seconds); // of the game, in which nothing comes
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
    QPointer<Pelmora::View> m_interrupt; // the one that is being answered
    int m_row = 0;
    int m_words = 0;
    bool m_asked = false; // the player did something that brings a popup
};
