/*
 * Checks that tutorials never trap the player: the calendar can be left in each status of the
 * first daily game, and the lessons of two events fit on the screen and close with the back key.
 * The second test runs once per phone height and opens its lessons one after the other in the same
 * game, so each round has to end in the menu again.
 */
#include "Journey/ClassicJourney.h"
#include "Journey/ShownPages.h"

#include "Engine/Stage.h"
#include "MainMenu/MainMenuController.h"
#include "SaveData/PlayerDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"
#include "Shell/ShellSources.h"
#include "Trellune/TrelluneManager.h"

using namespace Pelmora;

namespace {

class Lessons : public ClassicJourney
{};

class LessonsOnAPhone : public Lessons, public testing::WithParamInterface<int> // its height
{};

} // namespace

TEST_F(Lessons, NoStatusOfTheFirstOneHoldsAnybodyInTheCalendar)
{
    startInMenu("English");
    for (int status = DailyStatus::StartCheck; status <= DailyStatus::Finished; ++status) {
        saved<PlayerDataHandler>().SetFtueDailyStatus(status);
        tap("calendar");
        Player::wait(1);
        ASSERT_TRUE(sees("calendarPlay"));
        Player::pressKey(Qt::Key_Back);
        Player::wait(1);
        ASSERT_FALSE(sees("calendarPlay")) << status;
    }
}

TEST_P(LessonsOnAPhone, StandAboveABannerAndCanBeLeft)
{
    const std::pair<const char *, void (*)()> lessons[] = {
        {"crossword", [] { Trellune::TrelluneManager::Instance()->LoadLandingPageScene(); }},
        {"letter-board", [] { Seltrane::SeltraneManager::Instance()->LoadLandingPageScene(); }},
        {"letter-page", [] {
             // Opens the same page as the case before, but with the gameplay tutorial marked as
             // completed, so it has to come after that case.
             Seltrane::SeltraneManager::Instance()->GameplayTutorialCompleted();
             Seltrane::SeltraneManager::Instance()->LoadLandingPageScene();
         }}};
    const int height = GetParam();
    windowSize = {1080, height};
    startInMenu("English");
    saved<PlayerStatsDataHandler>().SavePlayerLevel(12);
    shellSources().isFirstDay = [] { return false; };
    Trellune::TrelluneManager::Instance()->ForceInitialize();
    Seltrane::SeltraneManager::Instance()->ForceInitialize();
    for (const auto &[name, open] : lessons) {
        SCOPED_TRACE(name);
        open();
        waitFor([this] { return sees("Tap to continue") && sees("bannerAd"); });
        Player::wait(3);
        picture(QStringLiteral("banner-lesson-%1-%2").arg(name).arg(height));
        ASSERT_TRUE(sees("Tap to continue"));
        const QQuickItem *room = Stage::instance().layer(Stage::Layer::Scenes);
        const QQuickItem *box = find("Tap to continue")->parentItem();
        // The box is mapped into the coordinates of the scenes' layer, and has to lie in it
        // completely.
        EXPECT_TRUE(room->boundingRect().contains(room->mapRectFromItem(box, box->boundingRect())));
        Player::pressKey(Qt::Key_Back);
        // There may be no menu controller until the scene has changed, hence the test for null
        // before the one for switching.
        waitFor([] { return MainMenuController::Instance() && !GameManager::Instance()->IsSwitching(); });
        goToMenu();
    }
}

INSTANTIATE_TEST_SUITE_P(Phones, LessonsOnAPhone, testing::Values(1920, 2400), testing::PrintToStringParamName());
