#pragma once

#include "Core/LanguageInfo.h"
#include "Core/Words/WordValidator.h"
#include "Engine/Task.h"

#include <QColor>
#include <QObject>

namespace Pelmora {

class DailyWordController;

// During the very first daily game, bubbles say what each guess has shown. They stand where the day is written.
class DailyFTUE : public QObject
{
public:
    explicit DailyFTUE(DailyWordController *game); // goes with it

    void InitialDip(const QStringList &attempts);
    void HandleValidWord(const CheckWordResult &result, const QStringList &attempts, int currentWordRow,
                         int maxAttempts);
    // The calendar comes next, in the menu: once nothing else happens on the results, their way back stands out. The
    // player may do something else.
    void HighlightBackButton();

private:
    Task<> leadHome();
    void ShowDip(const QString &message, const QColor &colour);

    DailyWordController *m_game;
};

// What to say of a guess, as its colours do: the letters in their places, else those that belong elsewhere, else that
// there are none. In Korean these are the parts of syllables.
struct GuessMessage
{
    QString message;
    LetterCheck about = LetterCheck::DoesNotExist;
};
GuessMessage describeGuess(const QString &guess, const QString &answer, const LanguageInfo &language);

} // namespace Pelmora
