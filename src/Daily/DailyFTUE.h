#pragma once

#include "Core/LanguageInfo.h"
#include "Core/Words/WordValidator.h"
#include "Engine/Task.h"

#include <QColor>
#include <QObject>

namespace Pelmora {

class DailyWordController;

// In the very first daily game, bubbles explain what each guess has shown. They appear in the top bar.
class DailyFTUE : public QObject
{
public:
    explicit DailyFTUE(DailyWordController *game); // is destroyed with `game`

    void InitialDip(const QStringList &attempts);
    void HandleValidWord(const CheckWordResult &result, const QStringList &attempts, int currentWordRow,
                         int maxAttempts);
    // The calendar is explained next, in the menu, so the back button is highlighted once the results are quiet. The
    // player may do something else.
    void HighlightBackButton();

private:
    Task<> leadHome();
    void ShowDip(const QString &message, const QColor &colour);

    DailyWordController *m_game;
};

// What to say about a guess: which letters are in the right place, otherwise which are in the wrong place, otherwise
// that there are none. In Korean these are the parts of syllables.
struct GuessMessage
{
    QString message;
    LetterCheck about = LetterCheck::DoesNotExist;
};
GuessMessage describeGuess(const QString &guess, const QString &answer, const LanguageInfo &language);

} // namespace Pelmora
