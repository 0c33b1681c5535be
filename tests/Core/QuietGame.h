/*
 * Fills in the hooks of BaseGameController with the least they can do: actions do nothing, counts
 * are 0 and lists are empty. A test derives from it and replaces the hooks whose calls or results
 * it wants to watch.
 */
#pragma once

#include "Core/GameLogic/BaseGameController.h"

// A game without saving, purchases and popups. Tests override only what they need.
class QuietGame : public Pelmora::BaseGameController
{
public:
    using BaseGameController::BaseGameController;

    void Exit() override {}
    int GetEndGamePurchasesCount() override { return 0; }
    int GetCurrentStreak() override { return 0; }
    void ShowLoseGame() override {}
    void AddAdditionalRows(int) override {}
    void SaveAttempt(bool, bool) override {}
    // The co_return makes this a coroutine with an empty body, so callers get a real task to wait
    // for.
    Engine::Task<> GameOver(bool, int) override { co_return; }
    void RevealedRandomLetterCallback(int) override {}
    void RevealedKeyboardLettersCallback(const QList<Pelmora::KeyboardButton *> &) override {}
    void RevealedKeyboardLettersCorrectCallback(const QList<Pelmora::KeyboardButton *> &) override {}
    QList<int> GetRevealedIndexes() override { return {}; }
    QStringList GetRevealedKeyboardLabels() override { return {}; }
};
