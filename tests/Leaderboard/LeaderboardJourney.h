/*
 * Drives the whole game for tests of the leaderboard screens. A test chooses between events and
 * standing boards, starts at an unlocked level, then reports wins with play() or moves time on.
 * Time and the local web pages are shared by all tests, so the destructor puts both back.
 */
#pragma once

#include "Journey/Journey.h"

#include "Core/GameEvents/GameEventsManager.h"
#include "Core/Popups/PopUpLayer.h"
#include "Engine/Device.h"
#include "Engine/FrameLoop.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Platform/Local/LocalWeb.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/PlayerStatsDataHandler.h"
#include "SaveData/SaveDataManager.h"
#include "Shell/RemoteConfigManager.h"

// A player at a level where the boards are unlocked.
class LeaderboardJourney : public Journey
{
protected:
    LeaderboardJourney() { setFirstDay(); }
    ~LeaderboardJourney() override
    {
        setFirstDay();
        // switchEventsOff() edits a shared page, and without this later tests would start with
        // events off as well.
        Pelmora::Platform::Local::web() = {};
    }

    static void setFirstDay() // the same for all tests, because the schedule of the events depends on the date
    {
        using Engine::DateTime;
        Engine::FrameLoop::instance().useManualTime(DateTime(2026, 3, 10, 9, 0, 0, DateTime::Kind::Utc));
    }

    static void switchEventsOff() // call it before the game starts, to get standing boards
    {
        // Matches the text exactly, including the space after the colon. If the page is written
        // differently, nothing is replaced.
        Pelmora::Platform::Local::web().pages["/v1/abtests"].body.replace(R"("LeaderboardEventsEnabled": 1)",
                                                                          R"("LeaderboardEventsEnabled": 0)");
    }
    void startAtLevelFive(const QString &language)
    {
        startInMenu(language);
        Pelmora::saved<Pelmora::PlayerStatsDataHandler>().SavePlayerLevel(4);
        // Starts the game again, now with the saved level that unlocks the boards.
        open();
        readNews();
    }
    static void readNews() // of standing boards, which would cover them when they open
    {
        Pelmora::Leaderboard::LeaderboardManager::Instance()->ShowFlow();
        Player::wait(1);
        while (Pelmora::IsPopupOpen()) {
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
    }
    void open()
    {
        start();
        Player::wait(3);
        // Stops after five tries, so a missing home tab lets the test fail instead of hanging.
        for (int i = 0; i < 5 && !sees("tab_home"); ++i) { // closes announcements
            Player::pressKey(Qt::Key_Back);
            Player::wait(1);
        }
    }
    // The event is given as a whole JSON list. Every other mode is answered with an empty one, so
    // a second call replaces the first.
    static void schedule(const QString &mode, const QString &event)
    {
        Pelmora::RemoteConfigManager &settings = *Pelmora::RemoteConfigManager::Instance();
        // The former function is copied: a reference to it would make the new one call itself. The
        // mode and event are copied too, because the function is called after this method has
        // returned.
        settings.firebaseValue = [=, others = settings.firebaseValue](const QString &key) {
            if (!key.startsWith("leaderboard_events_"))
                return others(key);
            return std::optional(key.endsWith(mode) ? event : QStringLiteral("[]"));
        };
        publish(QStringLiteral("LeaderboardEventsEnabled"), QStringLiteral("1"));
        emit Pelmora::WorldWatch::Instance()->changed(Pelmora::Change::Settings);
    }
    void play(int attempts)
    {
        emit Pelmora::GameEventsManager::Instance()->OnDailyGameOver(
            {Pelmora::DailyGameEvents::GameState::Victory, Engine::today(), 0, attempts, 0});
        Player::wait(5);
    }
};
