/*
 * Drives the game and landing screens through fixed states and photographs them, once for each
 * language and stage size in the list at the end. The fixture opens the stage in SetUp, and each
 * test then creates its view, brings it into a state, waits for it to settle and takes a picture.
 * Most steps have no expectation of their own. What is asserted is that the views can be created,
 * that the level initializes, and that showing the final image leaves the picture where it was.
 */
#include "Core/CoreScreen.h"

#include "Core/Words/Languages.h"
#include "Economy/TestWallet.h"
#include "Seltrane/Gameplay/EndGameController.h"
#include "Seltrane/Gameplay/GameplayController.h"
#include "Seltrane/LandingPage/LandingPageController.h"
#include "Seltrane/LandingPage/MoreKeysPopup.h"
#include "Seltrane/SeltraneConfig.h"

using namespace Pelmora;
using namespace Pelmora::Seltrane;
using Player::photograph;
using Player::wait;

namespace {

// One parameter of the suite. Both values go to openStage, but languageId alone names the test and
// its pictures, so two looks with the same language would clash.
struct Look
{
    QString languageId;
    QSize size;
};

// GoogleTest finds this function by its name and signature. PrintToStringParamName uses the text
// as the end of the test name, so it may contain only letters, digits and underscores.
void PrintTo(const Look &look, std::ostream *stream)
{
    *stream << look.languageId.toStdString();
}

// Takes a picture of each screen in each look. Fails if a part can't be created.
class SeltranePictures : public CoreScreen, public testing::WithParamInterface<Look>
{
protected:
    void SetUp() override { openStage(GetParam().languageId, GetParam().size); }
    // Members are constructed before SetUp runs, so the wallet exists by the time the stage opens,
    // and it lasts until the test is over.
    const TestWallet wallet{{{"GEM", 45}}};

    void takePicture(const QString &name)
    {
        // The language keeps the pictures of different looks apart: "level" in the look "AR"
        // becomes "seltrane-level-AR".
        photograph(QStringLiteral("seltrane-%1-%2").arg(name, GetParam().languageId));
    }
};

TEST_P(SeltranePictures, Level)
{
    auto *game = createView<Gameplay::GameplayController>("Seltrane/SeltraneGameScene", scenes());
    ASSERT_TRUE(game);
    // Words and level are English in every look. The language of the look reaches this test only
    // through openStage and the picture names.
    const LanguageWords words = loadLanguageWords(QStringLiteral("English"));
    const Level level{25, 2, {{QStringLiteral("SASOIBEMCNIBBSINEBLEDMTNE"), QStringLiteral("EN")}}};
    Gameplay::LevelStart start{words.guesses, words.endless, level, Difficulty::GetTestDifficulties().last()};
    start.foundWords = QStringList{"SAME", "BEND", "COMBINE"};
    start.languageId = QStringLiteral("EN");
    ASSERT_TRUE(game->InitializeLevel(nullptr, start));
    wait(0.5);
    takePicture("level"); // the first picture also triggers the layout

    const auto tile = [&](int x, int y) { return game->boardController->GetLetterTile({x, y}); };
    tile(3, 3)->ActivateWordCounter();
    Player::swipe({tile(0, 0), tile(3, 0), tile(4, 1)}, [&] { takePicture("level"); });
    wait(0.4);
    takePicture("level-wrong");
    game->OpenWordsLists();
    wait(0.5);
    takePicture("lists");
}

TEST_P(SeltranePictures, EndOfLevel)
{
    auto *game = createView<Gameplay::GameplayController>("Seltrane/SeltraneGameScene", scenes());
    ASSERT_TRUE(game);
    wait(0.5);
    game->endGameController->Open(game, {.scorables = 12, .bonus = 3});
    wait(5.5);
    takePicture("end");
}

TEST_P(SeltranePictures, Tutorials)
{
    auto *game = createView<Gameplay::GameplayController>("Seltrane/SeltraneGameScene", scenes());
    ASSERT_TRUE(game);
    wait(0.1);
    takePicture("tutorial");
    wait(1);
    takePicture("tutorial");
    Player::tapAt({270, 800});
    wait(1.3);
    takePicture("tutorial-word");
    // The landing scene goes into the same scenes() parent, so the game has to be gone before that
    // scene is created and photographed.
    game->destroyNow();

    ASSERT_TRUE(createView<LandingPage::LandingPageController>("Seltrane/SeltraneLandingScene", scenes()));
    wait(1);
    takePicture("landing-tutorial");
    Player::tapAt({270, 800});
    wait(1);
    Player::tapAt({270, 800});
    wait(1.4);
    takePicture("landing-tutorial-unlock");
}

TEST_P(SeltranePictures, Landing)
{
    auto *page = createView<LandingPage::LandingPageController>("Seltrane/SeltraneLandingScene", scenes());
    ASSERT_TRUE(page);
    SeltraneConfig config = SeltraneConfig::GetTestConfig();
    config.gridSize = GridSize{3, 4};
    // Adds copies of up to three levels, from index 6 on, as the 3 by 4 grid has twelve places.
    config.levels += config.levels.mid(6, 3);
    page->Initialize(nullptr, config, 3, 0, QStringLiteral("EN"), false);
    page->boardController->Refresh(-1, {0, 1, 4, 6});
    wait(0.5);
    takePicture("landing");
    page->boardController->Refresh(2, {0, 1, 4, 6});
    wait(0.5);
    takePicture("landing-playable");
    page->ShowMoreKeysPopup();
    wait(1);
    takePicture("more-keys");
    Player::pressKey(Qt::Key_Back);
    wait(1);
    page->ShowHelpPopup();
    wait(1);
    takePicture("help");
    Player::pressKey(Qt::Key_Back);
    wait(1);
    const QQuickItem *picture = page->boardController->imageContainer;
    // Measures in scene coordinates, so a shift of any parent item shows up as well. It is
    // evaluated anew on each call.
    const auto place = [picture] { return picture->mapRectToScene(picture->boundingRect()); };
    const QRectF before = place();
    page->boardController->DisplayFinalImage(config);
    // There is no wait after DisplayFinalImage, so this compares the position at the moment of the
    // change and not after an animation.
    EXPECT_EQ(place(), before) << "the page jumps";
    wait(1);
    takePicture("whole");
}

// Four tests in four looks make 16 runs. The prefix is empty, so a run is called, for example,
// SeltranePictures.Level/EN.
INSTANTIATE_TEST_SUITE_P(, SeltranePictures,
                         testing::Values(Look{"EN", {540, 960}}, Look{"DE", {540, 1200}}, Look{"AR", {540, 1200}},
                                         Look{"KO", {540, 960}}),
                         testing::PrintToStringParamName());

} // namespace
