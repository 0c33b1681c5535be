#include "Shell/ShareManager.h"

#include "Core/Text/DebugUtils.h"
#include "Core/Text/Utils.h"
#include "Core/Words/WordValidator.h"
#include "Engine/LineBreaks.h"
#include "Engine/Texts.h"
#include "Platform/Phone.h"
#include "Platform/Services.h"
#include "Shell/GameManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/ShellSources.h"

namespace Pelmora {

namespace {

QString score(const QStringList &attempts, int maxAttempts, bool didWin)
{
    return QStringLiteral("%1/%2")
        .arg(didWin ? QString::number(attempts.size()) : QStringLiteral("X"))
        .arg(maxAttempts);
}

QString levelTitle(const char *key, int absoluteLevel, const QString &score)
{
    return fill(text(QLatin1String(key)), "level", absoluteLevel).replace("%score%", score);
}

} // namespace

QString guessGrid(const QString &correctWord, const QStringList &attempts, bool rightToLeft)
{
    const QString squares[] = {QStringLiteral("🟩"), QStringLiteral("🟨"), QStringLiteral("⬛")};
    const QChar leftToRightMark(0x200E); // keeps the squares in order in right-to-left messages
    QStringList rows;
    for (const QString &attempt : attempts) {
        QString row;
        for (const LetterCheck check : WordValidator::checkLetters(attempt.toUpper(), correctWord.toUpper()))
            row = rightToLeft ? squares[int(check)] + row : row + squares[int(check)];
        rows.append(rightToLeft ? leftToRightMark + row : row);
    }
    return rows.join(u'\n');
}

void ShareManager::ShareMessage(const QString &message)
{
    const QString plain = plainText(message);
    DebugUtils::Log(plain);
    Platform::services().phone->share(plain);
}

void ShareManager::ShareGame(const QString &title, const QString &correctWord, const QStringList &attempts)
{
    const QString grid = guessGrid(correctWord, attempts, Texts::instance().rightToLeft());
    ShareMessage(QStringList{title, grid, RemoteConfigManager::ShareLink()}.join(QStringLiteral("\n\n")));
}

void ShareManager::ShareChallengeLink(const QString &challengerName, const QString &link)
{
    const QString message = text(QStringLiteral("challenge_message_string")).replace("%name%", challengerName);
    ShareMessage(message + QStringLiteral("\n\n") + link);
}

void ShareManager::ShareDailyMessage(const DateTime &date, const QString &correctWord, const QStringList &attempts,
                                     int maxAttempts, bool didWin)
{
    const QString title = fill(text(QStringLiteral("share_daily")), "day", GameManager::DayIndex(date))
                              .replace("%score%", score(attempts, maxAttempts, didWin));
    ShareGame(title, correctWord, attempts);
    const QString day = Utils::GetFormattedDateFromDateTime(date, false);
    shellSources().rewardShare(GameMode::Daily, QStringLiteral("%1_%2").arg(day).arg(correctWord.size()));
}

void ShareManager::ShareEndlessMessage(const QString &correctWord, const QStringList &attempts)
{
    const QString title = fill(text(QStringLiteral("share_endless")), "score", attempts.size());
    ShareGame(title, correctWord, attempts);
    shellSources().rewardShare(GameMode::Endless, correctWord);
}

void ShareManager::ShareWordRunMessage(const QString &correctWord, const QStringList &attempts, int absoluteLevel,
                                       int maxAttempts, bool didWin)
{
    const QString title = levelTitle("share_word_run", absoluteLevel, score(attempts, maxAttempts, didWin));
    ShareGame(title, correctWord, attempts);
}

void ShareManager::ShareNormalModeMessage(const QString &correctWord, const QStringList &attempts, int absoluteLevel,
                                          int maxAttempts, bool didWin)
{
    const QString title = levelTitle("share_normal_mode", absoluteLevel, score(attempts, maxAttempts, didWin));
    ShareGame(title, correctWord, attempts);
}

} // namespace Pelmora
