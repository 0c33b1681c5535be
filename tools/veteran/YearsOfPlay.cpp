/*
 * Simulates a long play history by replaying it day by day, from the oldest day to yesterday, and
 * recording the results through the save handlers. During the replay the device clock is replaced
 * by one that returns a shared member, so moving that member moves the time. Each day sets it
 * first, then records daily words, endless levels and, every seventh day, finished leaderboards.
 * Progress without a day of its own is recorded last, with the previous clock back in place.
 */
#include "YearsOfPlay.h"

#include "Core/Words/Languages.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Engine/Saves.h"
#include "SaveData/DailyDataHandler.h"
#include "SaveData/DailyRewardDataHandler.h"
#include "SaveData/EndlessDataHandler.h"
#include "SaveData/FtueTutorialDataHandler.h"
#include "SaveData/HintsDataHandler.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/NormalModeDataHandler.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/SeltraneDataHandler.h"
#include "SaveData/TrelluneDataHandler.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {

constexpr int WordsInADay = 3; // in each endless mode
constexpr int Guesses = 4;

class Veteran
{
public:
    explicit Veteran(const QString &language) : language(language) {}

    void play(int days)
    {
        startTask(&saves, saves.Initialize());
        const DateTime end = utcNow();
        // The end date must be read before this: afterwards the clock returns the member, which
        // has no day until the loop sets it.
        const auto clock = std::exchange(device().utcClock, [this] { return time; });
        const SaveAsOne together; // writes each file only once
        // With 1095 days this runs from -1095 to -1, while days + day counts from 0 to 1094 and
        // numbers the levels and weeks.
        for (int day = -days; day < 0; ++day) {
            time = end.addDays(day);
            if (day == -days)
                begin();
            playDailyWords();
            playWithoutEnd(days + day);
            if (day % 7 == 0)
                endWeek(days + day);
        }
        // The replacement clock captures this object, which is a temporary in writeYearsOfPlay, so
        // it must not stay behind after play returns.
        device().utcClock = clock;
        haveEverything();
    }

private:
    void begin()
    {
        saves.PlayerDataHandler->SetLanguage(language);
        saves.PlayerDataHandler->SetFirstSessionDateTime(localNow());
        saves.FtueTutorialDataHandler->SetPlayerReachedEndOfContent(language, true);
        for (const QString &consent : {QStringLiteral("isGdrpAnswered"), QStringLiteral("hasGdprConsent")})
            Preferences::instance().setInt(consent, 1); // otherwise the game asks at each start
        Preferences::instance().saveNow();
    }

    void playDailyWords()
    {
        const int index = GameManager::ElapsedDays();
        DailyDataHandler &daily = *saves.DailyDataHandler;
        for (const int length : findLanguage(language).difficulties) {
            // The size is a divisor below, so the list must not be empty. With 5 words and index 4
            // the solution is list[4], and the wrong guesses wrap to list[0], list[1] and list[2].
            const QStringList &list = words.daily[length];
            const QString word = list[index % list.size()];
            for (int guess = 1; guess <= Guesses; ++guess) {
                const bool won = guess == Guesses;
                daily.SaveAttemptData(today(), language, length, word, won ? word : list[(index + guess) % list.size()],
                                      won, won);
            }
            daily.SetGameplaySeconds(language, length, today(), 90);
            daily.IncrementStreak(language, length);
        }
        // Only year and month are passed, so the value is a running total for the month: 4 on the
        // 1st, 40 on the 10th.
        saves.DailyRewardDataHandler->SetPointsByDate(today().year(), today().month(), language, today().day() * 4);
    }

    // Levels continue from day to day without gaps: day 2 plays levels 6, 7 and 8, counted from 0.
    void playWithoutEnd(int day)
    {
        for (int level = day * WordsInADay; level < (day + 1) * WordsInADay; ++level) {
            saves.EndlessDataHandler->SaveStats(language, level, Guesses);
            saves.EndlessDataHandler->SetCurrentLevel(language, level + 1);
            for (RunDataHandler *run : {static_cast<RunDataHandler *>(saves.WordRunDataHandler.get()),
                                        static_cast<RunDataHandler *>(saves.NormalModeDataHandler.get())}) {
                for (int guess = 0; guess < Guesses; ++guess)
                    run->SaveAttempt(language, words.endless[(level + guess) % words.endless.size()]);
                run->SaveBestLevelReached(language, level + 1);
                // Level 12, for example, passes 3, 2 and 14 here.
                run->SaveLevelAfterWin(language, level % 10 + 1, level / 10 + 1, level + 2);
                run->SaveStats(language, Guesses);
            }
            // Moves the simulated clock, so that levels of one day do not share the same moment.
            time = time.addSeconds(60);
        }
    }

    void endWeek(int day)
    {
        Saved::LeaderboardDataHandler &boards = *saves.CompetitionsDataHandler;
        // Calls are seven days apart, so day / 7 differs each time and no id repeats: days 3, 10
        // and 17 give 0, 1 and 2.
        const QString id = QStringLiteral("%1_%2").arg(language).arg(day / 7);
        boards.AddFinishedDailyLeaderboard(language, id);
        boards.AddFinishedEndlessLeaderboard(language, id);
        boards.AddFinishedWordRunLeaderboard(language, id);
        boards.AddFinishedDailyLeaderboardEvent(language, id);
        boards.AddFinishedEndlessLeaderboardEvent(language, id);
        boards.SavePlayerRank(day % 20 + 1);
        saves.HintsDataHandler->IncreaseTotalHintUsageByType(HintType::RevealRandomLetter);
    }

    void haveEverything()
    {
        constexpr int Level = 60;
        PlayerStatsDataHandler &stats = *saves.PlayerStatsDataHandler;
        stats.SavePlayerName(QStringLiteral("Veteran"));
        stats.SavePlayerLevel(Level);
        stats.SaveClaimedBadge(QStringLiteral("first-light"));
        for (int level = 1; level <= Level; ++level)
            stats.SaveCompletedLevelID(level);
        saves.CompetitionsDataHandler->SetCompletedFTUE(true);
        saves.SeltraneDataHandler->RegisterGameplayTutorialAsCompleted();
        saves.SeltraneDataHandler->RegisterLandingTutorialAsCompleted();
        saves.TrelluneDataHandler->SetTutorialAsCompleted();
    }

    const QString language;
    // Initialized from the member above, so language must stay declared before it.
    LanguageWords words = loadLanguageWords(language);
    DateTime time;
    GameManager game;
    SaveDataManager saves;
};

} // namespace

void writeYearsOfPlay(int years, const QString &language)
{
    Veteran(language).play(years * 365);
}

} // namespace Pelmora
