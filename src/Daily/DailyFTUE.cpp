/*
 * Guides the player through the first daily game with bubbles in the top bar. Each handled guess
 * arrives through the controller's signal, is put into words by describeGuess() and shown by
 * ShowDip(). The saved daily status is the switch: once the game is won or out of rows, it moves
 * on and further guesses are ignored. After that, the back button is highlighted when the results
 * have settled.
 */
#include "Daily/DailyFTUE.h"

#include "Classic/Results/EndGameEvents.h"
#include "Core/Popups/DIPManager.h"
#include "Core/Popups/PopUpLayer.h"
#include "Core/Tutorial/CanvasPoint.h"
#include "Core/Tutorial/HighlightManager.h"
#include "Core/Words/Writing.h"
#include "Daily/DailyWordController.h"
#include "Engine/Texts.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {

bool isFirstGame()
{
    return saved<PlayerDataHandler>().GetFtueDailyStatus() == DailyStatus::FirstGame;
}

// Splits the list into its last letter and the rest, which is folded together pair by pair: for A,
// B and C, "%letters%" becomes A and B joined by the list text, and "%letter%" becomes C. The list
// must not be empty.
QString name(QStringList letters, const char *oneKey, const char *severalKey)
{
    const QString last = letters.takeLast();
    QString others = letters.value(0);
    for (const QString &letter : letters.mid(1))
        others = text(QStringLiteral("two_in_a_list")).replace("%first%", others).replace("%second%", letter);
    return text(QLatin1String(letters.isEmpty() ? oneKey : severalKey))
        .replace("%letters%", others)
        .replace("%letter%", last);
}

} // namespace

GuessMessage describeGuess(const QString &guess, const QString &answer, const LanguageInfo &language)
{
    QStringList right, elsewhere;
    // A letter typed twice is named once. It can be in both lists, but the wrong places are
    // mentioned just when nothing is in the right place.
    for (const KeyCheck &each : checkKeys(guess, answer, language)) {
        QStringList *letters = each.check == LetterCheck::RightPlace   ? &right
                               : each.check == LetterCheck::WrongPlace ? &elsewhere
                                                                       : nullptr;
        if (letters && !letters->contains(each.key))
            letters->append(each.key);
    }
    if (!right.isEmpty())
        return {name(right, "ftue_dip_single_correct_place", "ftue_dip_multiple_correct_place"),
                LetterCheck::RightPlace};
    if (!elsewhere.isEmpty())
        return {name(elsewhere, "ftue_dip_single_wrong_place", "ftue_dip_multiple_wrong_place"),
                LetterCheck::WrongPlace};
    return {text(QStringLiteral("ftue_dip_all_wrong")), LetterCheck::DoesNotExist};
}

DailyFTUE::DailyFTUE(DailyWordController *game) : QObject(game), m_game(game)
{
    connect(game, &DailyWordController::OnGuessHandled, this, [this](const CheckWordResult &result) {
        HandleValidWord(result, m_game->Attempts, m_game->CurrentWordRow, m_game->MaxAttempts);
    });
    // A QObject emits destroyed() before it deletes its children, so this object still exists and
    // the bubble goes away with the game.
    connect(game, &QObject::destroyed, this, &DIPManager::ClosePopups);
}

void DailyFTUE::InitialDip(const QStringList &attempts)
{
    if (!isFirstGame())
        return;
    m_game->GetTopBar()->titleLabel->setVisible(false);
    if (attempts.isEmpty())
        ShowDip(text(QStringLiteral("ftue_dip_submit_word")), QColor(14, 171, 189));
    else
        HandleValidWord({.IsValid = true}, attempts, m_game->CurrentWordRow, m_game->MaxAttempts);
}

void DailyFTUE::HandleValidWord(const CheckWordResult &result, const QStringList &attempts, int currentWordRow,
                                int maxAttempts)
{
    if (!isFirstGame())
        return;
    // Comes before the check for validity, so an invalid word also removes the bubble of the guess
    // before.
    DIPManager::ClosePopups();
    if (!result.IsValid)
        return;
    if (result.IsCorrect || currentWordRow >= maxAttempts) {
        m_game->GetTopBar()->titleLabel->setVisible(true);
        AnalyticsManager::Instance()->OnFTUEStepCompletedEvent(QStringLiteral("FirstGame"));
        // From here on isFirstGame() is false, so this branch runs once.
        saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::CalendarCongrats); // the menu continues from there
        return;
    }
    const GuessMessage guess = describeGuess(attempts.last(), m_game->CorrectWord, m_game->Language());
    const ColorPalette &palette = GameManager::Instance()->ColorPalette;
    ShowDip(guess.message, guess.about == LetterCheck::RightPlace   ? palette.correctColor
                           : guess.about == LetterCheck::WrongPlace ? palette.wrongPlaceColor
                                                                    : QColor(128, 128, 128));
}

void DailyFTUE::HighlightBackButton()
{
    const auto lead = [this] { startTask(this, leadHome()); };
    // Single shot, because a later results screen must not start the task again.
    connect(&EndGameEvents::instance(), &EndGameEvents::OnEndGameScreenFinishLoading, this, lead,
            Qt::SingleShotConnection);
}

Task<> DailyFTUE::leadHome()
{
    co_await until([] { return !PlayerStatsManager::Instance()->IsLevelRising() && !IsPopupOpen(); });
    // The player may have left while the task was waiting; then there is nothing to highlight.
    if (GameManager::Instance()->IsSwitching())
        co_return;
    m_game->GetTopBar()->setActive(true);
    HighlightManager::HighlightElements(
        {{.go = m_game->GetTopBar()->backButton, .animate = true, .animateColor = true, .isRound = true}}, false,
        text(QStringLiteral("ftue_tap_to_continue")));
    // The highlight stays until some popup opens, and is then removed so that it doesn't compete
    // with it.
    co_await until([] { return IsPopupOpen(); });
    HighlightManager::ForceDisableHighlight();
}

void DailyFTUE::ShowDip(const QString &message, const QColor &colour)
{
    const TopBar *bar = m_game->GetTopBar();
    constexpr double Height = 120;
    // The bubble has to fit between the two buttons: a bar of 1000 with buttons of 100 each leaves
    // 660.
    const double buttons = bar->backButton->width() + bar->helpButton->width();
    DIPManager::ShowPopup(message, {bar->width() - buttons - 140, Height})
        ->SetPosition(CanvasMiddle(bar))
        ->SetBackgroundColor(colour)
        ->GiveWayTo(m_game->message);
}

} // namespace Pelmora
