/*
 * Measures how long frames take while pages open and while a long list scrolls, and fails if the
 * longest is over a limit. Both tests begin in the menu of a player with some progress, with
 * popups out of the way. They then label a stretch of time in FrameTimes, let the game run through
 * it and compare its longest frame.
 */
#include "Calendar/DailyWordCalendarReworked.h"
#include "Engine/Stage.h"
#include "Journey/FrameTimes.h"
#include "Journey/Journey.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "SeasonPass/BattlePassManager.h"
#include "Shell/RemoteConfigManager.h"
#include "Tabs/BottomPanelController.h"

#include <QQuickWindow>

using namespace Pelmora;

class PageSpeed : public Journey
{
protected:
    static constexpr double Frame = 1.0 / 60;

    void startAtLevelTen()
    {
        windowSize = {540, 960};
        startInMenu("English");
        // Levels count from 0, so 9 is the tenth. It is saved before start(), so that the game
        // comes up with it.
        saved<PlayerStatsDataHandler>().SavePlayerLevel(9);
        start();
        Player::wait(3);
        for (int i = 0; i < 5 && !sees("tab_home"); ++i) { // popups that open by themselves
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
    }
};

TEST_F(PageSpeed, PagesOpenAtOnce)
{
    const struct
    {
        const char *name;
        void (*open)();
    } pages[] = {
        {"shop", [] { BottomPanelController::EnablePanelSelection(PanelType::shop); }},
        {"themes", [] { BottomPanelController::EnablePanelSelection(PanelType::theme); }},
        {"missions", [] { BottomPanelController::EnablePanelSelection(PanelType::weeklyMissions); }},
        {"boards", [] { BottomPanelController::EnablePanelSelection(PanelType::leaderboard); }},
        {"home", [] { BottomPanelController::EnablePanelSelection(PanelType::home); }},
        {"calendar", [] { DailyWordCalendarReworked::Open(); }},
        {"season pass", [] { BattlePassManager::Instance()->Open(); }},
    };
    startAtLevelTen();
    FrameTimes frames;
    for (const auto &[name, open] : pages) {
        frames.at(QLatin1String(name));
        // The label is set two frames ahead, so that the frames in which the page opens are
        // counted under it.
        Player::wait(2 * Frame);
        open();
        Player::wait(1);
    }
    frames.printWorst(8);
    EXPECT_LT(frames.longestInRelease(), FrameTimes::Limit);
}

TEST_F(PageSpeed, ThreeHundredRowsScrollSmoothly)
{
    constexpr int Rows = 300;
    startAtLevelTen();
    RemoteConfigManager &settings = *RemoteConfigManager::Instance();
    // Answers one key and passes the others on to the previous function, which is captured before
    // the assignment replaces it.
    settings.firebaseValue = [others = settings.firebaseValue](const QString &key) {
        return key == "leaderboard_bucket_size" ? std::optional(QString::number(Rows)) : others(key);
    };
    BottomPanelController::EnablePanelSelection(PanelType::leaderboard);
    Player::wait(3);
    auto *list = Stage::instance().window()->contentItem()->findChild<QQuickItem *>("leaderboardRows");
    ASSERT_TRUE(list);
    ASSERT_EQ(list->property("count").toInt(), Rows);

    // The last scroll position: rows 30000 high in a list of 800 end at 29200, which takes 292
    // steps of 100.
    const double end = list->property("contentHeight").toDouble() - list->height();
    const auto longestFrame = [&] {
        FrameTimes frames;
        frames.at("scrolling");
        for (double y = 0; y < end; y += 100) { // as fast as a hard flick
            list->setProperty("contentY", y);
            Player::wait(Frame);
        }
        frames.printWorst(4);
        return frames.longestInRelease();
    };
    // Slow rows are slow in every try, but other programs disturb only some.
    constexpr int Tries = 12;
    // About 16.7, the time of one frame. One try below it is enough to pass, and ends the loop
    // early.
    constexpr double Milliseconds = 1000 * Frame;
    double longest = longestFrame();
    for (int tries = 1; tries < Tries && longest >= Milliseconds; ++tries)
        longest = longestFrame();
    EXPECT_LT(longest, Milliseconds);
}
