#include "Classic/ClassicController.h"
#include "Engine/Stage.h"
#include "Journey/ClassicJourney.h"
#include "MainMenu/MainMenuController.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Seltrane/SeltraneManager.h"
#include "Shell/AdManager.h"
#include "Shell/GameManager.h"
#include "Shell/ShellSources.h"
#include "Trellune/TrelluneManager.h"

#include <QQuickWindow>

using namespace Pelmora;

namespace {

// Players who have played for a while see banners in every mode.
class BannerJourney : public ClassicJourney, public testing::WithParamInterface<QSize>
{
protected:
    void startWithBanners()
    {
        startInMenu("English");
        saved<PlayerStatsDataHandler>().SavePlayerLevel(12);
        Seltrane::SeltraneManager::Instance()->GameplayTutorialCompleted();
        Seltrane::SeltraneManager::Instance()->LandingTutorialCompleted();
        Trellune::TrelluneManager::Instance()->TutorialCompleted();
        saved<TrelluneDataHandler>().SetHelpPopupOpened();
        start();
        shellSources().isFirstDay = [] { return false; };
        closePopups();
    }

    // Words and buttons that extend into the space reserved for the banner.
    QStringList coveredParts() const
    {
        QQuickItem *scenes = Stage::instance().layer(Stage::Layer::Scenes);
        find({}); // lays everything out
        QStringList covered;
        collect(scenes, scenes, covered);
        return covered;
    }
    void expectRoom(const QString &screen, const QString &shape)
    {
        closePopups();
        EXPECT_TRUE(sees("bannerAd")) << qPrintable(screen + shape);
        EXPECT_EQ(coveredParts().join(u'\n').toStdString(), "") << qPrintable(screen + shape);
        picture("banner-" + screen + shape);
    }
    void home()
    {
        GameManager::Instance()->LoadMainMenuScene();
        waitFor([] { return !board() && MainMenuController::Instance(); });
        Player::wait(4);
        closePopups();
        EXPECT_FALSE(sees("bannerAd"));
        EXPECT_EQ(Stage::instance().layer(Stage::Layer::Scenes)->height(), Stage::instance().height());
    }

private:
    static void collect(const QQuickItem *item, const QQuickItem *room, QStringList &covered)
    {
        if (!item->isVisible() || item->opacity() == 0 || (item->clip() && item != room))
            return; // the rest appears when the list is scrolled
        const bool isWord = item->inherits("QQuickText") && !item->property("text").toString().isEmpty();
        const bool isButton = item->property("label").isValid() && item->inherits("QQuickMouseArea");
        const QRectF place = room->mapRectFromItem(item, item->boundingRect());
        if ((isWord || isButton) && !room->boundingRect().adjusted(-2, -2, 2, 2).contains(place))
            covered.append(
                QStringLiteral("%1 \"%2\" at %3 to %4")
                    .arg(item->metaObject()->className(), item->property(isWord ? "text" : "label").toString())
                    .arg(place.top())
                    .arg(place.bottom()));
        for (const QQuickItem *child : item->childItems())
            collect(child, room, covered);
    }
};

} // namespace

TEST_P(BannerJourney, NothingIsCoveredInAnyMode)
{
    windowSize = GetParam();
    const QString shape = QStringLiteral("-%1").arg(windowSize.height());
    startWithBanners();

    tap("daily5");
    waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
    Player::wait(2);
    closePopups(); // introductions to events
    guessWrong(3);
    expectRoom("daily", shape);
    tap("HelpButton");
    Player::wait(1);
    picture("banner-help" + shape);
    closePopups();
    winLevel();
    expectRoom("daily-won", shape);
    home();

    for (const char *mode : {"Endless", "NormalMode", "WordRun"}) {
        GameManager::Instance()->EnterMode(mode);
        waitFor([] { return board() && !board()->CorrectWord.isEmpty(); });
        Player::wait(2);
        picture(QStringLiteral("banner-%1-start%2").arg(mode, shape));
        if (sees("startLevel"))
            tap("startLevel");
        Player::wait(2);
        closePopups();
        guessWrong(1);
        expectRoom(mode, shape);
        home();
    }

    Trellune::TrelluneManager::Instance()->ForceInitialize();
    Trellune::TrelluneManager::Instance()->LoadLandingPageScene();
    waitFor([this] { return sees("trellunePlay"); });
    Player::wait(2);
    expectRoom("trellune-page", shape);
    tap("trellunePlay");
    Player::wait(8);
    expectRoom("trellune", shape);
    home();
    auto &seltrane = *Seltrane::SeltraneManager::Instance();
    seltrane.ForceInitialize();
    seltrane.LoadLandingPageScene();
    Player::wait(8);
    expectRoom("seltrane-page", shape);
    seltrane.LoadGameplayScene(seltrane.CurrentConfig()->levels.first());
    Player::wait(8);
    expectRoom("seltrane", shape);
    tap("wordsLists");
    Player::wait(2);
    EXPECT_FALSE(sees("bannerAd"));
    pictureOfWords("banner-word-lists" + shape); // the page fills the banner's space
    closePopups();
    home();
}

INSTANTIATE_TEST_SUITE_P(Phones, BannerJourney,
                         testing::Values(QSize(1080, 1680), QSize(1080, 1920), QSize(1080, 2400)),
                         [](const auto &phone) { return std::to_string(phone.param.height()); });
