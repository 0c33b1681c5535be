/*
 * Describes deals as data: a name, a step that prepares the savings, a step that makes the deal,
 * and a step that reads what the player has afterwards as a list of strings. soldDeals() holds
 * those paid for with money or game currency, adDeals() those paid for by watching an ad. The
 * steps are only stored here and run when the caller of these lists calls them. Many deals call
 * meanwhile() after a request has gone out and before the wait for its result, so the lengths of
 * the waits around it matter.
 */
#include "Journey/Belongings.h"
#include "Journey/Deals.h"

#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Calendar/Results/DailyProgressPopups.h"
#include "Economy/EconomyManager.h"
#include "Economy/UniversalPopupManager.h"
#include "Engine/Device.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Missions/DailyMissionsController.h"
#include "Missions/MissionClaims.h"
#include "Offers/Carousel/FreeCarouselManager.h"
#include "PrizeWheel/RouletteManager.h"
#include "PrizeWheel/RoulettePanel.h"
#include "Profile/PlayerAvatarController.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/FreeCarouselDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/RouletteDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/GameManager.h"
#include "Store/Exchange/ExchangeStoreManager.h"
#include "Store/ShopManager.h"
#include "Store/Widgets/FreePackItemUI.h"
#include "Tabs/BottomPanelController.h"

#include <QQuickWindow>

using namespace Pelmora;

namespace {

// Both callers tap an item of this page next, so the two seconds have to be enough for it to
// appear.
void openShopAt(const char *category)
{
    openStore();
    ShopManager::Instance()->OpenShop(category);
    Player::wait(2);
}

// The tap on the day and the later reading each work this out anew from today(), so both have to
// happen on the same date.
DateTime missedDay()
{
    return today().addDays(-4);
}

// BuyProduct() only begins the purchase, and the rest happens during the waits. The first wait
// ends while the request is still under way, which is when meanwhile() has to run; the second
// leaves time for the answer and the delivery. PaidTrailGift repeats these waits, so change them
// together.
void buy(const QString &productId)
{
    openStore();
    EconomyManager::Instance()->BuyProduct(productId, {});
    Player::wait(1.04); // the request is on its way to the store
    meanwhile();
    Player::wait(5);
}

} // namespace

// Purchases with money, gems, tokens and chips.
std::vector<Deal> soldDeals()
{
    // The steps capture nothing and look up managers and savings when they run, so they don't hold
    // on to objects of an earlier session. The preparation is empty where nothing has to be in the
    // wallet first, as with the products that go through buy().
    return {
        {"Lives",
         [] {
             // Gems to pay with, and then no lives at all, so that the purchase starts from a
             // known number.
             EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
             EconomyManager::Instance()->ResetBalance("ENERGY", Category::Cheat, 0);
         },
         [] {
             UniversalPopupManager::EnableMoreEnergyPopup();
             Player::wait(1);
             tapItem("livesForGems");
             Player::wait(1);
         },
         wallets},
        {"Exchange",
         [] {
             EconomyManager::Instance()->Give({"EXCHANGE_CHIP", 60}, Category::Cheat);
         },
         [] {
             Player::wait(1);
             ExchangeStoreManager::Instance()->ItemPressed(0);
             Player::wait(1);
         },
         [] {
             // The index has to be that of the item pressed above, or the count would say nothing
             // about this exchange.
             return QStringList{wallet(), count(ExchangeStoreManager::Instance()->purchasesLeft(0))};
         }},
        {"WheelSpin",
         [] {
             EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
             saved<EndlessDataHandler>().SetCurrentLevel("English", 60);
             Roulette::RouletteManager::Instance()->OpenRoulettePanel(false); // starts the wheel's day
             Player::wait(3);
             // Uses up free spins and spins for ads, so that the tap on the wheel leads to a paid
             // one, which is what the reading counts. This comes after the panel was opened, as
             // that begins the day to which the counts belong.
             for (int i = 0; i < 3; ++i) {
                 saved<RouletteDataHandler>().AddSpinFreeUsedToday();
                 saved<RouletteDataHandler>().AddSpinRVAdUsedToday();
             }
         },
         [] {
             Roulette::RouletteManager::Instance()->OpenRoulettePanel(false);
             Player::wait(3);
             // Seeded as late as possible: whatever draws a random number between here and the
             // spin, meanwhile() included, would change the prize.
             device().random.seed(7); // always the same prize
             meanwhile();
             tapItem("wheelSpin");
             Player::wait(1);
         },
         [] {
             return QStringList{wallet(), count(saved<RouletteDataHandler>().GetSpinsPaidUsedToday())};
         },
         true, true},
        {"Avatar",
         [] {
             EconomyManager::Instance()->Give({"GEM", 100}, Category::Cheat);
         },
         [] {
             GameManager::Instance()->LoadPlayerProfileScene();
             Player::wait(5);
             // The controller comes with the profile scene and is used unasked, so the wait before
             // has to outlast the loading.
             Scenes::instance().find<PlayerAvatarController>()->OnClickedBuyButton(31);
             Player::wait(1);
         },
         [] {
             // Unlocked and claimed avatars are kept in two lists. Counting both shows an avatar
             // that was paid for but entered in only one of them.
             const PlayerStatsDataHandler &profile = saved<PlayerStatsDataHandler>();
             return QStringList{gems(), count(int(profile.GetAllUnlockedAvatarIDs()->size())),
                                count(int(profile.GetAllClaimedAvatarIDs()->size()))};
         }},
        {"SeasonPass", [] {}, [] { buy("SEASON_PASS"); },
         [] {
             return QStringList{gems(), count(saved<BattlePassDataHandler>().IsPremium())};
         },
         false, true},
        {"Purchase", [] {}, [] { buy("HC_S"); }, [] { return QStringList{gems()}; }, false, true},
        {"Bundle", [] {}, [] { buy("STARTER_PACK"); },
         [] {
             // The bundle is read in three places: the wallet, the mark that it was bought, and
             // the pieces of a theme. A delivery that stopped halfway shows up as a change in only
             // some of them.
             return QStringList{wallet(), count(saved<PlayerStatsDataHandler>().GetStarterPackPurchased()),
                                count(saved<NormalModeDataHandler>().GetCollectedThemePiecesCount("Balloon Valley"))};
         },
         false, true},
        {"PaidTrailGift",
         [] {
             const auto &trail = *FreeCarousel::FreeCarouselManager::Instance();
             // Moves the trail on to the next gift that costs money: from item 0, with the first
             // such gift at 3, the number is raised three times. There has to be one at or after
             // the current item, since nothing else ends the loop.
             while (trail.offers()[trail.currentItem()].offerType != u"IAP")
                 saved<FreeCarouselDataHandler>().IncreaseCurrentItemID();
         },
         [] {
             openStore();
             // The claim of a paid gift goes through the store, hence the same waits as in buy().
             FreeCarousel::FreeCarouselManager::Instance()->claim();
             Player::wait(1.04);
             meanwhile();
             Player::wait(5);
         },
         [] {
             // This is the number that the preparation raised, so it also tells whether the claim
             // has moved the trail on.
             return QStringList{wallet(), count(saved<FreeCarouselDataHandler>().GetCurrentItemID())};
         },
         false, true},
        {"SeasonLevel",
         [] {
             EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
         },
         [] { BattlePassManager::Instance()->IncreaseRewardProgress(); },
         [] {
             // The deal is a single call without a page or a wait of its own. Reading gems and
             // level together shows whether both sides of the trade took place.
             return QStringList{gems(), count(saved<BattlePassDataHandler>().GetCurrentLevel())};
         }},
        {"ThemePieces",
         [] {
             EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
         },
         [] {
             // Seeded before the shop opens, unlike the wheel, so that what is drawn during the
             // opening is fixed as well.
             device().random.seed(7); // always the same pictures
             openShopAt("THEME_PACK");
             meanwhile();
             tapItem("themePieces1");
         },
         [] {
             return QStringList{gems(),
                                QString::number(saved<NormalModeDataHandler>().GetThemeShardingProgressBarValue())};
         },
         false, true},
        {"MissedDay",
         [] {
             EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
         },
         [] {
             // Calendar, day, button: each tap needs what the one before has opened, hence the
             // second between them.
             tapItem("calendar");
             Player::wait(1);
             // The cells are named after the day of the month, such as "day17".
             tapItem(qPrintable("day" + count(missedDay().day())));
             Player::wait(1);
             tapItem("unlockForGems");
             Player::wait(1);
         },
         [] {
             const DateTime day = missedDay();
             return QStringList{gems(), count(saved<DailyRewardDataHandler>().IsUnlockedDayByDate(
                                            day.year(), day.month(), day.day(), "English", 5))};
         }},
        {"LinkedAccount", [] {},
         [] {
             Player::wait(5);
             UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(Provider::Facebook, true);
             Player::wait(1);
             // One second after linking has begun. The six seconds that follow are for the answer
             // and what comes of it.
             meanwhile();
             Player::wait(6);
         },
         [] {
             // The wallet is read next to the number of linked providers, so that a change in one
             // without the other can be seen.
             return QStringList{wallet(), count(int(saved<PlayerStatsDataHandler>().GetLinkedProviders()->size()))};
         },
         false, true},
    };
}

// Built like soldDeals(). Most of these press a button through watchAd(); DoubledDailyGoal and
// Mission call the game's objects directly instead, and so bring their own waits and their own
// call of meanwhile().
std::vector<Deal> adDeals()
{
    return {
        {"RewardForFewGuesses",
         [] {
             // Saves an unpaid reward for a level won with one guess, so that the mode opens with
             // it and no level has to be played.
             saved<NormalModeDataHandler>().SaveLevelOffer(
                 {.guesses = 1, .isCardGame = false, .isPaid = false, .openCards = {}});
         },
         [] {
             GameManager::Instance()->EnterMode("NormalMode");
             Player::wait(5);
             watchAd("getLevelReward");
         },
         [] {
             return QStringList{gems(), count(saved<NormalModeDataHandler>().GetLevelOffer().guesses)};
         },
         false, true},
        {"DoubledWheelPrize", [] { saved<EndlessDataHandler>().SetCurrentLevel("English", 60); },
         [] {
             using namespace Roulette;
             RouletteManager::Instance()->OpenRoulettePanel(false);
             Player::wait(3);
             // The prize itself has already been collected.
             auto *panel = Stage::instance().window()->contentItem()->findChild<RoulettePanel *>();
             // Opens the result without a spin, so that the doubling is the only thing left to pay
             // out. The panel is searched in the item tree, which works only once it has opened.
             panel->findChild<RouletteResult *>()->Open(RouletteManager::Instance(), panel, 0, PaymentType::Free);
             Player::wait(1);
             watchAd("wheelDouble");
         },
         wallets, true, true},
        {"DoubledDailyGoal", winTodaysWords,
         [] {
             // The popup is used again after a wait, so it has to stay open until then.
             auto *popup = openDailyGoal();
             Player::wait(1);
             popup->DoubleReward();
             Player::wait(1);
             meanwhile();
             Player::wait(5);
         },
         [] {
             // Adds a reward that is earned but not collected yet. With a balance of 100 and a
             // reward of 20 this gives 120 before collecting, and 120 again once the 20 are in the
             // balance and no longer waiting. So the moment of collecting doesn't change the
             // reading.
             const PelResource reward = DailyProgressRewardPopup::reward();
             const int earned = DailyProgressRewardPopup::IsEarned() ? reward.amount : 0; // doubled or not
             return QStringList{count(Belongings::inGame().balance(reward.id) + earned)};
         },
         true, true},
        {"FreeGems", [] {},
         [] {
             openShopAt("PacksHolder");
             watchAd("claimFreeGems");
         },
         [] {
             return QStringList{gems(), count(FreePackItemUI::isAvailable())};
         },
         false, true},
        {"LevelLife", [] { EconomyManager::Instance()->ResetBalance("ENERGY", Category::Cheat, 0); },
         [] {
             // The same popup as in Lives, but left through its button for an ad, so no gems are
             // given beforehand.
             UniversalPopupManager::EnableMoreEnergyPopup();
             Player::wait(1);
             watchAd("livesForAd");
         },
         [] {
             return QStringList{wallet(), count(saved<NormalModeDataHandler>().GetRVPurchases())};
         },
         false, true},
        {"Mission", [] { saved<PlayerStatsDataHandler>().SavePlayerLevel(4); },
         [] {
             BottomPanelController::EnablePanelSelection(PanelType::weeklyMissions);
             Player::wait(2);
             // The controller is searched among the pages of the bar, so its tab is selected first
             // and gets two seconds to appear.
             BottomPanelController::Instance()->pages()->findChild<DailyMissionsController *>()->SkipMissionWithAds(0);
             Player::wait(1);
             meanwhile();
             Player::wait(5);
         },
         [] { return QStringList{count(MissionClaims::hasClaimable())}; }, false, true},
    };
}
