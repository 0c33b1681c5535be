/*
 * Shows what a game brought on the leaderboard, in two steps. UpdateWidgetUi() fills in the points
 * and whatever is known of the place, then runs the entry animation of the base class. If the
 * standing isn't synched yet, waitForPlace() goes on beside it and calls showPlace() when the
 * answer is there.
 */
#include "Classic/Results/LeaderboardWidget.h"

#include "Engine/Texts.h"
#include "Engine/WrittenNumbers.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/WordRunDataHandler.h"
#include "Shell/GameManager.h"

namespace Pelmora {

namespace {

QString streakText(const char *key, const QString &streak)
{
    return text(QLatin1String(key)).replace(QStringLiteral("%streak%"), streak);
}

} // namespace

QString LeaderboardWidget::GainedPoints(int points)
{
    return fillGain(text(QStringLiteral("leaderboards_widget_points")), "score", points);
}

bool LeaderboardWidget::ShouldInstantiate()
{
    using Leaderboard::GameMode;
    const BoardStandingSource &boards = boardStandingSource();
    const auto standing = boards.latest();
    if (!standing || boards.isLocked())
        return false;
    // Comes before the check for points: a word run shows the player's record, which is worth
    // showing after a game without points too.
    if (standing->mode == GameMode::WordRun)
        return true;
    return standing->pointsAdded != 0 && !(standing->mode == GameMode::Daily && boards.hasDailyWordEvent());
}

Task<> LeaderboardWidget::UpdateWidgetUi(bool animated)
{
    if (const auto standing = boardStandingSource().latest()) {
        showPoints(*standing);
        showPlace(*standing);
        // Started, not awaited: otherwise `Loaded` would wait for the leaderboard, and the widgets
        // after this one with it.
        if (!standing->isSynched)
            startTask(this, waitForPlace());
    }
    co_await EndGameWidget::UpdateWidgetUi(animated);
}

void LeaderboardWidget::showPoints(const BoardStanding &standing)
{
    wordRunTrophy = standing.mode == Leaderboard::GameMode::WordRun;
    points = wordRunTrophy ? record(standing) : GainedPoints(standing.pointsAdded);
    emit filled();
}

// The player's own best: the board only knows the best since it was last reset.
QString LeaderboardWidget::record(const BoardStanding &standing) const
{
    const WordRunDataHandler &run = saved<WordRunDataHandler>();
    const QString language = GameManager::Instance()->SelectedLanguageName();
    const int best = run.GetBestLevelReached(language);
    // With a best of 7, a current level of 8 after a win is a new record; with a best of 9 it
    // isn't.
    const bool isNew = DidWin && standing.pointsAdded > 0 && run.GetCurrentAbsoluteLevel(language) > best;
    return streakText(isNew ? "leaderboard_widget_wordrun_new_best_streak" : "leaderboard_widget_wordrun_best_streak",
                      written(best));
}

void LeaderboardWidget::showPlace(const BoardStanding &standing)
{
    // The points are filled in again, so that they come from the same standing as the place.
    if (standing.isSynched)
        showPoints(standing);
    if (!standing.isSynched) {
        rank = text(QStringLiteral("loading"));
        movement = Loading;
    } else if (!standing.place) {
        rank.clear();
        movement = Unknown;
    } else {
        const BoardStanding::Place &place = *standing.place;
        // Ranks count from 0, so rank 4 is written as #5. A smaller rank is a better one: from 6
        // to 4 is Up.
        rank = u'#' + fill(text(QStringLiteral("leaderboards_widget_rank")), "rank", place.rank + 1);
        movement = place.rank == place.rankBefore ? Equal : place.rank < place.rankBefore ? Up : Down;
    }
    emit filled();
}

Task<> LeaderboardWidget::waitForPlace()
{
    constexpr double LongestAnswer = 20; // seconds
    const auto isKnown = [] {
        const auto standing = boardStandingSource().latest();
        return standing && standing->isSynched;
    };
    // This wait ends with the answer or after 20 seconds, so isKnown() has to be asked again.
    // Without an answer the widget stops showing that it is loading, but goes on waiting without a
    // limit, and a late answer still replaces Unknown.
    co_await until(isKnown, LongestAnswer);
    if (!isKnown()) {
        rank.clear();
        movement = Unknown;
        emit filled();
        co_await until(isKnown);
    }
    showPlace(*boardStandingSource().latest());
}

void LeaderboardWidget::HandleWidgetClicked()
{
    GameManager::Instance()->ExitWordRunMode([] { boardStandingSource().selectLeaderboardTab(); });
}

} // namespace Pelmora
