#include "Journey/Journey.h"

#include "Calendar/DailyRewardPerMonth.h"
#include "Calendar/Results/DailyProgressPopups.h"
#include "Core/Hints/HintsController.h"
#include "Core/Hints/HintsSources.h"
#include "Core/Text/Utils.h"
#include "Daily/DailyWordController.h"
#include "Economy/EconomyManager.h"
#include "Engine/Device.h"
#include "Engine/Stage.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Missions/MissionClaims.h"
#include "Platform/Accounts.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Services.h"
#include "Profile/PlayerAvatarController.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/GameManager.h"
#include "Support/KilledPlayer.h"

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
         saves().CompetitionsDataHandler->SaveActiveLeaderboardEventConfigs(ended);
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
         const auto seen = saves().CompetitionsDataHandler->GetDailyFinishedLeaderboardEventsByLanguage("English");
         return QStringList{gems(), count(int(seen->size()))};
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

const auto nameOf = [](const auto &info) { return std::string(info.param.name); };
INSTANTIATE_TEST_SUITE_P(Deals, KilledGame, testing::ValuesIn(Deals), nameOf);
INSTANTIATE_TEST_SUITE_P(Claims, KilledGame, testing::ValuesIn(Claims), nameOf);
INSTANTIATE_TEST_SUITE_P(Claims, CutLine, testing::ValuesIn(Claims), nameOf);
