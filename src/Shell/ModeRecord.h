#pragma once

#include "Core/Core.h"
#include "Core/GameLogic/GameMode.h"

#include <QColor>
#include <QString>

#include <functional>

namespace Pelmora {

// All names of a game mode, once. GameManager::registerMode() plugs it into the game.
struct ModeRecord
{
    QString name;         // "Endless": entered, logged and reported under this
    QString scene = name; // "EndlessScene"
    QString screen;       // the template of the scene, "Endless/EndlessScene"
    QString adKey;        // "endless", in the rules for ads between levels; empty: none before it
    GameMode mode = GameMode::Undefined;
    int hintCategory = 0;        // the wallet's reason when a hint is bought in it
    std::function<void()> start; // its scene is loaded, and still covered

    // Its button in the menu; without a text there is none.
    struct Button
    {
        QString text;
        QString icon;
        QString lock = {};                  // the feature that the player's level opens
        std::function<QString()> note = {}; // below the text: how far the player has come, say
    } button = {};
    std::function<bool()> isOn = [] { return true; };     // as remote settings say at the moment
    std::function<bool()> mayEnter = [] { return true; }; // from the menu; says so itself when not
    QColor transitionColor;

    // What was ever reached in it, in all languages: see Shell/PlayedGames.h for what counts it.
    struct Played
    {
        std::function<int()> games = {};                  // that are over
        std::function<int(int guesses)> wordsWithin = {}; // found with so many at most
        bool opensFeatures = true;                        // events and the prize wheel open after a number of games
    } played = {};
};

} // namespace Pelmora
