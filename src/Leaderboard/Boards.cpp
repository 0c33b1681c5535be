/*
 * Holds the table that tells the boards of the game modes apart, and the time that they go by.
 * Each row ties a mode to its event type, id prefixes, text keys and the LeaderboardDataHandler
 * functions for its finished boards. Callers look up a row by mode or event name, then work
 * through its fields and member pointers.
 */
#include "Leaderboard/Boards.h"

#include "Engine/Device.h"
#include "Leaderboard/LeaderboardSettings.h"
#include "Shell/ChronoManager.h"

#include <algorithm>

namespace Pelmora::Leaderboard {

DateTime serverNow()
{
    const ChronoManager *clock = ChronoManager::Instance();
    // The result can jump at the moment the clock starts, so a time taken before that shouldn't be
    // compared with one taken after it.
    return clock && clock->IsStarted() ? clock->ServerTime() : utcNow();
}

// The rows of the event games end after addFinishedEvent, which leaves their pointers for standing
// boards null. Check isStanding() before calling through finished, addFinished, previous or
// setPrevious.
std::span<const BoardKind> boardKinds()
{
    using Handler = Saved::LeaderboardDataHandler;
    using Type = LeaderboardEventType;
    // Static, so spans, references and pointers to rows stay valid after the call. The values are
    // matched to the fields of BoardKind by position: moving a field means moving it in each row,
    // and two text keys or two functions of the same type can be swapped without a compile error.
    static const BoardKind kinds[] = {
        {GameMode::Daily, Type::DailyWord, QLatin1String("DailyWord"), QLatin1String("Daily_"),
         QLatin1String("DailyEvent_"), "daily_word", "leaderboards_unranked_message_daily", "UI/calendar",
         &Handler::GetDailyFinishedLeaderboardEventsByLanguage, &Handler::AddFinishedDailyLeaderboardEvent,
         LeaderboardSettings::LeaderboardDailyRewards, &Handler::GetDailyFinishedLeaderboardsByLanguage,
         &Handler::AddFinishedDailyLeaderboard, &Handler::GetPreviousDailyLeaderboard,
         &Handler::SetPreviousDailyLeaderboard},
        {GameMode::Endless, Type::Endless, QLatin1String("Endless"), QLatin1String("Endless_"),
         QLatin1String("EndlessEvent_"), "mode_endless", "leaderboards_unranked_message_endless", "UI/endless",
         &Handler::GetEndlessFinishedLeaderboardEventsByLanguage, &Handler::AddFinishedEndlessLeaderboardEvent,
         LeaderboardSettings::LeaderboardEndlessRewards, &Handler::GetEndlessFinishedLeaderboardsByLanguage,
         &Handler::AddFinishedEndlessLeaderboard, &Handler::GetPreviousEndlessLeaderboard,
         &Handler::SetPreviousEndlessLeaderboard},
        {GameMode::WordRun, Type::Wordrun, QLatin1String("Wordrun"), QLatin1String("WordRun_"),
         QLatin1String("WordRunEvent_"), "mode_word_run", "leaderboards_unranked_message_wordrun", "UI/flame",
         &Handler::GetWordrunFinishedLeaderboardEventsByLanguage, &Handler::AddFinishedWordrunLeaderboardEvent,
         LeaderboardSettings::LeaderboardWordRunRewards, &Handler::GetWordRunFinishedLeaderboardsByLanguage,
         &Handler::AddFinishedWordRunLeaderboard, &Handler::GetPreviousWordRunLeaderboard,
         &Handler::SetPreviousWordRunLeaderboard},
        {GameMode::Trellune, Type::Trellune, QLatin1String("Trellune"), QLatin1String(),
         QLatin1String("TrelluneEvent_"), "trellune_name", "leaderboards_unranked_message_trellune", "UI/swap",
         &Handler::GetTrelluneFinishedLeaderboardEventsByLanguage, &Handler::AddFinishedTrelluneLeaderboardEvent},
        {GameMode::Seltrane, Type::Seltrane, QLatin1String("Seltrane"), QLatin1String(),
         QLatin1String("SeltraneEvent_"), "seltrane_name", "leaderboards_unranked_message_seltrane", "UI/link",
         &Handler::GetSeltraneFinishedLeaderboardEventsByLanguage, &Handler::AddFinishedSeltraneLeaderboardEvent},
    };
    return kinds;
}

const BoardKind &boardKind(GameMode mode)
{
    const auto kinds = boardKinds();
    const auto found =
        std::find_if(kinds.begin(), kinds.end(), [=](const BoardKind &each) { return each.mode == mode; });
    // An unknown mode gets the first row, the daily word, so the reference is always valid but
    // doesn't reveal that the search failed.
    return found == kinds.end() ? kinds.front() : *found;
}

const BoardKind *boardKindOfEvent(const QString &eventName)
{
    const auto kinds = boardKinds();
    // The comparison is case-sensitive: "Wordrun" finds its row, "WordRun" doesn't.
    const auto found =
        std::find_if(kinds.begin(), kinds.end(), [&](const BoardKind &each) { return each.eventName == eventName; });
    return found == kinds.end() ? nullptr : &*found;
}

} // namespace Pelmora::Leaderboard
