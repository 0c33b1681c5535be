/*
 * Follows a player without gems from an offer to the packs and back. Each Counter opens one place
 * where something costs gems; the single test then taps its way to the offer, accepts the way to
 * the shop, buys the smallest pack and returns. The offer must still be there, and buying it must
 * now lower the balance. A new place only needs another Counter.
 */
#include "Calendar/DailyWordCalendarReworked.h"
#include "Economy/EconomyManager.h"
#include "Economy/Hints/HintsController.h"
#include "Economy/UniversalPopupManager.h"
#include "Engine/Device.h"
#include "Journey/ClassicJourney.h"
#include "LiveEvents/EventsManager.h"
#include "Platform/Local/LocalScreen.h"
#include "PrizeWheel/RouletteManager.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/RouletteDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/GameManager.h"
#include "Store/ShopManager.h"

using namespace Pelmora;

namespace {

// A place where something is sold for gems.
struct Counter
{
    const char *name;
    void (*go)(); // opens the screen with the offer
    // Names of the buttons to tap in turn. The last one pays, and is tapped again after the
    // return.
    QStringList taps;
    bool isInShop = false; // the player returns by scrolling
};

const Counter Counters[] = {
    {"Wheel",
     [] {
         saved<EndlessDataHandler>().SetCurrentLevel("English", 60);
         Roulette::RouletteManager &wheel = *Roulette::RouletteManager::Instance();
         wheel.OpenRoulettePanel(false);
         Player::wait(3);
         wheel.CloseRoulettePanel(false);
         // Uses up the free spins and those for ads, so that the next one costs gems. The panel is
         // opened again afterwards to show this.
         for (int i = 0; i < 3; ++i) {
             saved<RouletteDataHandler>().AddSpinFreeUsedToday();
             saved<RouletteDataHandler>().AddSpinRVAdUsedToday();
         }
         wheel.OpenRoulettePanel(false);
     },
     {"wheelSpin"}},
    {"Lives",
     [] {
         // The popup is about missing lives, so there must be none.
         EconomyManager::Instance()->ResetBalance("ENERGY", Category::Cheat, 0);
         UniversalPopupManager::EnableMoreEnergyPopup();
     },
     {"livesForGems"}},
    {"Exchange",
     [] {
         ShopManager::Instance()->OpenShop();
         Player::wait(3);
     },
     {"exchange", "exchangeRefresh", "buyRefresh"}},
    {"ThemePieces", [] { ShopManager::Instance()->OpenShop("THEME_PACK"); }, {"themePieces1"}, true},
    {"SeasonLevel",
     [] {
         BattlePassManager::Instance()->Open();
         Player::wait(2);
         Player::pressKey(Qt::Key_Back); // closes the explanation
     },
     {"seasonSkip"}},
    {"Avatar", [] { GameManager::Instance()->LoadPlayerProfileScene(); }, {"avatarType2", "avatar31", "avatar31Buy"}},
    {"MissedDay", [] { DailyWordCalendarReworked::Open(5, today()); }, {"day9", "unlockForGems"}},
    {"Hint",
     [] {
         GameManager::Instance()->StartDailyWord(5, -1);
         Player::wait(5);
         // Without ads, the hint has to be paid with gems. The buttons don't learn this from the
         // flag alone, so they are updated by hand.
         Platform::Local::Screen::instance().adsReady = false;
         Scenes::instance().find<HintsController>()->UpdateHintButtons();
         // tap() finds buttons by name. This names the first hint button found, which exists only
         // once the puzzle is open, hence the wait above.
         Scenes::instance().find<HintsController>()->findChild<HintButton *>()->setObjectName("hint");
     },
     {"hint"}},
};

class ToTheShop : public ClassicJourney, public testing::WithParamInterface<Counter>
{
protected:
    ToTheShop() { windowSize = {540, 960}; }
};

} // namespace

TEST_P(ToTheShop, AndBackToTheOffer)
{
    const Counter &counter = GetParam();
    startInMenu("English");
    saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished);
    Player::wait(3);
    const int gems = EconomyManager::Instance()->GetBalance("GEM");
    // The offer must be too expensive, so the balance is brought to zero.
    if (gems > 0)
        EconomyManager::Instance()->Use({"GEM", gems}, Category::Cheat);
    counter.go();
    Player::wait(4);
    // The last tap can't be paid and therefore leads to the question that "accept" answers.
    for (const QString &button : counter.taps)
        tap(button);
    picture(QStringLiteral("to-shop-ask-") + counter.name);
    tap("accept");
    Player::wait(4);
    picture(QStringLiteral("to-shop-") + counter.name);
    ASSERT_TRUE(sees("buyHC_S")) << "the packs";

    tap("buyHC_S");
    waitFor([this] { return sees("Collect"); });
    Player::wait(2);
    tap("Collect");
    Player::wait(8);
    // More than the usual 150 gems, since the first purchase adds 50%: from zero, that makes 225.
    EXPECT_GT(EconomyManager::Instance()->GetBalance("GEM"), 150);
    // Inside the shop there is no screen to go back to, so the category is opened again instead of
    // pressing the key.
    if (counter.isInShop)
        ShopManager::Instance()->OpenShop("THEME_PACK");
    else
        Player::pressKey(Qt::Key_Back);
    Player::wait(2);
    picture(QStringLiteral("to-shop-back-") + counter.name);
    // In the exchange, the last button belongs to a question that is closed by now. The player
    // finds the button that asks it, and both have to be tapped again.
    const QString offer = counter.taps.last() == "buyRefresh" ? QStringLiteral("exchangeRefresh") : counter.taps.last();
    EXPECT_TRUE(sees(offer)) << "where he left";
    // Read before the first tap, because for most counters that tap already pays.
    const int rich = EconomyManager::Instance()->GetBalance("GEM");
    tap(offer);
    if (offer != counter.taps.last())
        tap(counter.taps.last());
    Player::wait(1);
    EXPECT_LT(EconomyManager::Instance()->GetBalance("GEM"), rich) << "bought, done";
}

// The counters' names become part of the test names, so they must be unique and consist of
// letters, digits or underscores.
INSTANTIATE_TEST_SUITE_P(Counters, ToTheShop, testing::ValuesIn(Counters),
                         [](const auto &info) { return std::string(info.param.name); });
