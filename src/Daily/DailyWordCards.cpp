/*
 * Builds the menu's cards for today's words from the saved games. A day without guesses gives a
 * new card; otherwise the guesses are checked against the answer again to colour the card.
 */
#include "Daily/DailyWordCards.h"

#include "Core/Words/WordValidator.h"
#include "Engine/Device.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

DailyWordCard dailyWordCard(int length, const DailyLevelData *today)
{
    DailyWordCard card;
    card.length = length;
    card.rows = GameManager::AttemptsPerDifficulty(length);
    if (!today || today->attempts.isEmpty())
        return card;
    card.guesses = int(today->attempts.size());
    // The saved maximum can be higher than the usual one: with 6 usual rows, 7 saved and 6 guesses
    // used, the game has begun but isn't lost.
    card.rows = std::max({card.rows, today->maxAttempts, card.guesses});
    card.state = today->didWin              ? DailyWordCard::State::Won
                 : card.guesses < card.rows ? DailyWordCard::State::Begun
                                            : DailyWordCard::State::Lost;
    for (const QString &guess : today->attempts) {
        const QString word = guess.toUpper();
        // A guess of another length would shift the marks of the rows after it.
        if (word.size() != length || today->correctWord.size() != length)
            continue;
        for (const LetterCheck check : WordValidator::checkLetters(word, today->correctWord.toUpper()))
            card.marks.append(int(check));
    }
    return card;
}

QList<DailyWordCard> dailyWordCards(const QString &languageName, const QList<int> &lengths)
{
    const DailyDataHandler &daily = saved<DailyDataHandler>();
    QList<DailyWordCard> cards;
    for (const int length : lengths) {
        DailyWordCard card = dailyWordCard(length, daily.GetSaveData(languageName, length, today()).get());
        // A lost card shows 0, whatever streak is saved.
        card.streak = card.isLost() ? 0 : daily.GetCurrentStreak(languageName, length);
        cards.append(card);
    }
    return cards;
}

} // namespace Pelmora
