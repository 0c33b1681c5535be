/*
 * Plays a game with a hint bar and checks how a hint is paid for, when it is on sale and when its
 * button fades. The payment depends on the wallet, on ready ads and on the saved counters of the
 * day. Revealed letters come back through the callbacks of GameWithHints, which count them, and
 * the tests compare these counts with the wallet and the saved data. Buttons notice ads and
 * midnight by themselves while frames run, so the tests wait before they look at such changes.
 */
#include "Core/CoreScreen.h"

#include "Core/QuietGame.h"
#include "Core/Words/Languages.h"
#include "Economy/Hints/ClassicHintsController.h"
#include "Economy/TestWallet.h"
#include "Engine/Device.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/TestAds.h"
#include "Shell/WorldWatch.h"

using namespace Pelmora;
using Player::tap;
using Player::wait;

namespace {

// A game built from C++ around a guess area made in QML. It takes the controls from the area's
// properties and counts what hints reveal.
class GameWithHints : public QuietGame
{
public:
    GameWithHints(QQuickItem *parent, QQuickItem *area) : QuietGame(parent)
    {
        setSize(parent->size());
        area->setParentItem(this);
        wordPanel = area->property("wordPanel").value<WordPanelController *>();
        Keyboard = area->property("keyboard").value<KeyboardController *>();
        SubmitButton = area->property("submitButton").value<Pelmora::SubmitButton *>();
        // The QML engine calls this for items it creates itself. This one is made with new, so it
        // has to be called by hand, after the controls are set.
        componentComplete();
    }
    void HandleValidWord(const CheckWordResult &result) override
    {
        BaseGameController::HandleValidWord(result);
        // Goes on to the next row at once, so that a test can type several guesses.
        GoToNextRow();
    }
    void RevealedRandomLetterCallback(int) override { ++revealedLetters; }
    void RevealedKeyboardLettersCallback(const QList<KeyboardButton *> &keys) override { revealedKeys += keys.size(); }

    int revealedLetters = 0;
    qsizetype revealedKeys = 0;
};

class HintsTest : public CoreScreen
{
protected:
    void SetUp() override
    {
        openStage("EN", {1080, 1920});
        economySources().showMissingGems = [this] { ++refused; };
        startTask(&saves, saves.Initialize());
        // Loading the saves is a task, so frames have to pass before the handler is fetched.
        wait(1);
        saved = saves.HintsDataHandler.get();
        // Leaves counters from an earlier day: 7 free hints and 4 purchases. Preparing the buttons
        // has to start them again from 0, or the counts expected below would be too high.
        saved->SetLastHintUsageDate("20260309");
        saved->SetFreePurchases(7);
        saved->SetHintsPurchasedByType(HintType::RevealRandomLetter, 4);

        game = new GameWithHints(scenes(), make("import Game.Economy\nGuessArea { id: area; anchors.fill: parent;"
                                                "property alias bar: bar; hints: HintBar { id: bar } }"));
        game->StartNewGame("CRANE", {}, 6, "English", loadLanguageWords("English").guesses[5]);
        // The area was the last child added to the game, and its alias leads to the hint bar.
        hints = game->childItems().last()->property("bar").value<ClassicHintsController *>();
        hints->PrepareHintButtons();
        wait(0.1);
        Player::photograph("core-hints");
    }
    void TearDown() override
    {
        // The hook for missing gems captures this test, so it must not outlive it.
        economySources() = {};
        CoreScreen::TearDown();
    }
    void startWord(const QString &word, const QString &language = "English")
    {
        // Guess lists are kept by word length. The buttons are refreshed afterwards, because a new
        // word changes what can still be revealed.
        game->StartNewGame(word, {}, 6, language, loadLanguageWords(language).guesses[int(word.size())]);
        hints->UpdateHintButtons();
    }
    bool shows(int column, const QString &letter) const { return Player::findText(game->GetTile(column), letter); }
    HintButton *button(HintType type) const
    {
        for (QQuickItem *each : hints->property("buttons").value<QQuickItem *>()->childItems()) {
            auto *hint = qobject_cast<HintButton *>(each);
            // A destroyed button may still be among the children, so it is passed over.
            if (hint && hint->type == type && !hint->isDestroyed())
                return hint;
        }
        return nullptr;
    }

    TestWallet wallet{{{"GEM", 120}, {"HINT_REVEAL_LETTER", 1}}};
    int refused = 0; // because there weren't enough gems
    TestAds ads;
    WorldWatch world;
    SaveDataManager saves;
    HintsDataHandler *saved = nullptr;
    GameWithHints *game = nullptr;
    ClassicHintsController *hints = nullptr;
};

TEST_F(HintsTest, ArePaidWithOwnedOnesThenAdsThenGems)
{
    HintButton *letter = button(HintType::RevealRandomLetter);
    ASSERT_TRUE(letter);
    EXPECT_EQ(letter->payment, HintPaymentType::Inventory);
    EXPECT_EQ(saved->GetFreePurchases(), 0) << "a new day";
    tap(letter);
    for (int i = 0; i < 3; ++i) // quick taps buy no further hint
        Player::tapAt(letter->mapToScene({letter->width() / 2, letter->height() / 2}));
    EXPECT_EQ(game->revealedLetters, 1);

    EXPECT_EQ(letter->payment, HintPaymentType::Gems) << "no ad is ready";
    ads.setReady(true);
    // Nothing refreshes the buttons here: they find the ready ad by themselves within this time.
    wait(1.1);
    EXPECT_EQ(letter->payment, HintPaymentType::RVAd);
    ads.setReady(false);
    tap(letter);
    EXPECT_EQ(letter->payment, HintPaymentType::Gems) << "the ad is gone: the first tap only shows the price";
    EXPECT_EQ(game->revealedLetters, 1);
    ads.setReady(true);
    wait(1.1);
    tap(letter);
    // The second tap comes while the ad is running. An ad that ends without a reward reveals
    // nothing and leaves the free hint unused.
    tap(letter);
    ads.finish(false);
    EXPECT_EQ(game->revealedLetters, 1);
    tap(letter);
    ads.finish(true);
    EXPECT_EQ(game->revealedLetters, 2);

    EXPECT_EQ(letter->payment, HintPaymentType::Gems) << "the day's free one is used";
    wait(1);
    // This one costs 100 of the 120 gems. The next tap finds 20 and is refused.
    tap(letter);
    wait(1);
    tap(letter); // only 20 gems are left
    EXPECT_EQ(game->revealedLetters, 3);
    EXPECT_EQ(wallet["HINT_REVEAL_LETTER"], 0);
    EXPECT_EQ(wallet["GEM"], 20);
    EXPECT_EQ(refused, 1);
    EXPECT_EQ(saved->GetFreePurchases(), 1);
    // Three hints were used: one owned, one for an ad and one for gems. The last two count as
    // purchases, and the 4 from the earlier day are gone.
    EXPECT_EQ(saved->GetHintsPurchasedByType(HintType::RevealRandomLetter), 2) << "owned ones are no purchase";
    EXPECT_EQ(saved->GetTotalHintUsageByType(HintType::RevealRandomLetter), 3);
}

TEST_F(HintsTest, AFreeOneCostsNothingWhileTheNextAdLoads)
{
    wallet.set("HINT_REVEAL_LETTER", 0);
    ads.setReady(true);
    wait(1.1);
    HintButton *letter = button(HintType::RevealRandomLetter);
    tap(letter);
    // From here on no ad is ready. The button still offers one for a while, and tapping it then
    // shows a notice instead of taking gems.
    ads.setReady(false); // the next one takes a while
    ads.finish(false);
    tap(letter);
    EXPECT_EQ(letter->payment, HintPaymentType::RVAd);
    EXPECT_EQ(wallet["GEM"], 120);
    Player::pressKey(Qt::Key_Back); // closes the notice that there is no ad
    wait(10);
    EXPECT_EQ(letter->payment, HintPaymentType::Gems) << "none has come";
    ads.setReady(true);
    wait(60);
    EXPECT_EQ(letter->payment, HintPaymentType::RVAd);
}

TEST_F(HintsTest, AreFreeAgainAfterMidnight)
{
    const auto clock = device().utcClock;
    // Days are added to the original clock, not to the one set last: 1 and then 2 are two
    // midnights in a row.
    const auto letThroughMidnight = [&](int days) { device().utcClock = [=] { return clock().addDays(days); }; };
    wallet.set("HINT_REVEAL_LETTER", 0);
    ads.setReady(true);
    // The day's free hint counts as used, so gems are asked for although an ad is ready.
    saved->SetFreePurchases(1);
    hints->UpdateHintButtons();
    HintButton *letter = button(HintType::RevealRandomLetter);
    wait(1);
    EXPECT_EQ(letter->payment, HintPaymentType::Gems);
    letThroughMidnight(1);
    wait(2);
    EXPECT_EQ(letter->payment, HintPaymentType::RVAd) << "without a tap";

    saved->SetFreePurchases(1);
    hints->UpdateHintButtons();
    wait(1);
    letThroughMidnight(2);
    // The button still shows gems while the day has already changed. The tap must update the price
    // and not charge for it.
    Player::tapAt(letter->mapToScene({letter->width() / 2, letter->height() / 2})); // before the button has changed
    EXPECT_EQ(letter->payment, HintPaymentType::RVAd);
    EXPECT_TRUE(letter->isEnabled()) << "nothing was bought: the player saw another price";
    tap(letter);
    ads.finish(true);
    EXPECT_EQ(game->revealedLetters, 1);
    EXPECT_EQ(wallet["GEM"], 120);
    // The device is shared, so its clock is put back for other tests.
    device().utcClock = clock;
}

TEST_F(HintsTest, HintsThatRevealNothingAreNotSold)
{
    wallet.set("HINT_REVEAL_LETTER", 9);
    HintButton *letter = button(HintType::RevealRandomLetter);
    // CRANE has five letters, so the last two of the seven taps find nothing to reveal. Of the 9
    // owned hints, 9 - 5 = 4 are left.
    for (int i = 0; i < 7; ++i) {
        tap(letter);
        wait(1);
    }
    EXPECT_EQ(game->revealedLetters, 5);
    EXPECT_EQ(wallet["HINT_REVEAL_LETTER"], 4);
    EXPECT_FALSE(letter->isEnabled());

    // If all letters are known, all others must be wrong.
    HintButton *keys = button(HintType::RevealKeyboardIncorrectLetters);
    EXPECT_FALSE(keys->isEnabled());
    EXPECT_FALSE(button(HintType::RevealKeyboardCorrectLetters)->isEnabled());

    // Hints aren't sold while a guess is checked either. A refused guess ends the check immediately.
    startWord("CRANE");
    Player::type("XXXXX\n");
    EXPECT_TRUE(keys->isEnabled());
    // The refused guess stays in the row, so five backspaces clear it before a real word is
    // entered.
    Player::type("\b\b\b\b\bSLATE\n");
    tap(keys);
    EXPECT_EQ(game->revealedKeys, 0);
    Player::type("CR\b"); // typed while the letters turn, for the next row
    wait(3);
    // C and R were typed during the check and R was deleted again, so the C must have been kept.
    EXPECT_EQ(game->UserInputWord, "C");
    tap(keys);
    EXPECT_GT(game->revealedKeys, 0);
}

TEST_F(HintsTest, FadeOnlyWhenNothingIsLeftToReveal)
{
    wallet.set("HINT_REVEAL_LETTER", 9);
    const HintButton *letter = button(HintType::RevealRandomLetter);
    Player::type("SLATE\n");
    EXPECT_FALSE(letter->isEnabled());
    // A guess being checked disables the button. For two seconds, 20 steps of 0.1, it must not
    // begin to fade.
    for (int tenths = 0; tenths < 20; ++tenths) {
        ASSERT_LT(letter->property("faded").toDouble(), 0.1) << "they would flicker with each guess";
        wait(0.1);
    }
    // Ends once the button stays disabled because the word is fully known. Then fading is right,
    // and 1 is its end value.
    while (letter->isEnabled()) {
        tap(button(HintType::RevealRandomLetter));
        wait(1);
    }
    wait(1.5);
    EXPECT_EQ(letter->property("faded").toDouble(), 1);
    Player::photograph("hints-faded");
}

TEST_F(HintsTest, RevealedLettersAreShownOnAFullRow)
{
    // The typed row is full and differs from the word in the first two columns. The Korean keys
    // are single letters that combine into two syllables, one per column.
    const struct
    {
        const char *language;
        QString word, typed;
    } Cases[] = {{"English", "CRANE", "MOIST"}, {"Korean", "사람", "ㄴㅏㄴㅜ"}, {"Arabic", "كتابة", "ممممم"}};
    for (const auto &each : Cases) {
        SCOPED_TRACE(each.language);
        startWord(each.word, each.language);
        Player::type(each.typed);
        game->RevealLetterByIndex(1);
        wait(1);
        Player::photograph(QStringLiteral("core-hint-over-row-") + each.language);
        EXPECT_TRUE(shows(1, each.word.mid(1, 1)));
        // The other columns keep what the player typed.
        EXPECT_FALSE(shows(0, each.word.mid(0, 1)));
    }
}

TEST_F(HintsTest, KeyHintsAreSoldOnlyIfTheyRevealSomethingNew)
{
    const auto isSold = [this](HintType type) {
        // Revealing a letter directly on the game doesn't pass through the bar, so the buttons are
        // refreshed before they are read.
        hints->UpdateHintButtons();
        return button(type)->isEnabled();
    };
    startWord("LLAMA"); // has only three different letters
    // Columns 0 and 2 reveal L and A, which leaves M as the one correct key still unknown.
    game->RevealLetterByIndex(0);
    game->RevealLetterByIndex(2);
    ASSERT_EQ(game->unknownKeys(true).size(), 1);
    EXPECT_EQ(game->unknownKeys(true)[0]->KeyLabel, "M");
    game->RevealLetterByIndex(3);
    EXPECT_FALSE(isSold(HintType::RevealKeyboardCorrectLetters));
    // L, A and M are known, but columns 1 and 4 are still open to the player. Wrong keys therefore
    // still tell something.
    EXPECT_TRUE(isSold(HintType::RevealKeyboardIncorrectLetters)) << "there may be a fourth letter";

    startWord("CRANE"); // has five different letters
    // An anagram of CRANE: it finds the five letters, though not all their places. Key hints have
    // nothing left to tell, while a letter hint still does.
    Player::type("NACRE\n");
    wait(3);
    EXPECT_FALSE(isSold(HintType::RevealKeyboardCorrectLetters));
    EXPECT_FALSE(isSold(HintType::RevealKeyboardIncorrectLetters)) << "so all others are wrong";
    EXPECT_TRUE(isSold(HintType::RevealRandomLetter));
}

} // namespace
