#pragma once

#include "Core/Core.h"
#include "Engine/OrderedMap.h"
#include "Engine/Record.h"

#include <QList>
#include <QString>
#include <QStringList>

namespace Pelmora {

// The level file that tools/levels writes for each language: assets/Data/NormalMode/NormalModeConfig_<LANGUAGE>.json.

struct LevelData
{
    int maxTries = 5;      // for the world rank; 0 or 9999: unlimited rows
    int difficultyMin = 4; // word lengths, as positions in the language's list, from 1
    int difficultyMax = 6;
    int LifeCost = 1; // not used: each lost level costs one life
    bool hint_random_letter_enabled = false;
    bool hint_keyboard_incorrect_letters_enabled = false;
    bool has_Theme = false;    // a win brings a piece of the world's picture
    bool has_MiniGame = false; // or the card game
    bool has_Reward = false;   // not used
    FIELDS(maxTries, difficultyMin, difficultyMax, LifeCost, hint_random_letter_enabled,
           hint_keyboard_incorrect_letters_enabled, has_Theme, has_MiniGame, has_Reward)

    bool IsUnlimited() const { return maxTries == 0 || maxTries == 9999; }
    bool HasEvent() const { return has_Theme || has_MiniGame; }
    int GetRandomDifficulty(const QList<int> &lengths) const; // 0 when there are none
};

struct WordMatrixEntry
{
    int difficulty = 0; // letters
    QStringList words;
    FIELDS(difficulty, words)
};

struct WorldReward // worlds have none yet
{
    FIELDS()
};

struct WorldDataConfig
{
    QString WorldName; // text keys
    QString WorldDescription;
    QList<LevelData> levels;
    QList<WordMatrixEntry> wordMatrix;
    QList<WorldReward> chapter_rewards;
    FIELDS(WorldName, WorldDescription, levels, wordMatrix, chapter_rewards)

    QStringList GetWordsByDifficulty(int length) const;
    const QList<WorldReward> &GetChapterRewards() const { return chapter_rewards; }
    QString Background() const; // also the id of the theme; empty when the world has none
};

struct NormalModeSettings
{
    int number_of_played_words_saved = 0;
    FIELDS(number_of_played_words_saved)
};

struct NormalModeConfigDataType
{
    QString language;
    OrderedMap<int, WorldDataConfig> Worlds; // by their number, from 1 on without gaps
    NormalModeSettings settings;
    FIELDS(language, Worlds, settings)
};

} // namespace Pelmora
