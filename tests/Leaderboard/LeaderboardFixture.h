/*
 * Sets up a manager with its surroundings, for tests that report wins through game signals and
 * read the scores. SetUp chooses the language, creates the world watch and signs in before it
 * opens the boards, and TearDown removes them in the opposite order. Tests can call open() again
 * to restart the manager alone.
 */
#pragma once

#include "Core/GameEvents/GameEventsManager.h"
#include "Engine/Device.h"
#include "Leaderboard/LeaderboardManager.h"
#include "Platform/Accounts.h"
#include "Platform/Services.h"
#include "PlayerStats/ProgressFixture.h"
#include "Shell/GlobalTimerManager.h"
#include "Shell/WorldWatch.h"

// A signed-in English player at a level where the boards are unlocked.
class LeaderboardFixture : public ProgressFixture
{
protected:
    using GameMode = Pelmora::Leaderboard::GameMode;

    void SetUp() override
    {
        ProgressFixture::SetUp();
        settings["PlayerStatsEnabled"] = "0";
        game.languageInfo = QList<Pelmora::LanguageInfo>(1);
        game.languageInfo[0].languageName = QStringLiteral("English");
        // The language is set by a coroutine, which needs the frames of the following wait to run.
        startTask(&game, game.SetLanguageCoroutine(QStringLiteral("English")));
        wait(1);
        world = std::make_unique<Pelmora::WorldWatch>();
        answerOf(Pelmora::Platform::services().accounts->signInAnonymously());
        open();
    }
    void TearDown() override
    {
        boards.reset();
        world.reset();
        ProgressFixture::TearDown();
    }

    void open() // starts the game
    {
        // Destroys the old manager first, so that two never exist at the same time.
        boards.reset();
        boards = std::make_unique<Pelmora::Leaderboard::LeaderboardManager>();
        boards->Initialize(QStringLiteral("English"));
        wait(3);
    }
    // The event takes resets before attempts and hints, unlike the parameters here.
    void winDaily(int attempts, int hints = 0, int resets = 0)
    {
        emit games.OnDailyGameOver(
            {Pelmora::DailyGameEvents::GameState::Victory, Engine::today(), resets, attempts, hints});
    }
    // Gives 0 for a missing entry too, so a test that must tell the two apart has to look at
    // playerEntry.
    static double score(const Pelmora::Leaderboard::LeaderboardManager::Board &board)
    {
        return board.playerEntry ? board.playerEntry->score : 0;
    }
    double dailyScore() const { return score(boards->standing(GameMode::Daily)); }

    Pelmora::GameEventsManager games;
    Pelmora::GlobalTimerManager timer;
    std::unique_ptr<Pelmora::WorldWatch> world;
    std::unique_ptr<Pelmora::Leaderboard::LeaderboardManager> boards;
};
