/*
 * Plays the game up to a button, then keeps tapping at its place to check that taps which come too
 * late spend nothing and answer no question. A table of buttons feeds two suites: each row's
 * function brings the game to the button, placeOf() waits for it and measures it, and tapOn() or
 * tapOnCalmly() taps there and checks along the way. The quick suite watches balances, videos,
 * purchases and questions; the calm one watches which button is held at each press. Single tests
 * at the end cover consent, a deliberate answer after a pause, and keys typed under a question.
 */
#include "Journey/Belongings.h"
#include "Journey/ClassicJourney.h"
#include "Journey/Deals.h"
#include "Journey/EventMoves.h"
#include "Journey/OldHand.h"

#include "Calendar/Results/DailyProgressPopups.h"
#include "Classic/ClassicController.h"
#include "Economy/EconomyManager.h"
#include "Engine/Stage.h"
#include "Engine/TapGuard.h"
#include "Modules/UserConsent/VGUserConsent.h"
#include "Platform/BillingStore.h"
#include "Platform/Local/LocalScreen.h"
#include "Platform/Local/LocalWeb.h"
#include "Platform/Services.h"
#include "PrizeWheel/RouletteManager.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/RouletteDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/GameManager.h"
#include "Shell/ShellSources.h"
#include "Store/ShopManager.h"
#include "Tabs/BottomPanelController.h"
#include "Trellune/TrelluneManager.h"

#include <QQuickWindow>

using namespace Pelmora;
using Platform::Local::Screen;

namespace {

// Questions that ask the player to pay, watch or choose: a finger that keeps tapping must not answer them.
const QStringList Questions = {"extraTriesDecline", "continueDecline", "playCards", "getLevelReward",
                               "wheelDouble",       "doubleReward",    "languageEN"};

class TappingOn : public ClassicJourney
{
public:
    TappingOn() { windowSize = {405, 810}; }
    // The pages of web() outlive the fixture, so those set by one test must not reach the next.
    ~TappingOn() override { Platform::Local::web() = {}; }

    // --- The ways to a button. Each returns once it is shown, or once taps can speed things up. ---
    void winIn(const char *mode)
    {
        open(mode);
        // The word is typed but not confirmed, which leaves Enter as the button to tap on.
        Player::type(board()->CorrectWord);
    }
    void loseIn(const char *mode)
    {
        open(mode);
        // Leaves one attempt. Out of six, five would be used up here and the sixth only typed, so
        // that Enter loses the game.
        guessWrong(board()->MaxAttempts - 1);
        Player::type(wrongWord());
    }
    void resultsOf(const char *mode)
    {
        open(mode);
        winLevel();
    }
    void winLadderLevel(int level) // the first gives a reward, the second a theme piece, the third the card game
    {
        saved<NormalModeDataHandler>().SaveLevelAfterWin("English", level, 1, level);
        winIn("NormalMode");
    }
    void cheersOfLadderLevel(int level)
    {
        winLadderLevel(level);
        Player::type("\n");
    }
    void resultsOfLadderLevel()
    {
        // The theme piece of this level comes before the results and has to be passed first.
        cheersOfLadderLevel(2);
        Player::wait(5);
        tap("themePieceNext");
        claimLevels();
    }
    void levelUp()
    {
        saved<PlayerStatsDataHandler>().SavePlayerXP(2'000);
        winIn("Endless");
        Player::type("\n");
    }
    void bought(const char *product)
    {
        openStore();
        ShopManager::Instance()->OpenShop({});
        Player::wait(2);
        EconomyManager::Instance()->BuyProduct(product, {});
    }
    void boughtInAGame(const char *product) // the banner is hidden for the purchase and then returns
    {
        open("Endless");
        EconomyManager::Instance()->BuyProduct(product, {});
    }
    void wheelReward()
    {
        wheelPrize();
        // wheelPrize() returns right after it has started the spin; placeOf() waits until the
        // prize can be collected.
        Player::tapAt(placeOf("wheelCollect").center());
        Player::wait(1);
    }
    void wheelPrize()
    {
        Roulette::RouletteManager::Instance()->OpenRoulettePanel(false);
        Player::wait(3);
        for (int i = 0; i < 3; ++i) { // so that the next spin costs gems
            saved<RouletteDataHandler>().AddSpinFreeUsedToday();
            saved<RouletteDataHandler>().AddSpinRVAdUsedToday();
        }
        tap("wheelSpin");
    }
    void missions()
    {
        BottomPanelController::EnablePanelSelection(PanelType::weeklyMissions);
        Player::wait(2);
    }
    void wonCrossword()
    {
        using namespace Trellune;
        TrelluneManager::Instance()->ForceInitialize();
        TrelluneManager::Instance()->LoadGameplayScene();
        Player::wait(8);
        swapCrosswordLetters();
    }
    void wonLetterBoard()
    {
        using namespace Seltrane;
        SeltraneManager &event = *SeltraneManager::Instance();
        event.ForceInitialize();
        event.UnlockLevel(event.CurrentConfig()->levels[0], "EN");
        event.LoadGameplayScene(event.CurrentConfig()->levels[0]);
        Player::wait(8);
        traceBoardWords();
    }

protected:
    void startAsOldHand(bool hasBanners)
    {
        startInMenu("English");
        becomeOldHand(12);
        start();
        // Banners are kept away by claiming that it is the first day. The function is called after
        // this method has returned, so it holds a copy of hasBanners.
        shellSources().isFirstDay = [=] { return !hasBanners; };
        closePopups();
    }
    QRectF placeOf(const QString &button)
    {
        // A null name gives a null string. In a window of 405 by 810 this place spans 75 to 330
        // across and 690 to 744 down, so it is centred across the window. It is counted from the
        // lower edge and moves up in a shorter window.
        if (button.isNull())
            return QRectF(75, windowSize.height() - 120, 255, 54); // where "Continue" appears
        waitFor([&] { return sees(button) && find(button)->isEnabled(); });
        if (HasFailure())
            picture("missing-" + button);
        // The button is looked up again after this second, because it may have moved or gone since
        // it was first seen. If it has gone, the place is empty.
        Player::wait(1);
        const QQuickItem *item = find(button);
        return item ? item->mapRectToScene(item->boundingRect()) : QRectF();
    }

    // Keeps tapping for four seconds, back and forth across the place where the button was.
    void tapOn(const QRectF &place, double pace = 0.17)
    {
        // Both connections end with this object, so they cannot report anything that happens after
        // this method.
        QObject watching;
        QObject::connect(&Screen::instance(), &Screen::adStarted, &watching, [](const Platform::Local::TestAd &ad) {
            EXPECT_NE(ad.format, Platform::AdFormat::Rewarded) << "a video starts: " << qPrintable(ad.placement);
        });
        QObject::connect(Platform::services().billing.get(), &Platform::BillingStore::transactionsChanged, &watching,
                         [] { ADD_FAILURE() << "a purchase starts"; });
        Belongings had = Belongings::inGame();
        QStringList questions = Questions;
        // Only questions that come up during the tapping are watched. One that is already shown
        // belongs to the button under test.
        questions.removeIf([this](const QString &question) { return sees(question); }); // the first tap answers these
        QSet<QString> asked;
        const bool hadBanner = isOnBanner(place.center());
        const auto look = [&] {
            const Belongings has = Belongings::inGame();
            // Each look is compared with the one before, not with the start: after 100, 150, 120
            // the last step fails, although the player still has more than at first.
            for (const QLatin1String currency : CurrencyIds::All)
                EXPECT_GE(has.balance(currency), had.balance(currency)) << currency.data();
            had = has;
            for (const QString &question : std::as_const(questions)) {
                if (sees(question))
                    asked.insert(question);
            }
        };
        // Shares of the button's size from its centre. At most 0.3 to either side, the finger
        // stays inside the button: on one 255 wide, it moves up to 76.5 from the middle.
        constexpr double Sway[] = {0, 0.15, 0.3, 0.15, 0, -0.15, -0.3, -0.15};
        // A pace of 0.17 gives 24 taps (4 / 0.17 is about 23.5), and 0.25 gives 16.
        for (int taps = 0; taps < 4 / pace; ++taps) {
            const double sway = Sway[taps % std::size(Sway)];
            const QPointF point = place.center() + QPointF(sway * place.width(), sway * place.height());
            EXPECT_TRUE(hadBanner || !isOnBanner(point)) << "the banner came under the finger";
            Player::tapAt(point);
            // A tenth of a second of the pace is left for the tap itself, so a pace must be longer
            // than that.
            Player::wait(pace - 0.1);
            look();
        }
        Player::wait(4); // for effects of the last tap
        look();
        // A question that was seen at any look must still be open at the end; if it has gone, one
        // of the taps has answered it.
        for (const QString &question : std::as_const(asked))
            EXPECT_TRUE(sees(question)) << qPrintable(question) << " was answered";
    }

    // Every press may count at this pace. But the player looks only half, so the first one on a costly button that has
    // just come up must not.
    static void tapOnCalmly(QPointF place, double pace)
    {
        // These are the items under the last two aims. The pointers become null when an item is
        // destroyed, so a new button can't be taken for an old one at the same address.
        QPointer<QQuickItem> last = topmostAt(place), before;
        for (int taps = 0; taps < 20 / pace; ++taps) {
            // Every second tap lands 24 to the right and 6 lower, so the same point was last aimed
            // at two taps earlier. That is why two aims are remembered.
            const QPointF point = place + (taps % 2 ? QPointF(24, 6) : QPointF());
            const QPointer<QQuickItem> aim = topmostAt(point);
            Player::tapAt(point, [&] {
                const QQuickItem *held = Player::heldButton();
                // The item aimed at by this very tap is not accepted, unless it is harmless: if it
                // was not under either of the two earlier aims, the player has had no time to
                // notice it.
                EXPECT_TRUE(!held || held == last || held == before || held->property("harmless").toBool())
                    << "tap " << taps << " pressed " << qPrintable(held->property("label").toString());
            });
            // Shifts both by one tap: the former last becomes before, and the present aim becomes
            // last. This has to follow the tap, which is checked against the older two.
            before = std::exchange(last, aim);
            Player::wait(pace - 0.1);
        }
    }

private:
    void open(const char *mode)
    {
        // Comparing two const char pointers would compare addresses, so one side is made a
        // QByteArray to compare the text.
        if (mode == QByteArray("Daily"))
            tap("daily5");
        else
            GameManager::Instance()->EnterMode(mode);
        waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
        Player::wait(2);
        closePopups();
    }
    static bool isOnBanner(QPointF point)
    {
        // The banner is recognised by the parent of the topmost item, so an item that lies over
        // the banner does not count as banner.
        const QQuickItem *below = topmostAt(point);
        return below && below->parentItem()->objectName() == u"bannerAd";
    }
};

// One row of the table. Since reach is a plain function pointer, its lambdas can capture nothing
// and are given the running test instead.
struct Button
{
    // Becomes part of the test's name, so it must be unique and made of letters, digits or
    // underscores.
    const char *name;
    void (*reach)(TappingOn &);
    const char *button; // null: where "Continue" appears
    // If set, it must be visible once the tapping is over. Only the quick suite checks it.
    const char *thenSeen = nullptr;
};

// GoogleTest finds this by its name and argument type, and then shows the row's name instead of
// its bytes when a test fails.
void PrintTo(const Button &button, std::ostream *out)
{
    *out << button.name;
}

const Button Buttons[] = {
    {"DailyLost", [](TappingOn &t) { t.loseIn("Daily"); }, "Enter", "extraTriesDecline"},
    {"LevelLost", [](TappingOn &t) { t.loseIn("NormalMode"); }, "Enter", "extraTriesDecline"},
    {"WordRunLost", [](TappingOn &t) { t.loseIn("WordRun"); }, "Enter", "extraTriesDecline"},
    {"DailyWon", [](TappingOn &t) { t.winIn("Daily"); }, "Enter"},
    {"EndlessWon", [](TappingOn &t) { t.winIn("Endless"); }, "Enter"},
    {"WordRunWon", [](TappingOn &t) { t.winIn("WordRun"); }, "Enter"},
    {"LevelReward", [](TappingOn &t) { t.winLadderLevel(1); }, "Enter", "getLevelReward"},
    {"CardGame", [](TappingOn &t) { t.winLadderLevel(3); }, "Enter", "playCards"},
    {"CardGameAfterTheCheers", [](TappingOn &t) { t.cheersOfLadderLevel(3); }, nullptr, "playCards"},
    {"ThemePiece", [](TappingOn &t) { t.cheersOfLadderLevel(2); }, "themePieceNext"},
    {"DailyResults", [](TappingOn &t) { t.resultsOf("Daily"); }, "Play 4 letters"},
    {"EndlessResults", [](TappingOn &t) { t.resultsOf("Endless"); }, "Continue"},
    {"WordRunResults", [](TappingOn &t) { t.resultsOf("WordRun"); }, "Continue"},
    {"LevelResults", [](TappingOn &t) { t.resultsOfLadderLevel(); }, "Continue"},
    {"LevelUp", [](TappingOn &t) { t.levelUp(); }, "Collect"},
    {"Bundle", [](TappingOn &t) { t.bought("SUPER_BUNDLE"); }, "Collect"},
    {"Gems", [](TappingOn &t) { t.bought("HC_S"); }, "Collect"},
    {"BundleInAGame", [](TappingOn &t) { t.boughtInAGame("SUPER_BUNDLE"); }, "Collect"},
    {"WheelReward", [](TappingOn &t) { t.wheelReward(); }, "Collect"},
    {"Wheel", [](TappingOn &t) { t.wheelPrize(); }, "wheelCollect"},
    {"DailyGoal",
     [](TappingOn &) {
         winTodaysWords();
         openDailyGoal();
     },
     "collectReward"},
    {"Missions", [](TappingOn &t) { t.missions(); }, "Collect"},
    {"Crossword", [](TappingOn &t) { t.wonCrossword(); }, "levelGoOn"},
    {"LetterBoard", [](TappingOn &t) { t.wonLetterBoard(); }, "continue"},
    {"WordRunExplained", [](TappingOn &) { GameManager::Instance()->EnterMode("WordRun"); }, "accept"},
    {"DailyEventExplained", [](TappingOn &) { GameManager::Instance()->StartDailyWord(5, -1); }, "accept"},
};

// The bool says whether banners are shown.
class EachButton : public TappingOn, public testing::WithParamInterface<std::tuple<Button, bool>>
{};

struct CalmTaps
{
    double pace;
    // 0.5 is the middle; 0.2 on a button 255 wide is 51 from its left edge.
    double share; // of the button's width to the left of the finger
};

class EachCalmPace : public TappingOn, public testing::WithParamInterface<std::tuple<Button, CalmTaps>>
{};

} // namespace

TEST_P(EachButton, MayBeTappedOnWithoutHarm)
{
    const auto &[button, hasBanners] = GetParam();
    startAsOldHand(hasBanners);
    button.reach(*this);
    const QRectF place = placeOf(button.button);
    // Without the button its place may be empty, and taps there would prove nothing.
    ASSERT_FALSE(HasFailure());
    // Above a banner the taps come faster: 24 within the four seconds instead of 16.
    tapOn(place, hasBanners ? 0.17 : 0.25);
    if (button.thenSeen) {
        EXPECT_TRUE(sees(button.thenSeen));
    }
}

TEST_P(EachCalmPace, PaysForNothingAtFirstSight)
{
    const auto &[button, taps] = GetParam();
    // Replaces the size from the constructor, and has to do so before the game starts.
    windowSize = {405, 720}; // here, most buttons are above others that cost something
    startAsOldHand(false);
    button.reach(*this);
    const QRectF place = placeOf(button.button);
    ASSERT_FALSE(HasFailure());
    tapOnCalmly({place.left() + taps.share * place.width(), place.center().y()}, taps.pace);
}

INSTANTIATE_TEST_SUITE_P(TappingOn, EachCalmPace,
                         testing::Combine(testing::ValuesIn(Buttons),
                                          testing::Values(CalmTaps{0.7, 0.5}, CalmTaps{1.2, 0.5}, CalmTaps{1.8, 0.2},
                                                          CalmTaps{2.4, 0.2})),
                         [](const auto &info) {
                             // Test names allow no decimal point, so a pace of 0.7 is written in
                             // tenths: DailyLostEvery7Tenths.
                             return std::get<0>(info.param).name + std::string("Every") +
                                    std::to_string(int(10 * std::get<1>(info.param).pace)) + "Tenths";
                         });

INSTANTIATE_TEST_SUITE_P(TappingOn, EachButton, testing::Combine(testing::ValuesIn(Buttons), testing::Bool()),
                         [](const auto &info) {
                             // Yields DailyLost without banners and DailyLostAboveABanner with
                             // them.
                             return std::string(std::get<0>(info.param).name) +
                                    (std::get<1>(info.param) ? "AboveABanner" : "");
                         });

TEST_F(TappingOn, AgreeingChoosesNoLanguage)
{
    Platform::Local::web().pages["/json"].body = R"({"countryCode": "DE"})";
    start();
    // The choice of language follows the consent, so the later taps fall on it. It must still be
    // open afterwards.
    tapOn(placeOf("consentAgree"), 0.25);
    EXPECT_TRUE(sees("languageEN"));
}

TEST_F(TappingOn, WhoStopsAndLooksIsHeard)
{
    startAsOldHand(false);
    loseIn("WordRun");
    tapOn(placeOf("Enter"));
    // tapOn() ends with four seconds without a tap and placeOf() adds another, so the next tap
    // comes from a player who has stopped.
    const QPointF decline = placeOf("extraTriesDecline").center();
    for (int taps = 0; taps < 4; ++taps)
        Player::tapAt(decline);
    EXPECT_TRUE(sees("Are you sure?")) << "the first of them counts, and no other";
    Player::wait(TapGuard::SecondsToRest);
    // The place is measured again, because the second question may have its button elsewhere.
    Player::tapAt(placeOf("extraTriesDecline").center());
    waitFor(hasResults);
}

TEST_F(TappingOn, KeysDoNotReachTheBoardUnderTheQuestionsOfConsent)
{
    Platform::Local::web().pages["/json"].body = R"({"countryCode": "DE"})";
    start();
    tap("consentAgree");
    Player::wait(3);
    tap("languageEN");
    enter("modeEndless");
    Vantigo::VGUserConsent::ShowGDPR();
    waitFor([this] { return sees("consentAgree"); });
    // The correct word with a line break is a complete guess. If the keys got through to the
    // board, it would be listed among the attempts below.
    Player::type(board()->CorrectWord + '\n');
    tap("consentAgree");
    Player::wait(3);
    EXPECT_TRUE(board()->Attempts.isEmpty());
}
