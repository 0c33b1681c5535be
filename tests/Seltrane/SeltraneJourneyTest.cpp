#include "Economy/CurrencyIds.h"
#include "Economy/EconomyManager.h"
#include "Engine/Texts.h"
#include "Journey/FrameTimes.h"
#include "Journey/Journey.h"
#include "SaveData/SeltraneDataHandler.h"
#include "Seltrane/EventHandler.h"
#include "Seltrane/Gameplay/GameplayController.h"
#include "Seltrane/LandingPage/LandingPageController.h"
#include "Seltrane/Levels/MatrixUtils.h"
#include "Seltrane/SeltraneManager.h"
#include "Seltrane/SeltraneSettings.h"
#include "Shell/GameManager.h"

using namespace Pelmora;
using namespace Pelmora::Seltrane;

namespace {

class SeltraneJourney : public Journey
{
protected:
    static SeltraneManager &event() { return *SeltraneManager::Instance(); }
    static Gameplay::GameplayController *game() { return Scenes::instance().find<Gameplay::GameplayController>(); }
    static LandingPage::LandingPageController *page()
    {
        return Scenes::instance().find<LandingPage::LandingPageController>();
    }
    static int keys() { return EconomyManager::Instance()->GetBalance(CurrencyIds::SeltraneToken); }

    // The menu, with the event open as it is after a few classic games.
    void openEvent(const QString &language = QStringLiteral("English"))
    {
        startInMenu(language);
        event().ForceInitialize();
        GameManager::Instance()->LoadMainMenuScene();
        Player::wait(4);
    }
    void skipTutorials()
    {
        event().GameplayTutorialCompleted();
        event().LandingTutorialCompleted();
        event().LoadLandingPageScene();
        waitForPage();
    }
    void waitForPage()
    {
        waitFor([] { return page() && page()->TakesInput(); });
        Player::wait(1.5);
    }
    void waitForBoard()
    {
        waitFor([] { return game() && game()->TakesInput() && !game()->boardController->TilesArray.isEmpty(); });
        Player::wait(1.5);
    }

    // --- On the event's page ---
    void tapLevel(int index)
    {
        Player::tap(page()->boardController->GetButtonTiles()[index]);
        Player::wait(1.5);
    }
    void openLevel(int index) // buys it and begins
    {
        tapLevel(index);
        tapLevel(index);
        waitForBoard();
    }

    // --- On the board ---
    void trace(const BoardSolver::Path &path)
    {
        QList<QQuickItem *> tiles;
        for (const TilePosition position : path)
            tiles.append(game()->boardController->GetLetterTile(position));
        Player::swipe(tiles);
        Player::wait(0.2);
    }
    static BoardSolver solve()
    {
        const GameManager &game = *GameManager::Instance();
        BoardSolver solver;
        solver.Solve(game.IsNewAddedLanguage() ? game.DefaultDictionary() : game.Dictionary,
                     MatrixUtils::ConvertListToMatrix(SeltraneJourney::game()->GetBoardSetup()).value());
        return solver;
    }
    void findWords(int count) // of those that must be found
    {
        const BoardSolver solver = solve();
        const QStringList words = game()->GetRemainingScorableWords();
        for (const QString &word : words.first(std::min<qsizetype>(count, words.size())))
            trace(solver.TileComboPerWord.value(word));
    }
    void leaveResults()
    {
        waitFor([this] { return sees("continue"); });
        Player::wait(1);
        tap("continue");
        waitFor([] { return page(); });
    }
    void finishLevel()
    {
        findWords(100);
        leaveResults();
        waitForPage();
    }
};

} // namespace

TEST_F(SeltraneJourney, FromTheAnnouncementThroughTheTutorialsToTheFirstLevel)
{
    openEvent();
    picture("seltrane-announcement");
    tap("announcementGo");
    waitForBoard();
    picture("seltrane-tutorial");
    Player::tapAt({540, 1700}); // welcome
    Player::wait(1.5);
    const auto tutorials =
        parseJson<QList<TutorialConfig>>(SeltraneSettings::SeltraneTutorialConfig().toUtf8()).value();
    const TutorialConfig tutorial = findTutorial(tutorials, QStringLiteral("English")).value();
    for (const TutorialWord &word : tutorial.words) {
        trace(word.positions);
        Player::wait(3);
    }
    picture("seltrane-tutorial-end");
    Player::tapAt({540, 1700});
    waitForPage();
    EXPECT_TRUE(SeltraneManager::saves().IsGameplayTutorialCompleted());

    picture("seltrane-hidden-picture");
    Player::tapAt({540, 1700});
    Player::wait(1.5);
    Player::tapAt({540, 1700});
    Player::wait(1.5);
    picture("seltrane-first-level");
    const int before = keys();
    tapLevel(1); // locked
    EXPECT_EQ(keys(), before);
    tapLevel(0);
    EXPECT_EQ(keys(), before - event().CurrentConfig()->levels[0].cost);
    Player::wait(1);
    tapLevel(0);
    waitForBoard();
    EXPECT_TRUE(SeltraneManager::saves().IsLandingTutorialCompleted());
    picture("seltrane-level");
    finishLevel();
    EXPECT_EQ(event().GetCompletedLevels(), QList<int>{0});
    picture("seltrane-page");
}

TEST_F(SeltraneJourney, ALevelGoesOnAfterARestartEvenWithoutAWordLeft)
{
    openEvent();
    skipTutorials();
    openLevel(2);
    findWords(2);
    const QStringList left = game()->GetRemainingScorableWords();

    start();
    event().ForceInitialize();
    event().LoadLandingPageScene();
    waitForPage();
    EXPECT_EQ(event().GetUnlockedLevel(), 2);
    tapLevel(2);
    waitForBoard();
    EXPECT_EQ(game()->GetRemainingScorableWords(), left);

    // All words are found and saved, but the game ends before the level does.
    findWords(100);
    start();
    event().ForceInitialize();
    event().LoadLandingPageScene();
    waitForPage();
    EXPECT_TRUE(event().GetCompletedLevels().isEmpty());
    tapLevel(2);
    finishLevel();
    EXPECT_EQ(event().GetCompletedLevels(), QList<int>{2});
    EXPECT_EQ(event().GetUnlockedLevel(), -1);
}

TEST_F(SeltraneJourney, AllLevelsUncoverThePicture)
{
    openEvent(QStringLiteral("Korean")); // plays the boards in English
    skipTutorials();
    const int levels = int(event().CurrentConfig()->levels.size());
    for (int i = 0; i < levels; ++i) {
        const int missing = event().CurrentConfig()->levels[i].cost - keys();
        if (missing > 0)
            EconomyManager::Instance()->Give({CurrencyIds::SeltraneToken, missing}, Category::Roulette);
        openLevel(i);
        if (i == levels - 1)
            picture("seltrane-last-level");
        findWords(100);
        leaveResults();
        for (int seconds = 0; seconds < 20 && !page()->TakesInput(); ++seconds) {
            Player::wait(1);
            if (sees(text(QStringLiteral("rewards_claim")))) // a gift
                tap(text(QStringLiteral("rewards_claim")));
        }
        waitForPage();
        ASSERT_EQ(event().GetCompletedLevels().size(), i + 1);
    }
    EXPECT_EQ(SeltraneManager::saves().GetProgressPoints(QStringLiteral("Korean")), levels);
    picture("seltrane-whole-picture");
}
