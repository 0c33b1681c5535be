#pragma once

#include "Core/GameLogic/GameMode.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"

#include <QString>
#include <QStringList>

namespace Pelmora {

// Shares results and challenges with the phone's share sheet. A result shows the colours of the guesses, but never
// their letters.
class ShareManager : public Service<ShareManager>
{
public:
    void ShareMessage(const QString &message);
    void ShareGame(const QString &title, const QString &correctWord, const QStringList &attempts);
    void ShareChallengeLink(const QString &challengerName, const QString &link);

    void ShareDailyMessage(const DateTime &date, const QString &correctWord, const QStringList &attempts,
                           int maxAttempts, bool didWin);
    void ShareEndlessMessage(const QString &correctWord, const QStringList &attempts);
    void ShareWordRunMessage(const QString &correctWord, const QStringList &attempts, int absoluteLevel,
                             int maxAttempts, bool didWin);
    void ShareNormalModeMessage(const QString &correctWord, const QStringList &attempts, int absoluteLevel,
                                int maxAttempts, bool didWin);
};

// Returns one line of coloured squares per guess, like on the board.
QString guessGrid(const QString &correctWord, const QStringList &attempts, bool rightToLeft);

} // namespace Pelmora
