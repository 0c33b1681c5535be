/*
 * Fills and shows the popups between the last guess and the results. A win picks a cheer by the
 * number of guesses; a loss starts a task that spells the answer tile by tile.
 * HideEndGameMessage() and a new loss message stop that task, so that two of them never write to
 * the same tiles.
 */
#include "Classic/EndGamePanel/EndGamePanelController.h"

#include "Engine/Texts.h"
#include "Engine/Tween.h"
#include "Shell/FeedbackManager.h"

namespace Pelmora {

void EndGamePanelController::ShowVictoryMessage(int attempts)
{
    const int last = int(exclamationList.size());
    attemptsText = text(QStringLiteral("end_celebration"));
    // With six texts, 3 guesses take index 2, and 9 are limited to 6 and take index 5. An empty
    // list leaves index 0, for which value() returns an empty key.
    victoryExclamation = text(exclamationList.value(std::clamp(attempts, 1, std::max(last, 1)) - 1));
    emit textsChanged();
    victoryPopup->setVisible(true);
}

void EndGamePanelController::HideEndGameMessage()
{
    m_spelling.stop();
    victoryPopup->setVisible(false);
    lossPopup->setVisible(false);
}

void EndGamePanelController::ShowEndGameMessage(bool didWin, int attempts, const QString &correctWord)
{
    if (didWin)
        ShowVictoryMessage(attempts);
    else
        ShowLossMessage(correctWord);
}

void EndGamePanelController::ShowLossMessage(const QString &correctWord)
{
    m_spelling.stop();
    m_spelling = startTask(this, spellAnswer(correctWord));
}

// The word is taken by value, since the task outlives the caller's reference.
Task<> EndGamePanelController::spellAnswer(QString correctWord)
{
    constexpr double SecondsBetweenLetters = 0.13;
    constexpr double GrowSeconds = 0.2;
    lossPhrase = text(QStringLiteral("end_loss"));
    emit textsChanged();
    lossPopup->setVisible(true);

    lossWordBoard->SetupBoard(1, int(correctWord.size()), 1);
    const std::vector<LetterTileController *> tiles = lossWordBoard->rows[0]->letterTiles;
    for (LetterTileController *tile : tiles)
        tile->setScale(0);
    for (int i = 0; i < int(tiles.size()); ++i) {
        tiles[i]->SetLetter(correctWord.mid(i, 1), false);
        // The delay adds to the wait of the loop: the third letter is set after 2 * 0.13 = 0.26
        // seconds and starts to grow 0.6 seconds later.
        scaleTo(tiles[i], 1, GrowSeconds).delay((i + 1) * GrowSeconds);
        co_await seconds(SecondsBetweenLetters);
    }
}

void EndGamePanelController::ShowVictoryParticles()
{
    if (isActiveInHierarchy())
        startTask(this, lightParticles());
}

Task<> EndGamePanelController::lightParticles()
{
    const QList<QQuickItem *> particles = victoryParticles->childItems();
    for (QQuickItem *particle : particles) {
        if (particle->width() == 0) // the Repeater that creates them is a child, too
            continue;
        particle->setVisible(true);
        FeedbackManager::PlayHapticPattern(HapticPreset::LightImpact);
        co_await seconds(0.2);
    }
}

} // namespace Pelmora
