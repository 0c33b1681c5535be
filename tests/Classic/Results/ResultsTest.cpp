/*
 * Tests the results screen of the daily word: when its widgets appear, which of them suit the
 * outcome, how the player leaves or goes on, and how it looks in several languages. Most tests
 * write settings and saved days, open the screen through the fixture, let time pass with
 * Player::wait() and then read class names and properties from the items on it. The leaderboard
 * gets its data from boardStandingSource(), which is shared state and therefore reset around each
 * test. One test needs no screen and checks the percentages of the endless mode.
 */
#include "Classic/Results/BoardPreviewWidget.h"
#include "Classic/Results/BoardStanding.h"
#include "Classic/Results/BoardZoom.h"
#include "Classic/Results/CorrectWordWidget.h"
#include "Classic/Results/EndGameEvents.h"
#include "Classic/Results/LeaderboardWidget.h"
#include "Classic/Results/ResultsFixture.h"
#include "Daily/DailyEndButtons.h"
#include "Daily/DailyStatisticsWidget.h"
#include "Daily/ResetLevel/ResetButton.h"
#include "Endless/EndlessResults.h"
#include "Support/Reading.h"

using namespace Pelmora;

namespace {

// Counts two signals, the end of the screen's loading and the closing of the daily game, so that
// tests can check that they came once or not yet.
class Results : public ResultsFixture
{
protected:
    void SetUp() override
    {
        ResultsFixture::SetUp();
        selectLanguage("English");
        // Functions set here by an earlier test would otherwise still answer in this one.
        boardStandingSource() = {};
        // The fixture is the context object, so the connection to the shared instance ends with it
        // and a later test isn't counted here.
        connect(&EndGameEvents::instance(), &EndGameEvents::OnEndGameScreenFinishLoading, this, [this] { ++finished; });
        connect(&events, &GameEventsManager::OnDailyGameClosed, this, [this] { ++closed; });
    }
    void TearDown() override
    {
        ResultsFixture::TearDown();
        boardStandingSource() = {};
    }

    static std::string names(const QList<QQuickItem *> &items)
    {
        QStringList found;
        for (const QQuickItem *item : items) {
            // An item created from a QML file can have a generated class of its own, so the name
            // is taken from the superclass, the C++ type. An empty list gives an empty string,
            // which is how tests expect no buttons.
            QString name = QString::fromLatin1(item->metaObject()->superClass()->className());
            found.append(name.remove("Pelmora::"));
        }
        return found.join(' ').toStdString();
    }

    int finished = 0;
    int closed = 0;
};

// Six guesses without CRANE, enough to fill the default six rows.
const QStringList lost = {"SLATE", "POUND", "GRIPE", "CRIMP", "CRAMP", "CRASH"};

// Reads the board row by row with a space between rows. Rows still empty at the end leave only
// spaces, which trimmed() removes.
QString letters(const WordPanelController *board)
{
    QStringList rows;
    for (const WordRowController *row : board->rows) {
        QString word;
        for (const LetterTileController *tile : row->letterTiles)
            word += tile->letter();
        rows.append(word);
    }
    return rows.join(' ').trimmed();
}

} // namespace

TEST_F(Results, AppearOneAfterAnotherAndThenTakeTouches)
{
    finishGame({"SLATE", "CRANE"}, true);
    // The waits add up: the first widget is there at 0.3 seconds, the second at 0.8, touches are
    // taken at 1.77 and the loading is reported by 2.77.
    Player::wait(0.3);
    EXPECT_EQ(names(widgets()), "BoardPreviewWidget");
    EXPECT_FALSE(daily->GetTopBar()->isEnabled());
    EXPECT_FALSE(results->property("interactable").toBool());
    Player::wait(0.5);
    EXPECT_EQ(names(widgets()), "BoardPreviewWidget DailyStatisticsWidget");
    Player::wait(0.97);
    EXPECT_TRUE(results->property("interactable").toBool());
    EXPECT_EQ(daily->GetTopBar()->opacity(), 1);
    // Touches are accepted before the signal comes, so the count is still zero here.
    EXPECT_EQ(finished, 0);
    Player::wait(1);
    EXPECT_EQ(finished, 1);
}

TEST_F(Results, ShowWhatFitsTheOutcome)
{
    // Read when the screen opens, so it is set before the first replay.
    settings["new_end_game_screen_enabled_key"] = "1"; // keeps the statistics closed
    const struct
    {
        bool won;
        const char *resets, *widgets, *buttons;
    } cases[] = {
        {true, "1", "BoardPreviewWidget DailyStatisticsWidget", ""}, // a replay of a won day offers nothing
        {false, "1", "BoardPreviewWidget DailyStatisticsWidget", "ResetButton"},
        {false, "0", "BoardPreviewWidget CorrectWordWidget DailyStatisticsWidget", ""},
    };
    for (const auto &each : cases) {
        settings["reset_enabled"] = each.resets;
        // The cases share one date, so the attempts of the previous case must go before new ones
        // are saved.
        forgetDays();
        saveDay(each.won ? QStringList{"CRANE"} : lost, each.won);
        openReplay();
        Player::wait(1);
        EXPECT_EQ(names(widgets()), each.widgets);
        EXPECT_EQ(names(buttons()), each.buttons);
    }
    // The last case is still open here. It is the lost one without a reset, the only one of the
    // three that reveals the answer.
    EXPECT_EQ(letters(find<CorrectWordWidget>()->property("wordPanel").value<WordPanelController *>()), "CRANE");
}

TEST_F(Results, LeadBackOnce)
{
    // Saved once for both rounds, since a replay leads back to the same finished day.
    saveDay(lost, false);
    for (const bool byKey : {true, false}) {
        // The counter goes on across rounds, so it starts again from zero to show one closing for
        // each way out.
        closed = 0;
        openReplay();
        Player::wait(1);
        if (byKey)
            Player::pressKey(Qt::Key_Back);
        else
            Player::tap(daily->GetTopBar()->backButton);
        EXPECT_EQ(closed, 1);
        Player::wait(5);
    }
}

TEST_F(Results, ShowTheLastRowsInSmallAndAllInLarge)
{
    // Eight guesses need eight rows instead of the default six. The small board then leaves out
    // the first two, SLATE and POUND, and the large one shows them too.
    saveDay(lost + QStringList{"CRATE", "CRANE"}, true, 0, 8);
    openReplay();
    Player::wait(1);
    auto *preview = find<BoardPreviewWidget>();
    EXPECT_EQ(letters(preview->property("wordPanel").value<WordPanelController *>()),
              "GRIPE CRIMP CRAMP CRASH CRATE CRANE");

    Player::photograph("results-replay");
    Player::tap(preview->property("zoomButton").value<QQuickItem *>());
    auto *zoom = find<BoardZoom>();
    ASSERT_TRUE(zoom);
    EXPECT_EQ(letters(zoom->property("wordPanel").value<WordPanelController *>()),
              "SLATE POUND GRIPE CRIMP CRAMP CRASH CRATE CRANE");
    // saveDay() used today's date, so this relies on today() being 10 March 2026 in the tests.
    EXPECT_EQ(zoom->property("title").toString(), "MAR 10 2026");
    Player::photograph("results-zoom");

    Player::pressKey(Qt::Key_Back);
    EXPECT_FALSE(find<BoardZoom>());
    EXPECT_EQ(closed, 0) << "the key closes the large board, not the game";
}

TEST_F(Results, LeadOnToTheNextLengthOfToday)
{
    settings["new_end_game_screen_enabled_key"] = "1";
    // Only the length of five is done, so 4, 6 and 7 are still open and the button below offers 4.
    saveDay({"CRANE"}, true);
    openReplay();
    // The buttons need no scene to decide whether they appear. They are created anew on each call,
    // so they answer for the settings and days of that moment.
    const auto offered = [&] {
        DailyPlayNextButton next;
        DailyExitButton exit;
        return QString(next.ShouldInstantiate() ? "next" : "") + (exit.ShouldInstantiate() ? "exit" : "");
    };
    // With yesterday selected, neither button is offered, although today has lengths left to play.
    game.SelectedCalendarDate = today().addDays(-1);
    EXPECT_EQ(offered(), "");
    game.SelectedCalendarDate = today();
    EXPECT_EQ(offered(), "next");
    auto *button = createView<DailyPlayNextButton>("Daily/DailyPlayNextButton", results);
    button->Initialize(results);
    EXPECT_TRUE(Player::findText(button, "Play 4 letters"));

    // saveDay() files a day under the length of word, so word changes along with the guess.
    // Together with CRANE this finishes the lengths 4, 5, 6 and 7.
    for (const char *other : {"WORD", "PLANET", "JOURNEY"}) {
        word = other;
        saveDay({other}, true);
    }
    EXPECT_EQ(offered(), "exit");
    // The same finished day offers nothing once the setting is off.
    settings["new_end_game_screen_enabled_key"] = "0";
    EXPECT_EQ(offered(), "");
}

TEST_F(Results, TellThePlaceOnTheLeaderboardOnceItIsKnown)
{
    using Leaderboard::GameMode;
    BoardStanding standing{GameMode::Daily, 18, false, {}};
    // Captures standing by reference, so the assignments below change what the open widget is told
    // without setting the source again.
    boardStandingSource().latest = [&] { return std::optional(standing); };
    finishGame({"CRANE"}, true);
    Player::wait(4);
    auto *widget = find<LeaderboardWidget>();
    ASSERT_TRUE(widget);
    const auto shown = [&] {
        return widget->property("points").toString() + ' ' + widget->property("rank").toString();
    };
    EXPECT_EQ(shown(), "+18\u00A0points Loading…");
    // The open widget has to notice the answer by itself. Place 4 counts from zero and is shown as
    // #5, and coming from 10 it is a move up.
    standing.isSynched = true;
    standing.place = {{4, 10}};
    Player::wait(0.1);
    EXPECT_EQ(shown(), "+18\u00A0points #5");
    EXPECT_EQ(widget->property("movement").toInt(), LeaderboardWidget::Up);

    standing = {GameMode::Daily, 18, false, {}}; // without an answer from the server
    finishGame({"CRANE"}, true);
    // With no answer at all, the widget must have stopped loading by the end of this wait.
    Player::wait(30);
    EXPECT_NE(find<LeaderboardWidget>()->property("movement").toInt(), LeaderboardWidget::Loading);

    // Asks a widget outside any scene, so only the source decides. The changes below build on each
    // other: the event set for the daily word stays on, yet WordRun is still shown until the lock.
    const auto isShown = [&] { return LeaderboardWidget().ShouldInstantiate(); };
    EXPECT_TRUE(isShown());
    boardStandingSource().hasDailyWordEvent = [] { return true; };
    EXPECT_FALSE(isShown()) << "the event shows it";
    standing = {GameMode::Endless, 0, false, {}};
    EXPECT_FALSE(isShown());
    standing.mode = GameMode::WordRun;
    EXPECT_TRUE(isShown());
    boardStandingSource().isLocked = [] { return true; };
    EXPECT_FALSE(isShown());
}

// The percentage may differ between calls for the same count, so each count is asked 20 times and
// checked against a range. Zero guesses must give exactly 0, 7 and 8 share a range, and so do 9
// and 40.
TEST(EndlessResults, RateFewGuessesHigher)
{
    const struct
    {
        int guesses;
        double lowest, highest;
    } cases[] = {{0, 0, 0}, {1, 99.1, 99.9}, {5, 60, 80.1}, {7, 25, 60}, {8, 25, 60}, {9, 10, 25}, {40, 10, 25}};
    for (const auto &each : cases) {
        for (int i = 0; i < 20; ++i) {
            const double percentage = EndlessStatisticsWidget::GetPercentage(each.guesses);
            EXPECT_GE(percentage, each.lowest) << each.guesses;
            EXPECT_LE(percentage, each.highest) << each.guesses;
        }
    }
}

TEST_F(Results, LookLikeAReward)
{
    settings["PlayerStatsEnabled"] = "1";
    settings["reset_enabled"] = "1";
    const struct
    {
        const char *language, *word;
        QStringList guesses;
        int height;
    } cases[] = {
        {"English", "CRANE", {"SLATE", "GRIPE", "CRAMP", "CRANE"}, 1920},
        {"German", "STRASSE", {"FENSTER", "STRASSE"}, 2400},
        {"Arabic", "كتاب", {"مدرس", "كاتب", "كتاب"}, 1920},
        {"Korean", "사랑", {"사람", "사과", "사랑"}, 2400},
    };
    for (const auto &each : cases) {
        for (const bool won : {true, false}) {
            selectLanguage(each.language);
            word = QString::fromUtf8(each.word);
            QStringList guesses = each.guesses;
            // A loss drops the answer and repeats the first guess until six rows are full: SLATE,
            // GRIPE, CRAMP becomes SLATE, GRIPE, CRAMP, SLATE, SLATE, SLATE.
            if (!won) {
                guesses.removeLast();
                while (guesses.size() < 6)
                    guesses.append(guesses.first());
            }
            saves.DailyDataHandler->SetCurrentStreak(each.language, int(word.size()), won ? 12 : 0);
            saves.DailyDataHandler->SetMaxStreak(each.language, int(word.size()), 17);
            // The shorter pictures have the reset on and the taller ones have it off, so the lost
            // games show both the reset button and the correct word.
            settings["reset_enabled"] = each.height == 1920 ? "1" : "0";
            // The won round comes first, so the lost one must clear the source or it would show
            // the same place.
            if (won)
                boardStandingSource().latest = [] {
                    return std::optional(BoardStanding{Leaderboard::GameMode::Daily, 18, true, {{4, 10}}});
                };
            else
                boardStandingSource() = {};
            // Level and points are set again in each round, so that what an earlier win added
            // doesn't carry over into the next picture.
            saves.PlayerStatsDataHandler->SavePlayerLevel(6);
            saves.PlayerStatsDataHandler->SavePlayerXP(70);
            if (won)
                stats->OnLevelCompleted(GameMode::Daily, 3);
            finishGame(guesses, won, {1080, each.height});
            // These days must come after finishGame(), which forgets the days of this language and
            // length. They fill the week before today, with one loss three days ago.
            for (int daysAgo = 1; daysAgo < 8; ++daysAgo)
                saveDay({word}, daysAgo != 3, daysAgo);
            const QString name = QStringLiteral("results-%1-%2").arg(each.language, won ? "won" : "lost");
            // The shorter size is also taken while the widgets are still appearing, at 0.3 and 0.9
            // seconds, and then at 3.1. The taller one is taken once, at 2.2.
            if (each.height == 1920) {
                Player::wait(0.3);
                Player::photographWords(name + "-1");
                Player::wait(0.6);
                Player::photographWords(name + "-2");
            }
            Player::wait(2.2);
            Player::photographWords(name);
        }
    }
}
