/*
 * Plays a board the way a player does, with taps and keys, and looks into its controller only to
 * learn what to type and when to go on. enter() has to come first, since board() is null in the
 * menu and the guessing methods use it unchecked. Waits after each step let animations end before
 * the next key.
 */
#include "Journey/ClassicJourney.h"

#include "Classic/ClassicController.h"
#include "Core/Popups/PopUpLayer.h"
#include "Engine/Texts.h"

using namespace Pelmora;

ClassicController *ClassicJourney::board()
{
    return Scenes::instance().find<ClassicController>();
}

void ClassicJourney::enter(const QString &button)
{
    if (sees("announcementGo") || sees("goToEvent")) { // an event's announcement
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
    }
    // A QPointer turns null when its object is deleted. Coming from the results, the old board may
    // still be there with its old word, so the wait below ends only when that board is gone and a
    // new one has its word.
    const QPointer<ClassicController> last = board();
    tap(button);
    waitFor([&] { return !last && board() && !board()->CorrectWord.isEmpty(); });
    Player::wait(1.5);
    if (sees("accept")) // an event's introduction
        tap("accept");
}

void ClassicJourney::guess(const QString &word)
{
    QString keys = word;
    if (board()->Language().languageId == "KO") {
        keys.clear(); // a syllable needs several keys
        // The word is checked against itself merely to split it into keys; the verdicts are not
        // used.
        for (const KeyCheck &each : checkKeys(word, word, board()->Language()))
            keys += each.key;
    }
    Player::type(keys + '\n');
    Player::wait(1.6);
}

void ClassicJourney::guessWrong(int times)
{
    const QStringList words = GameManager::Instance()->Dictionary[board()->Difficulty()].toList();
    // The answer would end the game and a tried word would not be a new guess, so both are passed
    // over without being counted. If the dictionary runs out, fewer guesses are made than asked
    // for.
    for (const QString &word : words) {
        if (times == 0)
            return;
        if (word == board()->CorrectWord || board()->Attempts.contains(word))
            continue;
        guess(word);
        --times;
    }
}

QString ClassicJourney::wrongWord()
{
    for (const QString &word : GameManager::Instance()->Dictionary[board()->Difficulty()].toList()) {
        if (word != board()->CorrectWord && !board()->Attempts.contains(word))
            return word;
    }
    return {};
}

bool ClassicJourney::hasResults()
{
    const auto *results = Scenes::instance().find<EndGameScreen>();
    // Results that are visible but don't react yet count as missing, so that a tap made after
    // waiting for them isn't lost.
    return results && results->isActiveInHierarchy() && results->property("interactable").toBool();
}

void ClassicJourney::winLevel()
{
    guess(board()->CorrectWord);
    waitFor(hasResults);
    claimLevels();
}

void ClassicJourney::claimLevels()
{
    Player::wait(5);
    const QString collect = text("level_up_claim");
    // One win can lift the player by several levels, each with a popup of its own.
    while (sees(collect)) {
        tap(collect);
        Player::wait(5);
    }
}

void ClassicJourney::backToMenu()
{
    tap("BackButton");
    waitFor([] { return !board(); });
    Player::wait(1.5);
}

void ClassicJourney::closePopups()
{
    // The limit keeps a popup that ignores the back key from holding the test forever.
    for (int i = 0; i < 5 && IsPopupOpen(); ++i) {
        Player::pressKey(Qt::Key_Back);
        Player::wait(1.5);
    }
}
