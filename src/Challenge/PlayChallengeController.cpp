/*
 * Plays one game with the word of a received challenge. StartChallenge takes the pending data from
 * ChallengeManager and starts the game, HandleValidWord moves on row by row or ends it, and
 * GameOver shows the result panel. Until m_over is set, Exit asks before leaving. ConfirmExit
 * simply leaves, while ChallengeBack also notes the language for a challenge in return.
 */
#include "Challenge/PlayChallengeController.h"

#include "Core/Popups/PopUpLayer.h"
#include "Core/Text/DebugUtils.h"
#include "Engine/Texts.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SocialChallengeDataHandler.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"
#include "Shell/Notices/NoticePopup.h"

namespace Pelmora {

PlayChallengeController::PlayChallengeController(QQuickItem *parent) : BaseGameController(parent)
{
    CountsFirstDayWords = false;
}

void PlayChallengeController::StartChallenge()
{
    const auto pending = ChallengeManager::Instance()->PendingChallengeData;
    // Taken out at once, so the same challenge isn't started again by a later visit to this
    // screen.
    ChallengeManager::Instance()->PendingChallengeData.reset();
    if (!pending)
        return ConfirmExit();
    constexpr int Rows = 6;
    challengeData = *pending;
    m_challenger = text(QStringLiteral("challenge_s_challenge_title")) + u' ' + challengeData.ChallengerName;
    m_hint = challengeData.Hint.isEmpty() ? QString()
                                          : text(QStringLiteral("name_and_value"))
                                                .replace("%name%", text(QStringLiteral("challenge_hint_title")))
                                                .replace("%value%", challengeData.Hint);
    m_flag = GameManager::Instance()->GetFlagForLanguage(challengeData.Language);
    emit challengeChanged();
    const int length = int(challengeData.Word.size());
    // The length of the word selects the list of accepted guesses.
    StartNewGame(challengeData.Word, {}, Rows, challengeData.Language,
                 GameManager::GetCachedDictionary(challengeData.Language).value(length));
}

// Saved at once, because the player may leave while the letters are still turning.
void PlayChallengeController::GuessAccepted(const CheckWordResult &result)
{
    if (result.IsCorrect)
        saved<SocialChallengeDataHandler>().SetCompletedChallenge(1);
}

void PlayChallengeController::HandleValidWord(const CheckWordResult &result)
{
    BaseGameController::HandleValidWord(result);
    if (result.IsCorrect) {
        // Rows count from 0. With 6 attempts, a wrong word in row 4 leads to row 5, and one in row
        // 5 is the loss.
        HandleVictory();
    } else if (CurrentWordRow + 1 < MaxAttempts) {
        GoToNextRow();
    } else {
        // Steps past the last row, so that the number equals the rows used: 6 after row 5.
        ++CurrentWordRow;
        HandleLoss();
    }
}

Task<> PlayChallengeController::GameOver(bool didWin, int attempts)
{
    DebugUtils::Log(QStringLiteral("Challenge ended with a %1!").arg(didWin ? "victory" : "loss"));
    co_await seconds(0.5);
    Keyboard->HideKeyboard();
    SubmitButton->HideButton();
    endGamePopup->setActive(true);
    endGamePopup->ShowEndGameMessage(didWin, attempts, CorrectWord);
    // From here on, Exit leaves without a question and IsPlaying is false.
    m_over = true;
    exitButton->setEnabled(true);
    emit challengeChanged();
    AnalyticsManager::Instance()->SocialChallengeCompleteEvent(didWin, attempts, challengeData.Language, Difficulty());
}

void PlayChallengeController::Exit()
{
    if (m_over)
        return ConfirmExit();
    if (exitButton->isVisible() && exitButton->isEnabled() && !IsPopupOpen())
        showNotice({"UI/share", "challenge_leave_title", "challenge_leave_message", "leave_yes", "leave_no"},
                   [self = QPointer(this)] {
                       // The notice may be answered after this screen has gone.
                       if (self)
                           self->ConfirmExit();
                   });
}

void PlayChallengeController::ConfirmExit()
{
    challengeData = {}; // an ad may come first: if the link is opened now, the challenge starts again
    GameManager::Instance()->ExitPlayChallenge(false);
}

void PlayChallengeController::ChallengeBack()
{
    // SendChallengeController::Setup takes this language and clears it.
    ChallengeManager::Instance()->LanguageOfReply = challengeData.Language;
    GameManager::Instance()->ExitPlayChallenge(true);
}

} // namespace Pelmora
