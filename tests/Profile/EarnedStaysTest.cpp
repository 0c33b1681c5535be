/*
 * Checks that titles, badges and avatars stay earned after the counter behind them was cleared,
 * and that a win reaches the count of the month and the level screen. The first test runs pairs of
 * earning and clearing on one player, writing straight into the saved data. It uses profile() to
 * turn what the player has into one line of text, which is compared before clearing, after it and
 * after a restart. The other two tests win on a real board.
 */
#include "Journey/ClassicJourney.h"

#include "Classic/ClassicController.h"
#include "Engine/Device.h"
#include "Engine/Texts.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Profile/PlayerAvatarController.h"
#include "SaveData/BattlePassDataHandler.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Shell/GameManager.h"

using namespace Pelmora;

namespace {

const QString English = QStringLiteral("English");

void speak(const QString &language)
{
    startTask(GameManager::Instance(), GameManager::Instance()->SetLanguageCoroutine(language));
    Player::wait(3);
}

// The player's titles, badges and avatars, as the profile counts them.
QString profile()
{
    const PlayerStatsManager &stats = *PlayerStatsManager::Instance();
    QStringList all;
    for (const PlayerTitle &title : stats.playerTitleData.GetUnlockedTitles())
        all.append(title.TitleName);
    all.append(QStringLiteral("%1 badges").arg(stats.GetUnlockedBadgeCount()));
    for (const PlayerAvatar &avatar : stats.playerAvatarData.playerAvatars) {
        // Free avatars are left out, as they would be in the text whatever the player does.
        if (avatar.RequiredAchievement.AchievementType != AchievementType::Free &&
            stats.playerAvatarData.IsAvatarUnlocked(avatar.ID))
            all.append(avatar.ProfilePicture);
    }
    return all.join(u' ');
}

void climb(int levels)
{
    saved<TrelluneDataHandler>().RegisterVictory(English, levels, 0);
}

// Fills the four days before today with games whose first guess is the word itself.
void findSoon(const QString &word, int length)
{
    for (int day = 1; day <= 4; ++day)
        saved<DailyDataHandler>().SaveAttemptData(today().addDays(-day), English, length, word, word, true, true);
}

} // namespace

// The counter that earned them is reset before the player has opened the profile.
TEST_F(Journey, WhatWasEarnedStaysWhenItsCounterIsCleared)
{
    // The text to look for in profile(), the step that earns it and the step that clears its
    // counter.
    struct Case
    {
        const char *earned;
        std::function<void()> earn;
        std::function<void()> clear;
    };
    const QString seven = QStringLiteral("JOURNEY");
    // The rows share one player, so a row mustn't earn what a later one is looking for. Some clear
    // a counter directly; others change the language, and with it the counters that are looked at.
    const Case cases[] = {
        {"Builder", [] { climb(6); }, [] { saved<TrelluneDataHandler>().ChangeActiveConfigId(4711, utcNow()); }},
        {"Acrobat",
         [] {
             for (int i = 0; i < 25; ++i)
                 saved<TrelluneDataHandler>().SaveHintUsage("HINT_QZ_UNDO", Hints::HintPaymentType::Currency);
         },
         [] { saved<TrelluneDataHandler>().ResetHints(); }},
        {"Linker",
         [] {
             for (int level = 0; level < 11; ++level)
                 saved<SeltraneDataHandler>().SaveProgress(English, 0, 1, level);
         },
         [] { saved<SeltraneDataHandler>().ChangeActiveConfigId(4711); }},
        {"Avatars/phoenix", [] { saved<BattlePassDataHandler>().SetIsPremium(true); },
         [] { saved<BattlePassDataHandler>().ForceDeleteLocalData(); }},
        {"Avatars/whale", [] { saved<NormalModeDataHandler>().SaveLevelAfterWin(English, 1, 1, 200); },
         [] { speak("Korean"); }},
        {"Quick", [&] { findSoon(seven, 7); }, [] { speak("Korean"); }},
    };
    startInMenu(English);
    for (const Case &each : cases) {
        SCOPED_TRACE(each.earned);
        // Rows that end in Korean would otherwise leave the next one earning in English while the
        // game looks elsewhere.
        speak(English);
        // Without this, something earned by an earlier row could make the checks below pass.
        EXPECT_FALSE(profile().contains(each.earned));
        each.earn();
        const QString before = profile();
        EXPECT_TRUE(before.contains(each.earned)) << qPrintable(before);
        each.clear();
        // Compares the whole text, so losing the reward of an earlier row is noticed too.
        EXPECT_EQ(profile(), before);
        // The restart shows that the reward itself was saved and isn't just remembered by the
        // running game.
        start();
        EXPECT_EQ(profile(), before) << "in a later run";
    }
    // They wait to be collected, like everything earned during play.
    for (const PlayerAvatar &avatar : PlayerStatsManager::Instance()->playerAvatarData.playerAvatars) {
        // No row above asks for this avatar by name, yet it has to be unlocked by the end and
        // still wait for the player.
        if (avatar.ProfilePicture == u"Avatars/wizard") {
            EXPECT_EQ(int(PlayerAvatarController::GetAvatarState(avatar)), int(AvatarState::UnClaimed))
                << qPrintable(profile());
        }
    }
}

// It counts even if the calendar was never opened.
TEST_F(ClassicJourney, AWonDailyWordCountsForItsMonth)
{
    startInMenu(English);
    // Fills the month from its first day to yesterday. On the 10th these are nine days, and the
    // word played below makes ten; on the 1st the loop does nothing and one is expected.
    for (int day = 1; day < today().day(); ++day)
        saved<DailyDataHandler>().SaveAttemptData(today().addDays(-day), English, 5, "CRANE", "CRANE", true, true);
    enter("daily5");
    winLevel();
    EXPECT_EQ(saved<DailyDataHandler>().GetMaxCompletedDaysInASingleMonth(), today().day());
}

TEST_F(ClassicJourney, AQuickPlayerSeesHisNewLevelBeforeTheNextBoard)
{
    startInMenu(English);
    PlayerStatsManager &stats = *PlayerStatsManager::Instance();
    // One point short, so that the next win is certain to complete the level.
    saved<PlayerStatsDataHandler>().SavePlayerXP(stats.GetActiveLevelData().RequiredXPToComplete - 1);
    const int level = stats.GetActiveLevelData().Level;
    enter("modeEndless");
    // Becomes null when this board is deleted, which is how the test tells the old board from the
    // next one.
    const QPointer<ClassicController> last = board();
    guess(board()->CorrectWord);
    waitFor(hasResults);
    tap("Continue"); // while the bar is still filling
    EXPECT_EQ(stats.GetActiveLevelData().Level, level + 1);
    // The button can be visible before it accepts a tap, so both are waited for.
    waitFor([&] { return sees(text("level_up_claim")) && find(text("level_up_claim"))->isEnabled(); });
    picture("new-level-before-next-board");
    // The level screen has to come while the old board is still there; the next one is loaded
    // after claiming.
    EXPECT_TRUE(last);
    tap(text("level_up_claim"));
    // A new board counts as ready once it has a word.
    waitFor([&] { return !last && board() && !board()->CorrectWord.isEmpty(); });
}
