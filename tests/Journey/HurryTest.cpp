/*
 * Plays an impatient player: back presses in quick succession, a held back key, and two fingers at
 * once. The fixture starts the game with the progress of an experienced player and offers helpers
 * for the held key and for finding a spot to touch. The tests then check that an offer survives
 * hasty presses but not calm ones, that a held key goes back a single step, and that a second
 * finger doesn't type below a popup.
 */
#include "Journey/ClassicJourney.h"
#include "Journey/Deals.h"
#include "Journey/OldHand.h"

#include "Calendar/Results/DailyProgressPopups.h"
#include "Classic/ClassicController.h"
#include "Core/Popups/PopUpLayer.h"
#include "Engine/Stage.h"
#include "PrizeWheel/RouletteManager.h"
#include "Shell/GameManager.h"
#include "Support/Touch.h"
#include "Themes/LevelRewards.h"

#include <QKeyEvent>
#include <QQuickWindow>

using namespace Pelmora;

namespace {

// A player in a hurry, who presses the back key again because nothing happened, and uses two thumbs.
class Hurry : public ClassicJourney
{
protected:
    void startAsOldHand()
    {
        startInMenu("English");
        becomeOldHand(12);
        // Starts the game again after becomeOldHand(), so that it runs with the changed progress
        // from its beginning.
        start();
        closePopups();
    }
    static void open(const char *mode)
    {
        GameManager::Instance()->EnterMode(mode);
        Player::wait(6);
        closePopups();
    }
    static QPointF middleOf(const QQuickItem *item)
    {
        // Items are laid out first, because size and position could otherwise still be those from
        // before the last change.
        Player::layOut(Stage::instance().window()->contentItem());
        return item->mapToScene({item->width() / 2, item->height() / 2});
    }
    static void holdBackKey(double seconds)
    {
        constexpr double SecondsBetweenRepeats = 0.05;
        for (double held = 0; held < seconds; held += SecondsBetweenRepeats) {
            // Only the first event is a fresh press, the others are marked as automatic repeats.
            // One second gives about 20 events. No release is sent.
            QKeyEvent event(QEvent::KeyPress, Qt::Key_Escape, Qt::NoModifier, {}, held > 0);
            QCoreApplication::sendEvent(Stage::instance().window(), &event);
            Player::wait(SecondsBetweenRepeats);
        }
    }
};

} // namespace

// The key counts like the button that it stands for: not while it is pressed again and again, but whenever the player
// has looked. Add offers that are lost when they are closed.
TEST_F(Hurry, DeclinesNoOfferWithTheBackKeyBeforeSeeingIt)
{
    startAsOldHand();
    const Reward gems{.RewardType = RewardType::Gems, .Amount = 5};
    const struct
    {
        const char *button;
        std::function<void()> open;
    } offers[] = {
        {"getLevelReward", [&] { startTask(GameManager::Instance(), LevelRewards::GuessReward(gems)); }},
        {"playCards",
         [&] {
             const RewardData deck{QList<Reward>(7, gems)};
             startTask(GameManager::Instance(), LevelRewards::CardGame(deck, deck));
         }},
        {"doubleReward",
         [] {
             winTodaysWords();
             openDailyGoal();
         }},
        {"wheelDouble",
         [this] {
             Roulette::RouletteManager::Instance()->OpenRoulettePanel(false);
             Player::wait(3);
             tap("wheelSpin");
         }},
        {"extraTriesAd",
         [] {
             open("WordRun");
             guessWrong(board()->MaxAttempts);
         }},
    };
    for (const auto &offer : offers) {
        for (const double pace : {0.15, 0.3}) {
            SCOPED_TRACE(testing::Message() << offer.button << " every " << pace << " s");
            offer.open();
            // Hasty presses go on for at least 2 s, and for up to about 12 s while the offer
            // hasn't appeared. So they cover the time before it opens and, for offers that come
            // quickly, the first moments on screen.
            for (double passed = 0; passed < 2 || (passed < 12 && !sees(offer.button)); passed += pace) {
                Player::pressKey(Qt::Key_Back);
                Player::wait(pace - 0.05);
            }
            EXPECT_TRUE(sees(offer.button));
            // With a second to look at it, the key has to work again. Two presses are allowed, and
            // the loop stops as soon as the offer is gone.
            for (int calmPresses = 0; calmPresses < 2 && sees(offer.button); ++calmPresses) {
                Player::wait(1);
                Player::pressKey(Qt::Key_Back);
                Player::wait(1);
            }
            EXPECT_FALSE(sees(offer.button));
            Player::wait(3);
            // Back to the menu, so that the next offer doesn't open on top of this one's game.
            GameManager::Instance()->LoadMainMenuScene();
            Player::wait(5);
            closePopups();
        }
    }
}

TEST_F(Hurry, GoesBackOneStepWithAHeldKey)
{
    startAsOldHand();
    tap("profileButton");
    waitFor([this] { return sees("editName"); });
    Player::wait(1);
    tap("profileTab4");
    tap("profileLanguage");
    ASSERT_TRUE(sees("languageDE"));
    Player::wait(1);
    holdBackKey(1);
    Player::wait(3);
    EXPECT_FALSE(sees("languageDE"));
    EXPECT_TRUE(sees("profileLanguage")) << "the list was opened there";
}

// Qt hides only the first finger from what is below a popup.
TEST_F(Hurry, TypesNothingBelowAPopup)
{
    startAsOldHand();
    open("Endless");
    // Taken before the popup opens; the same point serves for both touches below.
    const QPointF key = middleOf(board()->Keyboard->key(QStringLiteral("A")));
    const auto typed = [] { return board()->UserInputWord.toStdString(); };
    tap("HelpButton");
    Player::wait(1);
    ASSERT_TRUE(IsPopupOpen());
    Touch::tapTogether({5, 300}, key);
    EXPECT_EQ(typed(), "");
    Player::pressKey(Qt::Key_Back);
    Player::wait(1);
    // The same touch without the popup types the letter. This proves that the point really hits
    // the key, so the empty word above was the popup's doing.
    Touch::tapTogether({5, 300}, key);
    EXPECT_EQ(typed(), "A");
}
