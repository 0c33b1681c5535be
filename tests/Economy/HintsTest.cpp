#include "Core/CoreScreen.h"

#include "Core/GameLogic/BaseGameController.h"
#include "Core/Words/Languages.h"
#include "Economy/Hints/ClassicHintsController.h"
#include "Economy/Hints/HintsSources.h"
#include "Economy/TestWallet.h"

using namespace Pelmora;
using Player::tap;
using Player::wait;

namespace {

class GameWithHints : public BaseGameController
{
public:
    GameWithHints(QQuickItem *parent, QQuickItem *area) : BaseGameController(parent)
    {
        setSize(parent->size());
        area->setParentItem(this);
        wordPanel = area->property("wordPanel").value<WordPanelController *>();
        Keyboard = area->property("keyboard").value<KeyboardController *>();
        SubmitButton = area->property("submitButton").value<Pelmora::SubmitButton *>();
        componentComplete();
    }
    void HandleValidWord(const CheckWordResult &result) override
    {
        BaseGameController::HandleValidWord(result);
        GoToNextRow();
    }
    void Exit() override {}
    int GetEndGamePurchasesCount() override { return 0; }
    int GetCurrentStreak() override { return 0; }
    void ShowLoseGame() override {}
    void AddAdditionalRows(int) override {}
    void SaveAttempt(bool, bool) override {}
    Task<> GameOver(bool, int) override { co_return; }
    void RevealedRandomLetterCallback(int) override { ++revealedLetters; }
    void RevealedKeyboardLettersCallback(const QList<KeyboardButton *> &keys) override { revealedKeys += keys.size(); }
    void RevealedKeyboardLettersCorrectCallback(const QList<KeyboardButton *> &) override {}
    QList<int> GetRevealedIndexes() override { return {}; }
    QStringList GetRevealedKeyboardLabels() override { return {}; }

    int revealedLetters = 0;
    qsizetype revealedKeys = 0;
};

// The save handler's part of it.
struct Usage
{
    QString GetLastHintUsageDate() const { return date; }
    void SetLastHintUsageDate(const QString &day) { date = day; }
    int GetFreePurchases() const { return free; }
    void SetFreePurchases(int count) { free = count; }
    void IncrementFreePurchases() { ++free; }
    void SetHintsPurchasedByType(HintType type, int count) { purchases[type] = count; }
    void IncrementHintsPurchasedByType(HintType type) { ++purchases[type]; }
    void IncreaseTotalHintUsageByType(HintType type) { ++total[type]; }

    QString date = "20260309";
    int free = 7;
    QHash<HintType, int> purchases{{HintType::RevealRandomLetter, 4}}, total;
};

class HintsTest : public CoreScreen
{
protected:
    void SetUp() override
    {
        openStage("EN", {1080, 1920});
        economySources().showMissingGems = [this] { ++refused; };
        HintsSources &sources = HintsSources::instance();
        sources.KeepUsageIn(usage);
        sources.FreeHintsPerDay = [] { return 1; };
        sources.IsRewardedReady = [this] { return adReady; };
        sources.ShowRewarded = [this](std::function<void(bool)> done) { finishAd = done; };

        game = new GameWithHints(scenes(), make("import Game.Economy\nGuessArea { id: area; anchors.fill: parent;"
                                                "property alias bar: bar; hints: HintBar { id: bar } }"));
        game->StartNewGame("CRANE", {}, 6, "English", loadLanguageWords("English").guesses[5]);
        hints = game->childItems().last()->property("bar").value<ClassicHintsController *>();
        hints->PrepareHintButtons();
        wait(0.1);
        Player::photograph("core-hints");
    }
    void TearDown() override
    {
        HintsSources::instance() = {};
        economySources() = {};
        CoreScreen::TearDown();
    }
    HintButton *button(HintType type) const
    {
        for (QQuickItem *each : hints->property("buttons").value<QQuickItem *>()->childItems()) {
            auto *hint = qobject_cast<HintButton *>(each);
            if (hint && hint->type == type && !hint->isDestroyed())
                return hint;
        }
        return nullptr;
    }

    TestWallet wallet{{{"GEM", 120}, {"HINT_REVEAL_LETTER", 1}}};
    int refused = 0; // for want of gems
    Usage usage;
    bool adReady = false;
    std::function<void(bool)> finishAd;
    GameWithHints *game = nullptr;
    ClassicHintsController *hints = nullptr;
};

TEST_F(HintsTest, ArePaidWithOwnedOnesThenAdsThenGems)
{
    HintButton *letter = button(HintType::RevealRandomLetter);
    ASSERT_TRUE(letter);
    EXPECT_EQ(letter->payment, HintPaymentType::Inventory);
    EXPECT_EQ(usage.free, 0) << "a new day";
    for (int i = 0; i < 3; ++i) { // a press buys once, whatever the next one would cost
        tap(letter);
        wait(0.3);
    }
    EXPECT_EQ(game->revealedLetters, 1);

    EXPECT_EQ(letter->payment, HintPaymentType::Gems) << "no ad is ready";
    adReady = true;
    wait(1.1);
    EXPECT_EQ(letter->payment, HintPaymentType::RVAd);
    adReady = false;
    tap(letter);
    EXPECT_EQ(letter->payment, HintPaymentType::Gems) << "the ad is gone: the first tap only shows the price";
    EXPECT_EQ(game->revealedLetters, 1);
    adReady = true;
    wait(1.1);
    tap(letter);
    tap(letter);
    finishAd(false);
    EXPECT_EQ(game->revealedLetters, 1);
    tap(letter);
    finishAd(true);
    EXPECT_EQ(game->revealedLetters, 2);

    EXPECT_EQ(letter->payment, HintPaymentType::Gems) << "the day's free one is used";
    wait(1);
    tap(letter);
    wait(1);
    tap(letter); // 20 gems are left
    EXPECT_EQ(game->revealedLetters, 3);
    EXPECT_EQ(wallet["HINT_REVEAL_LETTER"], 0);
    EXPECT_EQ(wallet["GEM"], 20);
    EXPECT_EQ(refused, 1);
    EXPECT_EQ(usage.free, 1);
    EXPECT_EQ(usage.purchases[HintType::RevealRandomLetter], 2) << "owned ones are no purchase";
    EXPECT_EQ(usage.total[HintType::RevealRandomLetter], 3);
}

TEST_F(HintsTest, NobodyPaysForNothing)
{
    wallet.set("HINT_REVEAL_LETTER", 9);
    HintButton *letter = button(HintType::RevealRandomLetter);
    for (int i = 0; i < 7; ++i) {
        tap(letter);
        wait(1);
    }
    EXPECT_EQ(game->revealedLetters, 5);
    EXPECT_EQ(wallet["HINT_REVEAL_LETTER"], 4);
    EXPECT_FALSE(letter->isEnabled());

    // Nor while a guess is being checked. One that is refused is over at once.
    HintButton *keys = button(HintType::RevealKeyboardIncorrectLetters);
    Player::type("XXXXX\n");
    EXPECT_TRUE(keys->isEnabled());
    Player::type("\b\b\b\b\bSLATE\n");
    tap(keys);
    EXPECT_EQ(game->revealedKeys, 0);
    Player::type("CR\b"); // while the letters turn: for the next row
    wait(3);
    EXPECT_EQ(game->UserInputWord, "C");
    tap(keys);
    EXPECT_GT(game->revealedKeys, 0);
}

} // namespace
