/*
 * Loads the daily scene on a stage and brings up its results screen in one of two ways, as a
 * replay of a saved day or as a game that has just ended. A test chooses language, settings and
 * word first, because these decide what the scene finds when it opens. loadScene() then fills
 * daily and results, and the lookups for widgets, buttons and views read from these two, so a
 * scene must be open before they are used.
 */
#pragma once

#include "Core/GameEvents/GameEventsManager.h"
#include "Daily/DailyWordController.h"
#include "Daily/ResetLevel/ResetLevelManager.h"
#include "Engine/Device.h"
#include "Engine/Scenes.h"
#include "Engine/Stage.h"
#include "Engine/Texts.h"
#include "PlayerStats/ProgressFixture.h"
#include "SaveData/DailyDataHandler.h"
#include "Shell/AdManager.h"
#include "Shell/AnalyticsManager.h"
#include "Shell/ReadyAds.h"
#include "Shell/ShareManager.h"
#include "Support/Player.h"

// A finished daily word with its results on the screen.
class ResultsFixture : public ProgressFixture
{
protected:
    void SetUp() override
    {
        ProgressFixture::SetUp();
        settings.clear();
        network.emplace();
        game.registerMode({.name = QStringLiteral("Daily"), .mode = Pelmora::GameMode::Daily});
    }
    void TearDown() override
    {
        // The scene has to go while the network and the data of the base fixture still exist.
        close();
        network.reset();
        Engine::Texts::instance().setLanguage(QStringLiteral("EN"));
        ProgressFixture::TearDown();
    }

    void selectLanguage(const QString &name)
    {
        startTask(&game, game.SetLanguageCoroutine(name));
        stopTasks(&game);
    }
    void saveDay(const QStringList &guesses, bool won, int daysAgo = 0, int rows = 6)
    {
        auto &saved = *saves.DailyDataHandler;
        const Engine::DateTime date = Engine::today().addDays(-daysAgo);
        const int length = int(word.size());
        for (const QString &guess : guesses) {
            // Compares addresses, not words, so an earlier guess with the same text isn't taken
            // for the last: with FENSTER six times over, only the sixth ends the day.
            const bool last = &guess == &guesses.last();
            saved.SaveAttemptData(date, game.SelectedLanguageName(), length, word, guess, last, won && last);
        }
        saved.SetDailyMaxAttempts(date, game.SelectedLanguageName(), length, rows);
    }

    // Clears the days of the selected language and the current word's length; days of other
    // lengths stay.
    void forgetDays()
    {
        auto days = saves.DailyDataHandler->GetSaveData(game.SelectedLanguageName(), int(word.size()));
        days->DailyLevels.removeIf([](const auto &) { return true; });
    }

    // Opens today's word, played earlier with saveDay(), to show its results again.
    void openReplay(QSize size = {1080, 1920})
    {
        loadScene(size);
        daily->StartDailyWord(int(word.size()), 6, -1);
    }
    // Shows the results as they appear after the last guess.
    void finishGame(const QStringList &guesses, bool won, QSize size = {1080, 1920})
    {
        loadScene(size);
        // The day is emptied before the start and saved only after it. Otherwise StartDailyWord()
        // would meet a day already played, as it does in openReplay().
        forgetDays();
        daily->StartDailyWord(int(word.size()), 6, -1);
        saveDay(guesses, won);
        daily->Attempts = guesses;
        daily->DidPlayerWin = won;
        daily->SetGameViewActive(false);
        results->setActive(true);
        results->Setup(won, true, true, false, false);
    }
    void close()
    {
        // Without a stage there is nothing to unload, as on the first loadScene() or when a test
        // never opened a scene.
        if (!stage)
            return;
        // The unloading is a task of the stage, so the stage is kept a little longer to let it
        // run.
        startTask(stage.get(), Engine::Scenes::instance().unload(Scene));
        Player::wait(0.1);
        stage.reset();
    }

    QList<QQuickItem *> widgets() const { return views("widgetContainer"); }
    QList<QQuickItem *> buttons() const { return views("buttonsContainer"); }
    template<typename T>
    T *find() const
    {
        return Engine::findChildView<T>(daily);
    }

    const QString Scene = QStringLiteral("Daily/DailyWordScene");
    // Its length selects the difficulty and the saved days, so change it before saveDay() and
    // before opening a scene.
    QString word = QStringLiteral("CRANE");
    Pelmora::GameEventsManager events;
    Pelmora::AnalyticsManager analytics;
    std::optional<Pelmora::ReadyAds> network;
    Pelmora::AdManager ads;
    Pelmora::ShareManager share;
    Pelmora::ResetLevelManager resets;
    std::unique_ptr<Engine::Stage> stage;
    Pelmora::DailyWordController *daily = nullptr;
    Pelmora::EndGameScreen *results = nullptr;

private:
    void loadScene(QSize size)
    {
        using namespace Pelmora;
        close();
        // With a single word in the list for this length, the answer is known.
        game.DailyWords[int(word.size())] = {word};
        game.SelectedDifficulty = int(word.size());
        stage = std::make_unique<Stage>(size);
        startTask(stage.get(), load());
        // Waits at most 100 times 0.02, about two seconds, for the scene.
        for (int i = 0; i < 100 && !Scenes::instance().isLoaded(Scene); ++i)
            Player::wait(0.02);
        daily = Scenes::instance().find<DailyWordController>();
        ASSERT_TRUE(daily);
        results = daily->screen->results;
    }
    Engine::Task<> load() { co_await Engine::Scenes::instance().load(Scene); }
    QList<QQuickItem *> views(const char *container) const
    {
        QList<QQuickItem *> found;
        for (QQuickItem *item : results->property(container).value<QQuickItem *>()->childItems()) {
            if (qobject_cast<Engine::View *>(item))
                found.append(item);
        }
        return found;
    }
};
