/*
 * Lists the rewards a player can claim as deals with a common shape: a name, a step that puts the
 * reward within reach, a step that claims it, and a reading of the result. The reading joins the
 * wallet with the mark that the claim leaves in the save data or in a manager. Payment and mark
 * can thus be held against each other, and a reward that is paid without being marked, or marked
 * without being paid, becomes visible. The first step must not claim the reward itself.
 */
#include "Journey/Deals.h"
#include "Journey/Journey.h"

#include "Calendar/DailyRewardPerMonth.h"
#include "Calendar/Results/DailyProgressPopups.h"
#include "Economy/ShareReward.h"
#include "Engine/Device.h"
#include "Engine/Stage.h"
#include "Engine/View.h"
#include "Missions/MissionClaims.h"
#include "Offers/Carousel/FreeCarouselManager.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/GameManager.h"
#include "Shell/WorldWatch.h"
#include "Tabs/BottomPanelController.h"
#include "Themes/ThemeShardingController.h"

using namespace Pelmora;

// Writes a finished attempt for each word length straight into the save data, so the daily goal is
// reached without playing a board.
void winTodaysWords()
{
    for (const int length : GameManager::Instance()->difficulties()) {
        const QStringList words = GameManager::Instance()->DailyWords.value(length);
        // The remainder lets the list start over when the days outnumber its words: with 500
        // words, day 1203 takes number 203. The list must hold at least one word.
        const QString answer = words[GameManager::DayIndex(today()) % words.size()].toUpper();
        saved<DailyDataHandler>().SaveAttemptData(today(), "English", length, answer, answer, true, true);
    }
}

// Builds a new popup with each call and returns it already shown, so a caller can collect from it
// at once.
DailyProgressRewardPopup *openDailyGoal()
{
    auto *popup = createView<DailyProgressRewardPopup>("Calendar/DailyProgressReward",
                                                       Stage::instance().layer(Stage::Layer::Popups));
    popup->Show();
    return popup;
}

// Most claims are followed by a short wait, so that what they set going has happened before the
// result is read.
std::vector<Deal> claims()
{
    return {
        {"PassReward", [] { saved<BattlePassDataHandler>().SetCurrentLevel(3); },
         [] {
             BattlePassManager &pass = *BattlePassManager::Instance();
             // The same milestone, number 0, is looked up in the reading below; the two have to
             // stay together.
             pass.ClaimReward(pass.battlePassSetting.MileStones[0].free, false, {});
             Player::wait(1);
         },
         [] {
             return QStringList{wallet(), count(saved<BattlePassDataHandler>().IsMileStoneFreeClaimed(0))};
         }},
        {"PassGift",
         [] {
             saved<BattlePassDataHandler>().SetIsPremium(true);
             // Exactly the cost, which is the smallest progress that passes the >= in the claim.
             saved<BattlePassDataHandler>().SetPremiumRewardProgressXp(
                 BattlePassManager::Instance()->battlePassSetting.PremiumRewardXPCost);
         },
         [] {
             BattlePassManager &pass = *BattlePassManager::Instance();
             // The claim depends on the progress at this moment. If the step runs again with less
             // than the cost, it asks for nothing.
             if (saved<BattlePassDataHandler>().GetPremiumRewardProgressXp() >=
                 pass.battlePassSetting.PremiumRewardXPCost)
                 pass.GetPremiumFinalRewards();
             Player::wait(1);
         },
         [] {
             return QStringList{wallet(), count(saved<BattlePassDataHandler>().GetPremiumRewardProgressXp())};
         }},
        {"EndOfSeason", [] { saved<BattlePassDataHandler>().SetCurrentLevel(3); },
         [] {
             // The new settings are published before the game is told of them, or it would look
             // and still find the old ones. No claim is called here: the end of the season itself
             // has to settle what is owed.
             publish("battle_pass_config", R"({"IsEnabled": false, "EndTime": ""})");
             tellChange(Change::Settings);
             Player::wait(1);
         },
         [] {
             return QStringList{wallet(), count(saved<BattlePassDataHandler>().GetCurrentLevel())};
         }},
        {"Share", [] {}, [] { rewardShare(GameMode::Daily, "20260310"); },
         [] {
             return QStringList{wallet(), count(saved<PlayerDataHandler>().GetRewardedShareCount())};
         }},
        {"ThemeChest", [] { saved<NormalModeDataHandler>().SetThemeShardingProgressBarValue(30); },
         [] {
             // The chest is claimed through the controller of the theme page, which can be found
             // only once the panel has been opened.
             BottomPanelController::EnablePanelSelection(PanelType::theme);
             Player::wait(2);
             BottomPanelController::Instance()->pages()->findChild<ThemeShardingController *>()->claim(0);
             Player::wait(1);
         },
         [] {
             return QStringList{wallet(),
                                count(int(saved<NormalModeDataHandler>().GetClaimedThemeProgressRewards()->size()))};
         }},
        {"CalendarChest", [] { DailyRewardPerMonth::Instance()->AddPoints(30); },
         [] {
             DailyRewardPerMonth &month = *DailyRewardPerMonth::Instance();
             month.ClaimReward(month.rewards().DailyRewards[0]);
             Player::wait(1);
         },
         [] {
             const DailyRewardPerMonth &month = *DailyRewardPerMonth::Instance();
             // Two marks are read beside the wallet, the state of this chest and the number of
             // chests claimed, as both have to agree with the payment.
             return QStringList{wallet(), count(int(month.GetRewardState(month.rewards().DailyRewards[0]))),
                                count(saved<DailyRewardDataHandler>().GetClaimedChestCount())};
         }},
        {"AllCalendarChests", [] { DailyRewardPerMonth::Instance()->AddPoints(80); },
         [] {
             DailyRewardPerMonth::Instance()->ClaimAllReward();
             Player::wait(1);
         },
         [] {
             return QStringList{wallet(), count(DailyRewardPerMonth::Instance()->RewardAvailable())};
         }},
        {"DailyGoal", winTodaysWords,
         [] {
             openDailyGoal()->CollectReward();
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
             // The missions are claimed in the preparation, so their rewards are in the wallet
             // already and the claim below adds the chest alone.
             for (int place = 0; place < MissionClaims::week().total; ++place) {
                 MissionClaims::complete(place);
                 MissionClaims::claim(place);
             }
         },
         [] {
             // Seeded right before the claim, so that random numbers drawn earlier can't shift the
             // choice.
             device().random.seed(7); // always the same chest
             MissionClaims::claimChest();
             Player::wait(1);
         },
         [] {
             return QStringList{wallet(), count(MissionClaims::week().isChestClaimed)};
         }},
        {"TrailGift", [] {},
         [] {
             FreeCarousel::FreeCarouselManager::Instance()->claim();
             Player::wait(1);
         },
         [] {
             return QStringList{wallet(), count(FreeCarousel::FreeCarouselManager::Instance()->currentItem())};
         }},
    };
}
