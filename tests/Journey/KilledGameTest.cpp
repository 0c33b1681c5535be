#include "Journey/Belongings.h"
#include "Journey/Journey.h"

#include "Accounts/UserAccountHandler.h"
#include "Accounts/UserAccountManager.h"
#include "Calendar/DailyRewardPerMonth.h"
#include "Calendar/Results/DailyProgressPopups.h"
#include "Core/Hints/HintsController.h"
#include "Core/Hints/HintsSources.h"
#include "Core/Text/Utils.h"
#include "Daily/DailyWordController.h"
#include "Economy/EconomyManager.h"
#include "Economy/ShareReward.h"
#include "Economy/UniversalPopupManager.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Engine/Stage.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Levels/NormalModeController.h"
#include "Missions/MissionClaims.h"
#include "Offers/Carousel/FreeCarouselManager.h"
#include "Platform/Accounts.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Services.h"
#include "PrizeWheel/RouletteManager.h"
#include "Profile/PlayerAvatarController.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/RouletteDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"
#include "SaveData/WordRunDataHandler.h"
#include "SeasonPass/BattlePassManager.h"
#include "Seltrane/EventHandler.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/GameManager.h"
#include "Store/Exchange/ExchangeStoreManager.h"
#include "Support/KilledPlayer.h"
#include "Tabs/BottomPanelController.h"
#include "Themes/MiniCardGameController.h"
#include "Themes/ThemeShardingController.h"
#include "Trellune/TrelluneManager.h"

#include <QQuickWindow>

#include <unistd.h>

using namespace Pelmora;

namespace {

// Something that takes from the player and gives, or gives once. However the game ends meanwhile, the player has it as
// it was before, or as it is afterwards.
struct Deal
{
    const char *name;
    void (*prepare)();    // the game lies in the menu, and ends after it
    void (*play)();       // the game has started anew
    QStringList (*has)(); // all that the deal changes for the player
    bool settles = false; // the next start brings other things, too
};

SaveDataManager &saves()
{
    return *SaveDataManager::Instance();
}

QString count(int number)
{
    return QString::number(number);
}

QString gems()
{
    return count(EconomyManager::Instance()->GetBalance("GEM"));
}

QString wallet()
{
    QStringList balances;
    for (const QLatin1String id : CurrencyIds::All)
        balances.append(count(EconomyManager::Instance()->GetBalance(id)));
    return balances.join(u',');
}

QStringList wallets()
{
    return {wallet()};
}

DailyWordController *game()
{
    return Scenes::instance().find<DailyWordController>();
}

void tapItem(const char *objectName)
{
    Player::tap(Stage::instance().window()->contentItem()->findChild<QQuickItem *>(objectName));
}

void openDailyWord()
{
    GameManager::Instance()->StartDailyWord(5, -1);
    Player::wait(5);
}

void winWord()
{
    Player::type(Scenes::instance().find<BaseGameController>()->CorrectWord + '\n');
    Player::wait(3);
}

void openLevel()
{
    GameManager::Instance()->EnterMode("NormalMode");
    Player::wait(5);
}

Task<> signIn()
{
    co_await Platform::services().accounts->signInAnonymously();
}

Task<> leadBoard(QString board)
{
    co_await Platform::services().leaderboards->addScore(board, 100'000);
}

void guessWrong()
{
    for (const QString &word : GameManager::Instance()->Dictionary[5].toList()) {
        if (word == game()->CorrectWord || game()->Attempts.contains(word))
            continue;
        Player::type(word + '\n');
        return Player::wait(3);
    }
}

constexpr Deal Deals[] = {
    {"Hint",
     [] {
         EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
     },
     [] {
         openDailyWord();
         HintsSources::instance().IsRewardedReady = [] { return false; };
         Scenes::instance().find<HintsController>()->UpdateHintButtons();
         Player::tap(Scenes::instance().find<HintsController>()->findChild<HintButton *>());
         Player::wait(2);
     },
     [] {
         const auto revealed = saves().DailyDataHandler->GetRevealedIndexes(
             "English", 5, Utils::GetFormattedDateFromDateTime(today(), false));
         return QStringList{gems(), count(int(revealed->size())),
                            count(saves().HintsDataHandler->GetTotalHintsUsage())};
     }},
    {"Guess", [] {},
     [] {
         openDailyWord();
         Player::type("crane\n");
         Player::wait(0.1); // the letters still turn
     },
     [] { return QStringList{saves().DailyDataHandler->GetAttempts("English", 5, today())->join(u',')}; }},
    {"DailyWin", [] {},
     [] {
         openDailyWord();
         Player::type(game()->CorrectWord + '\n');
         Player::wait(0.1);
     },
     [] {
         const PlayerStatsDataHandler &player = *saves().PlayerStatsDataHandler;
         return QStringList{count(saves().DailyDataHandler->GetCurrentStreak("English", 5)),
                            count(player.GetPlayerLevel()), count(player.GetPlayerXP()),
                            count(DailyRewardPerMonth::Instance()->GetPoints()),
                            count(saves().BattlePassDataHandler->GetBattlePassXP())};
     }},
    {"EndlessWin", [] {},
     [] {
         GameManager::Instance()->EnterEndlessMode();
         Player::wait(5);
         Player::type(Scenes::instance().find<BaseGameController>()->CorrectWord + '\n');
         Player::wait(0.1);
     },
     [] {
         const PlayerStatsDataHandler &player = *saves().PlayerStatsDataHandler;
         return QStringList{count(saves().EndlessDataHandler->GetCurrentLevel("English")),
                            count(player.GetPlayerLevel()), count(player.GetPlayerXP())};
     }},
    {"ExtraRows",
     [] {
         EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
         openDailyWord();
         for (int guess = 0; guess < 5; ++guess)
             guessWrong();
         saves().DailyDataHandler->IncrementDailyEndGamePurchase("English", 5, today());
         saves().DailyDataHandler->SetCurrentStreak("English", 5, 4);
     },
     [] {
         openDailyWord();
         guessWrong();
         tapItem("extraTriesGems");
     },
     [] {
         const DailyDataHandler &daily = *saves().DailyDataHandler;
         const int rows = daily.GetSaveData("English", 5, today())->maxAttempts;
         return QStringList{gems(), count(rows), count(daily.GetEndGamePurchasesCount("English", 5, today())),
                            rows > 6 ? count(daily.GetCurrentStreak("English", 5)) : QString()};
     }},
    {"LevelUp", [] { saves().PlayerStatsDataHandler->SavePlayerXP(30); }, [] { Player::wait(5); },
     [] {
         return QStringList{gems(), count(saves().PlayerStatsDataHandler->GetPlayerLevel())};
     }},
    {"LevelPiece", [] { saves().NormalModeDataHandler->SaveLevelAfterWin("English", 2, 1, 2); },
     [] {
         openLevel();
         tapItem("startLevel");
         Player::wait(1);
         Player::type(Scenes::instance().find<NormalModeController>()->CorrectWord + '\n');
         Player::wait(3);
     },
     [] {
         const NormalModeDataHandler &levels = *saves().NormalModeDataHandler;
         return QStringList{count(levels.GetCurrentAbsoluteLevel("English")),
                            count(levels.GetCollectedThemePiecesCount("Lakeside Trail"))};
     }},
    {"CardPrize",
     [] {
         saves().NormalModeDataHandler->SaveLevelOffer(
             {.guesses = 3, .isCardGame = true, .isPaid = true, .openCards = {}});
     },
     [] {
         openLevel();
         Player::wait(5); // for the shuffle
         Stage::instance().layer(Stage::Layer::Popups)->findChild<MiniCardGameController *>()->turn(0);
         Player::wait(1);
     },
     [] {
         return QStringList{gems(), count(int(saves().NormalModeDataHandler->GetLevelOffer().openCards.size()))};
     }},
    {"RewardForFewGuesses",
     [] {
         saves().NormalModeDataHandler->SaveLevelOffer(
             {.guesses = 1, .isCardGame = false, .isPaid = false, .openCards = {}});
     },
     [] {
         openLevel();
         tapItem("getLevelReward");
         Player::wait(5);
     },
     [] {
         return QStringList{gems(), count(saves().NormalModeDataHandler->GetLevelOffer().guesses)};
     }},
    {"WordRunChest", [] { saves().WordRunDataHandler->SaveLevelAfterWin("English", 3, 1, 3); },
     [] {
         GameManager::Instance()->EnterWordRunMode();
         Player::wait(5);
         device().random.seed(7); // always the same chest
         Player::type(Scenes::instance().find<BaseGameController>()->CorrectWord + '\n');
         Player::wait(3);
     },
     [] {
         return QStringList{wallet(), count(saves().WordRunDataHandler->GetCurrentAbsoluteLevel("English"))};
     }},
    {"TutorialGifts",
     [] {
         saves().FtueTutorialDataHandler->SetPlayerReachedEndOfContent("English", false);
         saves().EndlessDataHandler->SetCurrentLevel("English", 1);
     },
     [] { Player::wait(5); },
     [] {
         return QStringList{gems(), count(saves().FtueTutorialDataHandler->GetPlayerReachedEndOfContent("English"))};
     }},
    {"SeasonPass", [] {},
     [] {
         startTask(EconomyManager::Instance(), signIn());
         Player::wait(5); // the store opens
         EconomyManager::Instance()->BuyProduct("SEASON_PASS", {});
         Player::wait(5);
     },
     [] {
         return QStringList{gems(), count(saves().BattlePassDataHandler->IsPremium())};
     }},
    {"Avatar",
     [] {
         EconomyManager::Instance()->Give({"GEM", 100}, Category::Cheat);
     },
     [] {
         GameManager::Instance()->LoadPlayerProfileScene();
         Player::wait(5);
         Scenes::instance().find<PlayerAvatarController>()->OnClickedBuyButton(31);
         Player::wait(1);
     },
     [] {
         const PlayerStatsDataHandler &profile = *saves().PlayerStatsDataHandler;
         return QStringList{gems(), count(int(profile.GetAllUnlockedAvatarIDs()->size())),
                            count(int(profile.GetAllClaimedAvatarIDs()->size()))};
     }},
    {"EventPrize",
     [] {
         using namespace Leaderboard;
         saves().PlayerStatsDataHandler->SavePlayerLevel(4);
         const LeaderboardEventConfig ended = LeaderboardManager::Instance()->events().ArchivedEventConfigs().first();
         const QString board = LeaderboardManager::GetLeaderboardID("DailyEvent_", "English", ended.eventID);
         startTask(LeaderboardManager::Instance(), leadBoard(board));
         Player::wait(2);
     },
     [] {
         Player::wait(5);
         tapItem("collectResult");
         Player::wait(2);
     },
     [] {
         using namespace Leaderboard;
         const int id = LeaderboardManager::Instance()->events().ArchivedEventConfigs().first().eventID;
         const Saved::LeaderboardDataHandler &boards = *saves().CompetitionsDataHandler;
         return QStringList{gems(),
                            count(boards.GetDailyFinishedLeaderboardEventsByLanguage("English")->contains(count(id))),
                            count(boards.GetCompletedTournamentCountByRank(1))};
     }},
    {"Purchase", [] {},
     [] {
         startTask(EconomyManager::Instance(), signIn());
         Player::wait(5); // the store opens
         EconomyManager::Instance()->BuyProduct("HC_S", {});
         Player::wait(5);
     },
     [] { return QStringList{gems()}; }},
};

Trellune::TrelluneManager &tower()
{
    Trellune::TrelluneManager &event = *Trellune::TrelluneManager::Instance();
    event.ForceInitialize();
    return event;
}

Seltrane::SeltraneManager &letterBoard()
{
    Seltrane::SeltraneManager &event = *Seltrane::SeltraneManager::Instance();
    event.ForceInitialize();
    return event;
}

// Won levels of the event games. The screens that show what they bring never come.
constexpr Deal EventLevels[] = {
    {"TowerTier",
     [] {
         tower();
         saves().TrelluneDataHandler->SetRewardsProgress("English", 7, 0, 0);
     },
     [] {
         device().random.seed(7); // always the same box
         tower().LevelFinished(true, tower().MakePuzzle());
     },
     [] {
         return QStringList{wallet(), count(saves().TrelluneDataHandler->GetCurrentLevel("English"))};
     }},
    {"TowerTop", [] { saves().TrelluneDataHandler->RegisterVictory("English", tower().Config()->levelCount() - 1, 0); },
     [] {
         device().random.seed(7);
         tower().LevelFinished(true, tower().MakePuzzle());
     },
     [] {
         return QStringList{wallet(), count(saves().TrelluneDataHandler->GetCurrentLevel("English"))};
     }},
    {"TowerLife", [] { tower(); }, [] { tower().GiveBoughtLives(1, "RVAd"); },
     [] {
         return QStringList{wallet(), count(saves().TrelluneDataHandler->GetLivesRVAdsPurchases())};
     }},
    {"LetterBoardGift",
     [] {
         letterBoard();
         saves().SeltraneDataHandler->SaveProgress("English", 0, 1, 0);
     },
     [] {
         device().random.seed(7);
         letterBoard().LevelFinished("ABCD", 1, 1, 0);
     },
     [] {
         return QStringList{wallet(), count(saves().SeltraneDataHandler->GetRewardedPoints("English"))};
     }},
};

// What the classic modes and the account bring besides. The player never sees it handed over.
constexpr Deal Gifts[] = {
    {"WordRunChest", [] { saves().WordRunDataHandler->SaveLevelAfterWin("English", 3, 1, 3); },
     [] {
         GameManager::Instance()->EnterWordRunMode();
         Player::wait(5);
         device().random.seed(7); // always the same chest
         winWord();
     },
     [] {
         return QStringList{wallet(), count(saves().WordRunDataHandler->GetCurrentAbsoluteLevel("English"))};
     }},
    {"LadderLevel", [] { saves().NormalModeDataHandler->SaveLevelAfterWin("English", 4, 1, 4); },
     [] {
         GameManager::Instance()->EnterNormalMode();
         Player::wait(5);
         Player::pressKey(Qt::Key_Back); // what comes next on the way
         Player::wait(1);
         device().random.seed(7);
         winWord();
     },
     [] {
         const NormalModeDataHandler &ladder = *saves().NormalModeDataHandler;
         return QStringList{gems(), count(ladder.GetCurrentAbsoluteLevel("English")),
                            QString::number(ladder.GetThemeShardingProgressBarValue())};
     }},
    {"LinkedAccount", [] {},
     [] {
         Player::wait(5);
         UserAccountManager::Instance()->UserAccountHandler->LinkWithProvider(Provider::Facebook, true);
         Player::wait(6);
     },
     [] {
         return QStringList{wallet(), count(int(saves().PlayerStatsDataHandler->GetLinkedProviders()->size()))};
     }},
};

// What is sold for gems and chips.
constexpr Deal Sales[] = {
    {"Lives",
     [] {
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
         return QStringList{wallet(), count(ExchangeStoreManager::Instance()->purchasesLeft(0))};
     }},
    {"TrailGift", [] {},
     [] {
         FreeCarousel::FreeCarouselManager::Instance()->claim();
         Player::wait(1);
     },
     [] {
         return QStringList{wallet(), count(FreeCarousel::FreeCarouselManager::Instance()->currentItem())};
     }},
    {"WheelSpin",
     [] {
         EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
         saves().EndlessDataHandler->SetCurrentLevel("English", 60);
         Roulette::RouletteManager::Instance()->OpenRoulettePanel(false); // its day begins
         Player::wait(3);
         for (int i = 0; i < 3; ++i) {
             saves().RouletteDataHandler->AddSpinFreeUsedToday();
             saves().RouletteDataHandler->AddSpinRVAdUsedToday();
         }
     },
     [] {
         Roulette::RouletteManager::Instance()->OpenRoulettePanel(false);
         Player::wait(3);
         device().random.seed(7); // always the same prize
         tapItem("wheelSpin");
         Player::wait(1);
     },
     [] {
         return QStringList{wallet(), count(saves().RouletteDataHandler->GetSpinsPaidUsedToday())};
     },
     true},
};

// Rewards that are had once.
constexpr Deal Claims[] = {
    {"PassReward", [] { saves().BattlePassDataHandler->SetCurrentLevel(3); },
     [] {
         BattlePassManager &pass = *BattlePassManager::Instance();
         pass.ClaimReward(pass.battlePassSetting.MileStones[0].free, false, {});
         Player::wait(1);
     },
     [] {
         return QStringList{wallet(), count(saves().BattlePassDataHandler->IsMileStoneFreeClaimed(0))};
     }},
    {"PassGift",
     [] {
         saves().BattlePassDataHandler->SetIsPremium(true);
         saves().BattlePassDataHandler->SetPremiumRewardProgressXp(
             BattlePassManager::Instance()->battlePassSetting.PremiumRewardXPCost);
     },
     [] {
         BattlePassManager &pass = *BattlePassManager::Instance();
         if (saves().BattlePassDataHandler->GetPremiumRewardProgressXp() >= pass.battlePassSetting.PremiumRewardXPCost)
             pass.GetPremiumFinalRewards();
         Player::wait(1);
     },
     [] {
         return QStringList{wallet(), count(saves().BattlePassDataHandler->GetPremiumRewardProgressXp())};
     }},
    {"Share", [] {}, [] { rewardShare(GameMode::Daily, "20260310"); },
     [] {
         return QStringList{wallet(), count(saves().PlayerDataHandler->GetRewardedShareCount())};
     }},
    {"ThemeChest", [] { saves().NormalModeDataHandler->SetThemeShardingProgressBarValue(30); },
     [] {
         BottomPanelController::EnablePanelSelection(PanelType::theme);
         Player::wait(2);
         BottomPanelController::Instance()->pages()->findChild<ThemeShardingController *>()->claim(0);
         Player::wait(1);
     },
     [] {
         return QStringList{wallet(),
                            count(int(saves().NormalModeDataHandler->GetClaimedThemeProgressRewards()->size()))};
     }},
    {"CalendarChest", [] { DailyRewardPerMonth::Instance()->AddPoints(30); },
     [] {
         DailyRewardPerMonth &month = *DailyRewardPerMonth::Instance();
         month.ClaimReward(month.rewards().DailyRewards[0]);
         Player::wait(1);
     },
     [] {
         const DailyRewardPerMonth &month = *DailyRewardPerMonth::Instance();
         return QStringList{wallet(), count(int(month.GetRewardState(month.rewards().DailyRewards[0]))),
                            count(saves().DailyRewardDataHandler->GetClaimedChestCount())};
     }},
    {"AllCalendarChests", [] { DailyRewardPerMonth::Instance()->AddPoints(80); },
     [] {
         DailyRewardPerMonth::Instance()->ClaimAllReward();
         Player::wait(1);
     },
     [] {
         return QStringList{wallet(), count(DailyRewardPerMonth::Instance()->RewardAvailable())};
     }},
    {"DailyGoal",
     [] {
         for (const int length : GameManager::Instance()->difficulties()) {
             const QStringList words = GameManager::Instance()->DailyWords.value(length);
             const QString answer = words[GameManager::DayIndex(today()) % words.size()].toUpper();
             saves().DailyDataHandler->SaveAttemptData(today(), "English", length, answer, answer, true, true);
         }
     },
     [] {
         auto *popup = createView<DailyProgressRewardPopup>("Calendar/DailyProgressReward",
                                                            Stage::instance().layer(Stage::Layer::Popups));
         popup->Show();
         popup->CollectReward();
         Player::wait(1);
     },
     [] {
         return QStringList{wallet(), count(DailyProgressRewardPopup::IsEarned())};
     },
     true},
    {"Mission", [] { MissionClaims::complete(0); },
     [] {
         MissionClaims::claim(0);
         Player::wait(1);
     },
     [] {
         return QStringList{wallet(), count(MissionClaims::week().claimed)};
     }},
    {"WeeklyChest",
     [] {
         for (int place = 0; place < MissionClaims::week().total; ++place) {
             MissionClaims::complete(place);
             MissionClaims::claim(place);
         }
     },
     [] {
         device().random.seed(7); // always the same chest
         MissionClaims::claimChest();
         Player::wait(1);
     },
     [] {
         return QStringList{wallet(), count(MissionClaims::week().isChestClaimed)};
     }},
};

class KilledGame : public Journey, public testing::WithParamInterface<Deal>
{};

class CutLine : public KilledGame
{};

class LongAbsence : public KilledGame
{};

// Lives come back with the hours.
bool fillsByItself(QLatin1String currency)
{
    return currency == CurrencyIds::NormalModeEnergyKey || currency == CurrencyIds::TrelluneToken ||
           currency == CurrencyIds::SeltraneToken;
}

} // namespace

// A few kills for each deal. KILLS=all in the environment tries every write.
TEST_P(KilledGame, MakesADealWhollyOrNotAtAll)
{
    const Deal &deal = GetParam();
    if (isSecondPlayer()) {
        start();
        deal.play();
        _exit(HasFailure());
    }
    const bool triesAll = qgetenv("KILLS") == "all";
    startInMenu("English");
    saves().PlayerDataHandler->SetFtueDailyStatus(DailyStatus::Finished);
    deal.prepare();
    if (deal.settles)
        start();
    const QStringList before = deal.has();
    stop();

    std::vector<std::pair<int, QStringList>> found;
    const int writes = killBeforeEachWrite(
        playAsSecondPlayer,
        [&](int write) {
            start();
            Player::wait(5);
            found.emplace_back(write, deal.has());
            stop();
        },
        triesAll ? 1 : 7);
    const QStringList after = found.back().second;
    EXPECT_NE(before, after);
    EXPECT_GT(writes, 3);
    for (const auto &[write, has] : found)
        EXPECT_TRUE(has == before || has == after)
            << "killed before write " << write << ": " << qPrintable(has.join(u' ')) << "; before "
            << qPrintable(before.join(u' ')) << ", after " << qPrintable(after.join(u' '));
}

// Without a line the wallet takes nothing: the claim can be made again, or what it brings comes later.
TEST_P(CutLine, GivesARewardOnce)
{
    const Deal &claim = GetParam();
    startInMenu("English");
    claim.prepare();
    start();
    const QStringList before = claim.has();
    Platform::Local::network().offline = true;
    start();
    Platform::services().accounts->signOut();
    claim.play();
    const QString offline = wallet();
    Platform::Local::network().offline = false;
    QStringList online[2]; // has all of it
    for (QStringList &has : online) {
        start();
        Player::wait(5);
        claim.play();
        has = claim.has();
    }
    EXPECT_EQ(offline, before[0]);
    EXPECT_NE(online[0][0], before[0]);
    EXPECT_EQ(online[1], online[0]);
}

// The game ends with the deal. Next month, when its day and event are long over, it starts without a line at first.
TEST_P(LongAbsence, CostsNothingOfWhatADealBrought)
{
    const Deal &deal = GetParam();
    startInMenu("English");
    saves().PlayerDataHandler->SetFtueDailyStatus(DailyStatus::Finished);
    deal.prepare();
    start();
    deal.play();
    const Belongings all = Belongings::inGame();
    stop();
    const DateTime now = utcNow();
    FrameLoop::instance().useManualTime(now.addDays(40));
    Platform::Local::network().offline = true;
    start();
    Platform::services().accounts->signOut();
    Player::wait(3);
    Platform::Local::network().offline = false;
    Player::wait(20);
    for (const QLatin1String currency : CurrencyIds::All) {
        if (!fillsByItself(currency)) {
            EXPECT_GE(EconomyManager::Instance()->GetBalance(currency), all.balance(currency)) << currency.data();
        }
    }
    EXPECT_FALSE(Belongings::inGame().isOwed());
    stop();
    FrameLoop::instance().useManualTime(now);
}

const auto nameOf = [](const auto &info) { return std::string(info.param.name); };
INSTANTIATE_TEST_SUITE_P(Deals, KilledGame, testing::ValuesIn(Deals), nameOf);
INSTANTIATE_TEST_SUITE_P(EventLevels, KilledGame, testing::ValuesIn(EventLevels), nameOf);
INSTANTIATE_TEST_SUITE_P(Gifts, KilledGame, testing::ValuesIn(Gifts), nameOf);
INSTANTIATE_TEST_SUITE_P(Sales, KilledGame, testing::ValuesIn(Sales), nameOf);
INSTANTIATE_TEST_SUITE_P(Claims, KilledGame, testing::ValuesIn(Claims), nameOf);
INSTANTIATE_TEST_SUITE_P(Claims, CutLine, testing::ValuesIn(Claims), nameOf);
INSTANTIATE_TEST_SUITE_P(Deals, LongAbsence, testing::ValuesIn(Deals), nameOf);
INSTANTIATE_TEST_SUITE_P(EventLevels, LongAbsence, testing::ValuesIn(EventLevels), nameOf);
INSTANTIATE_TEST_SUITE_P(Gifts, LongAbsence, testing::ValuesIn(Gifts), nameOf);
INSTANTIATE_TEST_SUITE_P(Claims, LongAbsence, testing::ValuesIn(Claims), nameOf);
