/*
 * Plays a whole word in each mode and checks what follows: the results with their way on, the
 * celebration of a new level, the sound of a win and a leaderboard that doesn't answer. The
 * fixture starts as an experienced player, opens a board, finishes it and goes home, and each step
 * waits for the state that the next one needs. Parameters repeat the tests for several windows and
 * languages, or for the modes.
 */
#include "Classic/ClassicController.h"
#include "Core/Keyboard/KeyboardEvents.h"
#include "Core/Popups/PopUpLayer.h"
#include "Engine/Texts.h"
#include "Journey/ClassicJourney.h"
#include "PlayerStats/PlayerStatsManager.h"
#include "Platform/Local/LocalNetwork.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "Shell/FeedbackManager.h"
#include "Shell/ShellSources.h"

using namespace Pelmora;
using Platform::Local::Manners;
using Platform::Local::network;

namespace {

constexpr const char *Modes[] = {"Daily", "Endless", "NormalMode", "WordRun"};

// A player who has unlocked all modes plays a word in each.
class EveryMode : public ClassicJourney
{
public:
    // Resetting the shared network drops the mood that a test has set, which would otherwise reach
    // the next test.
    ~EveryMode() override { network() = {}; }

protected:
    void startAsOldHand(const QString &language)
    {
        startInMenu(language);
        ::saved<PlayerDataHandler>().SetFtueDailyStatus(DailyStatus::Finished);
        ::saved<PlayerStatsDataHandler>().SavePlayerLevel(12);
        // The second start lets the game begin with the tutorial status and level just saved.
        start();
        closePopups();
    }
    void open(const QString &mode, const char *dailyWord = "daily5")
    {
        if (mode == "Daily")
            tap(dailyWord);
        else
            GameManager::Instance()->EnterMode(mode);
        // The board can be there before its word, and finish() needs the word.
        waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
        Player::wait(2);
        closePopups();
    }
    void finish(bool isWon)
    {
        // The answer is taken out first, so that a loss can't turn into a win: MaxAttempts wrong
        // words lose, while two wrong ones and then the answer win.
        QStringList words = GameManager::Instance()->Dictionary[board()->Difficulty()].toList();
        words.removeAll(board()->CorrectWord);
        words = words.first(isWon ? 2 : board()->MaxAttempts);
        if (isWon)
            words.append(board()->CorrectWord);
        for (const QString &word : std::as_const(words)) {
            board()->UserInputWord = word; // some scripts need several keys for a letter
            emit KeyboardEvents::instance().OnSubmitButtonPressed();
            Player::wait(1.6);
        }
        // Clears away what may come between the last word and the results, for up to 20 rounds of
        // a second or more. The results are looked for again before Back is pressed, because they
        // may have come during the wait and Back is not meant for them.
        for (int steps = 0; steps < 20 && !hasResults(); ++steps) {
            Player::wait(1);
            if (sees("extraTriesDecline"))
                tap("extraTriesDecline");
            else if (sees("themePieceNext"))
                tap("themePieceNext");
            else if (!hasResults() && IsPopupOpen()) // a reward offered for an ad
                Player::pressKey(Qt::Key_Back);
        }
        // A failed ASSERT ends only this helper, and the test that called it goes on.
        ASSERT_TRUE(hasResults());
    }
    void goHome()
    {
        GameManager::Instance()->LoadMainMenuScene();
        waitFor([] { return !board(); });
        Player::wait(4); // news may arrive late
        closePopups();
    }
    QString wayOn() const // the label of the button, if it is visible
    {
        const auto *buttons = board()->screen->results->property("buttonsContainer").value<QQuickItem *>();
        for (const QQuickItem *each : buttons->childItems()) {
            const QString says = each->property("button").value<QQuickItem *>()->property("text").toString();
            if (each->isVisible() && sees(says))
                return says;
        }
        return {};
    }
};

struct Look
{
    const char *language;
    QSize window;
    bool hasBanner;
};

void PrintTo(const Look &look, std::ostream *out)
{
    *out << look.language << ' ' << look.window.height();
}

class EachLook : public EveryMode, public testing::WithParamInterface<Look>
{};

} // namespace

TEST_P(EachLook, ResultsShowTheWayOnAtOnce)
{
    const Look &look = GetParam();
    windowSize = look.window;
    startAsOldHand(look.language);
    // The banner stays away on the first day, so this switches it on or off for the look.
    shellSources().isFirstDay = [&] { return !look.hasBanner; };
    for (const QString mode : Modes) {
        for (const bool isWon : {true, false}) {
            if (mode == "Endless" && !isWon)
                continue; // it can't be lost
            SCOPED_TRACE((mode + (isWon ? " won" : " lost")).toStdString());
            // Winning and losing take different daily words, as both are played in one run on the
            // same day.
            open(mode, isWon ? "daily5" : "daily4");
            finish(isWon);
            EXPECT_NE(wayOn(), "");
            EXPECT_EQ(sees("bannerAd"), look.hasBanner);
            Player::wait(3);
            claimLevels();
            closePopups();
            EXPECT_NE(wayOn(), "");
            pictureOfWords(QStringLiteral("results-%1-%2-%3-%4")
                               .arg(mode, isWon ? "won" : "lost", look.language)
                               .arg(look.window.height()));
            goHome();
        }
    }
}

// The language alone names each instance. GoogleTest needs unique names, so a second look in the
// same language would need more in its name.
INSTANTIATE_TEST_SUITE_P(Phones, EachLook,
                         testing::Values(Look{"German", {360, 640}, true}, Look{"Japanese", {1080, 2400}, false},
                                         Look{"Arabic", {360, 640}, true}),
                         [](const auto &look) { return std::string(look.param.language); });

class EachMode : public EveryMode, public testing::WithParamInterface<const char *>
{};

// A quick player taps on while the bar is still filling.
TEST_P(EachMode, CelebratesANewLevelBeforeTheNextBoard)
{
    startAsOldHand("English");
    open(GetParam());
    ::saved<PlayerStatsDataHandler>().SavePlayerXP(
        PlayerStatsManager::Instance()->GetActiveLevelData().RequiredXPToComplete - 1);
    // The player is one point short of the next level, so any gain from this win reaches it.
    finish(true);
    // Turns null when the board is destroyed, which shows whether the next board came before the
    // celebration.
    const QPointer<ClassicController> last = board();
    tap(wayOn());
    waitFor([&] { return !last || sees(text("level_up_claim")); });
    ASSERT_TRUE(last) << "the next board came first";
    claimLevels();
    if (last && hasResults() && wayOn() != "") // the celebration was shown before the tap
        tap(wayOn());
    waitFor([&] { return !last && board() && !board()->CorrectWord.isEmpty(); });
}

TEST_P(EachMode, SoundsOnceForAWin)
{
    startAsOldHand("English");
    open(GetParam());
    int heard = 0;
    FeedbackManager::PlaySound = [&heard](const QString &sound) { heard += sound == "Success"; };
    finish(true);
    Player::wait(5);
    // Removed before heard goes out of scope, because the handler holds a reference to it.
    FeedbackManager::PlaySound = {};
    EXPECT_EQ(heard, 1);
}

TEST_P(EachMode, WaitsForNoPlaceForEver)
{
    startAsOldHand("English");
    open(GetParam());
    // Only requests to the leaderboards stay unanswered, and only once the board is open. After 25
    // seconds the results must have stopped waiting for the place.
    network().mood = [](const QString &request) {
        return request.startsWith("Leaderboards") ? Manners::Silent : Manners::Polite;
    };
    finish(true);
    Player::wait(25);
    EXPECT_FALSE(sees(text("loading")));
}

INSTANTIATE_TEST_SUITE_P(Modes, EachMode, testing::ValuesIn(Modes), [](const auto &mode) { return mode.param; });
