/*
 * Plays a minimal sprint mode through the real menus, to show that a mode which only sets its word
 * length still saves its place, counts towards progress and handles a loss. open() puts the test's
 * controller and scene in place of the usual ones before it enters the mode. It needs a running
 * game, so it follows startInMenu() or start(), and it is called again after a restart.
 */
#include "Engine/Services.h"
#include "Engine/Stage.h"
#include "Journey/ClassicJourney.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/PlayedGames.h"
#include "Sprint/SprintController.h"

#include <QQmlAbstractUrlInterceptor>
#include <QQmlEngine>

using namespace Pelmora;

namespace Pelmora {
void startSprint(Services &services);
}

namespace {

// The example mode from docs/architecture.md, with words of one length.
class SmallMode : public SprintController
{
    Q_OBJECT

public:
    explicit SmallMode(QQuickItem *parent = nullptr) : SprintController(parent) { WordLength = 5; }
};

class SmallModeJourney : public ClassicJourney, public QQmlAbstractUrlInterceptor
{
protected:
    void open()
    {
        // Static, so the type is registered once per process although open() runs several times.
        // It takes the name SprintController, so a scene that asks for that type gets SmallMode.
        static const int registered = qmlRegisterType<SmallMode>("Game.Sprint", 1, 0, "SprintController");
        Q_UNUSED(registered)
        Stage::instance().qmlEngine()->addUrlInterceptor(this);
        // Comes after the interceptor is in place, so that entering the mode already loads the
        // scene of the test.
        startSprint(m_services);
        GameManager::Instance()->EnterMode(QStringLiteral("Sprint"));
        waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
        Player::wait(1.5);
    }

    static const PlayerStatsDataHandler &player() { return saved<PlayerStatsDataHandler>(); }

    // Its scene isn't part of the game.
    QUrl intercept(const QUrl &path, DataType) override
    {
        // Only the file name is compared; other files load from their usual place.
        return path.fileName() == "SprintScene.qml" ? QUrl::fromLocalFile(SPRINT_SCENE) : path;
    }

private:
    Services m_services;
};

} // namespace

TEST_F(SmallModeJourney, KeepsItsPlaceAndCountsLikeAllOthers)
{
    startInMenu("English");
    // Taken before playing, so the check below doesn't depend on a count of zero.
    const int before = wordsFoundWithin(3);
    ASSERT_EQ(player().GetPlayerXP(), 0);
    open();
    const QString first = board()->CorrectWord;
    EXPECT_EQ(first.size(), 5);
    // Two wrong guesses make the win after the restart the third try, which still counts as a word
    // found within three.
    guessWrong(2);
    const QStringList guesses = board()->Attempts;
    ASSERT_EQ(guesses.size(), 2);
    stop();

    start();
    open();
    // The same answer and attempts after stop() and start() can only come from saved data.
    EXPECT_EQ(board()->CorrectWord, first);
    EXPECT_EQ(board()->Attempts, guesses);
    winLevel();
    picture("small-mode-results");
    EXPECT_EQ(wordsFoundWithin(3), before + 1);
    EXPECT_GT(player().GetPlayerXP(), 0);
    const QList<DailyMission> missions = player().GetActiveDailyMissions();
    EXPECT_TRUE(std::ranges::any_of(missions, [](const DailyMission &mission) {
        return mission.requiredAchievement.AchievementType == AchievementType::FindXWordsInLessThanYTries &&
               mission.CurrentValue == 1;
    }));
    enter("Continue");
    EXPECT_EQ(board()->ResultTitle(), "Level 2");
    EXPECT_NE(board()->CorrectWord, first);
    backToMenu();
}

TEST_F(SmallModeJourney, ALostLevelIsPlayedAgain)
{
    startInMenu("English");
    open();
    // After four wrong guesses the game offers extra tries, and the level is lost only once these
    // are declined.
    guessWrong(4);
    tap("extraTriesDecline");
    tap("extraTriesDecline"); // confirms
    waitFor(hasResults);
    picture("small-mode-lost");
    enter("Continue");
    // Continue after a loss gives an empty board and stays on level 1, while a win moves on to
    // level 2.
    EXPECT_TRUE(board()->Attempts.isEmpty());
    EXPECT_EQ(board()->ResultTitle(), "Level 1");
}

#include "SmallModeTest.moc"
