/*
 * Builds the list of deals for games played on a board: a deal has a name, two actions and a
 * function that reads the result back as strings. gameDeals() runs none of them, it just stores
 * the functions for its caller. In most deals the first action prepares balances and saved
 * progress, and the second opens a game and plays it through taps and typed words. They hand
 * nothing to each other directly: what they share is the running game with its singletons and its
 * saved data, so the order of preparing, playing and reading matters.
 */
#include "Journey/Deals.h"

#include "Calendar/DailyRewardPerMonth.h"
#include "Core/Text/Utils.h"
#include "Daily/DailyWordController.h"
#include "Daily/ResetLevel/ResetLevelManager.h"
#include "Economy/EconomyManager.h"
#include "Economy/Hints/HintsController.h"
#include "Engine/Device.h"
#include "Engine/Stage.h"
#include "Levels/NormalModeController.h"
#include "Platform/Local/LocalScreen.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/GameManager.h"
#include "Themes/MiniCardGameController.h"

using namespace Pelmora;

namespace {

// Looked up anew at each call, so that no pointer is kept while scenes change. It finds something
// only while a daily word is open, which guessWrong() relies on.
DailyWordController *game()
{
    return Scenes::instance().find<DailyWordController>();
}

DateTime yesterday()
{
    return today().addDays(-1);
}

// The default of -1 opens today's word: the deals that use it read their results for today(). The
// wait lets the scene load, because callers go on to use its controller at once.
void openDailyWord(int day = -1)
{
    GameManager::Instance()->StartDailyWord(5, day);
    Player::wait(5);
}

// Asks for the base controller, so it works in whatever mode is open, unlike game(). The line
// break submits the word. The long wait lets the things that follow a win happen too; deals that
// check what is saved at once type the word themselves and wait 0.1 s.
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

// Types the first word in the dictionary that is neither the answer nor already tried, so calls in
// a row use up one row each with different words. The wait lets the attempt be recorded before the
// next call looks at Attempts. It works for daily words only, and types nothing if no word is
// left.
void guessWrong()
{
    for (const QString &word : GameManager::Instance()->Dictionary[5].toList()) {
        if (word == game()->CorrectWord || game()->Attempts.contains(word))
            continue;
        Player::type(word + '\n');
        return Player::wait(3);
    }
}

} // namespace

// Rewards and costs of the games with a board and a keyboard.
std::vector<Deal> gameDeals()
{
    return {
        {"Hint",
         [] {
             EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
         },
         [] {
             openDailyWord();
             // The flag changes when the game is already open, so the buttons have to be refreshed
             // before the tap. Without a video on offer, the hint is left to the gems given above.
             Platform::Local::Screen::instance().adsReady = false;
             Scenes::instance().find<HintsController>()->UpdateHintButtons();
             Player::tap(Scenes::instance().find<HintsController>()->findChild<HintButton *>());
             Player::wait(2);
         },
         [] {
             // This getter takes the date as formatted text, while GetAttempts below takes the
             // date itself.
             const auto revealed = saved<DailyDataHandler>().GetRevealedIndexes(
                 "English", 5, Utils::GetFormattedDateFromDateTime(today(), false));
             return QStringList{gems(), count(int(revealed->size())),
                                count(saved<HintsDataHandler>().GetTotalHintsUsage())};
         }},
        {"Guess", [] {},
         [] {
             openDailyWord();
             Player::type("crane\n");
             Player::wait(0.1); // the letters are still turning
         },
         [] { return QStringList{saved<DailyDataHandler>().GetAttempts("English", 5, today())->join(u',')}; }},
        {"DailyWin", [] {},
         [] {
             openDailyWord();
             // The result is read a moment after the last letter, so streak, level, XP and points
             // must be saved with the win itself and not at the end of its animation.
             Player::type(game()->CorrectWord + '\n');
             Player::wait(0.1);
         },
         [] {
             const PlayerStatsDataHandler &player = saved<PlayerStatsDataHandler>();
             return QStringList{count(saved<DailyDataHandler>().GetCurrentStreak("English", 5)),
                                count(player.GetPlayerLevel()), count(player.GetPlayerXP()),
                                count(DailyRewardPerMonth::Instance()->GetPoints()),
                                count(saved<BattlePassDataHandler>().GetBattlePassXP())};
         }},
        {"EndlessWin", [] {},
         [] {
             GameManager::Instance()->EnterEndlessMode();
             Player::wait(5);
             Player::type(Scenes::instance().find<BaseGameController>()->CorrectWord + '\n');
             Player::wait(0.1);
         },
         [] {
             const PlayerStatsDataHandler &player = saved<PlayerStatsDataHandler>();
             return QStringList{count(saved<EndlessDataHandler>().GetCurrentLevel("English")),
                                count(player.GetPlayerLevel()), count(player.GetPlayerXP())};
         }},
        {"ExtraRows",
         [] {
             EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
             openDailyWord();
             // Five wrong guesses leave one of the usual six rows. The deal itself then makes the
             // sixth, which loses the game and brings up the offer of more rows.
             for (int guess = 0; guess < 5; ++guess)
                 guessWrong();
             // One purchase is already on record, so the one made by the tap is counted on top of
             // it. The streak of 4 makes it visible whether the lost game has touched it.
             saved<DailyDataHandler>().IncrementDailyEndGamePurchase("English", 5, today());
             saved<DailyDataHandler>().SetCurrentStreak("English", 5, 4);
         },
         [] {
             // Opens the same day again, now with the five saved attempts. guessWrong() skips
             // those words, so the sixth guess is a new one.
             openDailyWord();
             guessWrong();
             tapItem("extraTriesGems");
         },
         [] {
             const DailyDataHandler &daily = saved<DailyDataHandler>();
             const int rows = daily.GetSaveData("English", 5, today())->maxAttempts;
             // With six rows or fewer the streak is replaced by an empty string, so it is compared
             // only once rows were added. The list has four entries either way.
             return QStringList{gems(), count(rows), count(daily.GetEndGamePurchasesCount("English", 5, today())),
                                rows > 6 ? count(daily.GetCurrentStreak("English", 5)) : QString()};
         }},
        {"LevelReset", // of a past day, which also stays open in the calendar
         [] {
             EconomyManager::Instance()->Give({"GEM", 500}, Category::Cheat);
             // guessWrong() asks whichever daily game is open, so it plays yesterday's word here.
             // Six wrong guesses fill the board and leave attempts for the reset to remove.
             openDailyWord(GameManager::DayIndex(yesterday()));
             for (int guess = 0; guess < 6; ++guess)
                 guessWrong();
         },
         [] {
             // Calls the manager directly, without the popup that would ask the player. The price
             // of 50 is covered by the 500 gems given before.
             ResetLevelManager::Instance()->ResetLevelData(yesterday(), 5, {.isFree = false, .price = 50});
             Player::wait(1);
         },
         [] {
             const DailyDataHandler &daily = saved<DailyDataHandler>();
             const DateTime day = yesterday();
             return QStringList{gems(), count(int(daily.GetAttempts("English", 5, day)->size())),
                                count(daily.GetResetPurchaseCount()),
                                count(saved<DailyRewardDataHandler>().IsUnlockedDayByDate(day.year(), day.month(),
                                                                                          day.day(), "English", 5))};
         }},
        {"LevelUp", [] { saved<PlayerStatsDataHandler>().SavePlayerXP(30); }, [] { Player::wait(5); },
         [] {
             // No word is played for this deal: the XP is saved beforehand and the deal just
             // waits, so gems and level show what the running game makes of it.
             return QStringList{gems(), count(saved<PlayerStatsDataHandler>().GetPlayerLevel())};
         }},
        {"LevelPiece", [] { saved<NormalModeDataHandler>().SaveLevelAfterWin("English", 2, 1, 2); },
         [] {
             openLevel();
             tapItem("startLevel");
             Player::wait(1);
             // The word is read after the level was started and the wait is over, since opening
             // the mode leads first to a screen with a start button.
             Player::type(Scenes::instance().find<NormalModeController>()->CorrectWord + '\n');
             Player::wait(3);
         },
         [] {
             const NormalModeDataHandler &levels = saved<NormalModeDataHandler>();
             return QStringList{count(levels.GetCurrentAbsoluteLevel("English")),
                                count(levels.GetCollectedThemePiecesCount("Lakeside Trail"))};
         }},
        {"CardPrize",
         [] {
             // The offer is stored as paid and with no card open, so the cards come up with the
             // level and no video is needed. Turning card 0 should take the number of open cards
             // from 0 to 1.
             saved<NormalModeDataHandler>().SaveLevelOffer(
                 {.guesses = 3, .isCardGame = true, .isPaid = true, .openCards = {}});
         },
         [] {
             openLevel();
             Player::wait(5); // until the cards are shuffled
             Stage::instance().layer(Stage::Layer::Popups)->findChild<MiniCardGameController *>()->turn(0);
             Player::wait(1);
         },
         [] {
             return QStringList{gems(), count(int(saved<NormalModeDataHandler>().GetLevelOffer().openCards.size()))};
         }},
        {"WordRunChest", [] { saved<WordRunDataHandler>().SaveLevelAfterWin("English", 3, 1, 3); },
         [] {
             GameManager::Instance()->EnterWordRunMode();
             Player::wait(5);
             // Seeded after the game has loaded, so that random numbers drawn while loading don't
             // change the result.
             device().random.seed(7); // always the same chest
             Player::type(Scenes::instance().find<BaseGameController>()->CorrectWord + '\n');
             Player::wait(3);
         },
         [] {
             return QStringList{wallet(), count(saved<WordRunDataHandler>().GetCurrentAbsoluteLevel("English"))};
         }},
        {"TutorialGifts",
         [] {
             saved<FtueTutorialDataHandler>().SetCurrentLevel("English", 1); // a lesson with a gift
             saved<EndlessDataHandler>().SetCurrentLevel("English", 1);      // so that the game starts in the menu
         },
         [] {
             GameManager::Instance()->EnterFTUETutorialMode();
             Player::wait(5);
             winWord();
         },
         [] {
             return QStringList{gems(), count(saved<FtueTutorialDataHandler>().GetCurrentLevel("English"))};
         }},
        {"UpdateGift", [] { saved<PlayerStatsDataHandler>().SetCanGetForceUpdateReward(true); },
         [] { Player::wait(5); },
         [] {
             // The flag is listed as a number beside the gems, so a gift that is paid but could be
             // taken again shows up.
             return QStringList{gems(), count(saved<PlayerStatsDataHandler>().GetCanGetForceUpdateReward())};
         }},
        {"LadderLevel", [] { saved<NormalModeDataHandler>().SaveLevelAfterWin("English", 4, 1, 4); },
         [] {
             GameManager::Instance()->EnterNormalMode();
             Player::wait(5);
             Player::pressKey(Qt::Key_Back); // closes the popup about what comes next
             Player::wait(1);
             device().random.seed(7);
             winWord();
         },
         [] {
             const NormalModeDataHandler &ladder = saved<NormalModeDataHandler>();
             return QStringList{gems(), count(ladder.GetCurrentAbsoluteLevel("English")),
                                QString::number(ladder.GetThemeShardingProgressBarValue())};
         }},
        {"LessonHint",
         [] {
             saved<FtueTutorialDataHandler>().SetPlayerReachedEndOfContent("English", false);
             saved<FtueTutorialDataHandler>().SetCurrentLevel("English", 2);
             // Starts from an empty stock, so that hints which the lesson hands out stand out in
             // the wallets. Opening the lesson is enough, no word is typed.
             EconomyManager::Instance()->ResetBalance("HINT_REVEAL_LETTER", Category::Cheat, 0);
         },
         [] {
             GameManager::Instance()->EnterFTUETutorialMode();
             Player::wait(5);
         },
         wallets},
    };
}
