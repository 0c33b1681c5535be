#pragma once

#include "Core/GameLogic/GameMode.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"

#include <QString>
#include <QStringList>

namespace Pelmora {

// Hands results and challenges to the share sheet of the phone. A result shows the colours of the guesses, never
// letters.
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

// One line of coloured squares for each guess, as the board shows them.
QString guessGrid(const QString &correctWord, const QStringList &attempts, bool rightToLeft);

} // namespace Pelmora
