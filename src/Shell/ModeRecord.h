#pragma once

#include "Core/Core.h"
#include "Core/GameLogic/GameMode.h"

#include <QColor>
#include <QString>

#include <functional>

namespace Pelmora {

// Describes a game mode. GameManager::registerMode() adds it to the game.
struct ModeRecord
{
    QString name;         // "Endless": the name for EnterMode(), logs and reports
    QString scene = name; // "EndlessScene"
    QString screen;       // the QML template of the scene, "Endless/EndlessScene"
    QString adKey;        // "endless", in the rules for ads between levels; empty: no ads before it
    GameMode mode = GameMode::Undefined;
    int hintCategory = 0;        // the wallet's category for hints bought in this mode
    std::function<void()> start; // called when the scene is loaded, but still covered

    // The mode's button in the menu; none if `text` is empty.
    struct Button
    {
        QString text;
        QString icon;
        QString lock = {};                  // the feature that unlocks the mode at some player level
        std::function<QString()> note = {}; // shown below the text, for example the player's progress
    } button = {};
    std::function<bool()> isOn = [] { return true; }; // depends on the current remote settings
    // Whether the player may enter from the menu now. If not, it also tells them why.
    std::function<bool()> mayEnter = [] { return true; };
    QColor transitionColor;

    // What the player has achieved in this mode so far, in all languages. Used by Shell/PlayedGames.h. A mode that sets
    // it becomes GameMode::Other if it has no value of its own.
    struct Played
    {
        std::function<int()> games = {};                  // finished games
        std::function<int(int guesses)> wordsWithin = {}; // words found with at most this many guesses
        bool opensFeatures = true; // whether these games count towards unlocking events and the prize wheel
    } played = {};
};

} // namespace Pelmora
