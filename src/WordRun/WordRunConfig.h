#pragma once

#include "Economy/PelGachaBox.h"
#include "Engine/OrderedMap.h"

#include <optional>

namespace Pelmora {

struct WordRunChapterReward
{
    int level = 0; // of the chapter, from 1
    QString iconName;
    QList<PelWeightedBundle> rewards;
    FIELDS(level, iconName, rewards)
};

struct WordRunChapterConfig
{
    int chapter_length = 1;
    QList<int> word_lengths; // by level; random where missing
    QList<WordRunChapterReward> chapter_rewards;
    FIELDS(chapter_length, word_lengths, chapter_rewards)

    std::optional<WordRunChapterReward> GetRewardForLevel(int level) const;
};

struct WordRunConfigDataType
{
    struct WordRunSettings
    {
        int number_of_played_words_saved = 0; // that a new word must not repeat
        bool hint_random_letter_enabled = false;
        bool hint_keyboard_incorrect_letters_enabled = false;
        int wordrun_levels_with_no_ads = 0;
        int wordrun_ad_interval = 0;
        bool word_run_on_first_levels_high_value_ad = false;
        FIELDS(number_of_played_words_saved, hint_random_letter_enabled, hint_keyboard_incorrect_letters_enabled,
               wordrun_levels_with_no_ads, wordrun_ad_interval, word_run_on_first_levels_high_value_ad)
    };

    OrderedMap<QString, WordRunChapterConfig> chapters; // by their number
    WordRunSettings settings;
    QStringList backgrounds; // one per chapter, repeating
    FIELDS(chapters, settings, backgrounds)
};

// The word run's remote setting. Without a chapter 1 the mode can't be played.
class WordRunConfigManager
{
public:
    struct Place
    {
        int level = 1; // of the chapter
        int chapter = 1;
        bool operator==(const Place &) const = default;
    };

    explicit WordRunConfigManager(const QString &serializedConfig);

    int GetNumberOfChapters() const { return int(m_chapters.size()); }
    // Chapters without a configuration use the one before them, so the last one repeats for ever.
    const WordRunChapterConfig &GetConfigForChapterNumber(int chapterNumber) const;
    Place GetLevelAndChapterFromAbsoluteLevel(int absoluteLevel) const;
    bool IsLastLevelInChapter(Place place) const;
    int GetLengthOfWordForLevel(Place place) const; // 0: random

    const WordRunConfigDataType::WordRunSettings &Settings() const { return m_data.settings; }
    QString GetNextBackground(const QString &background) const; // the first one if this one is unknown
    bool BackgroundIdExists(const QString &background) const { return m_data.backgrounds.contains(background); }
    bool RewardExists(const QString &rewardId) const; // whether a chest can contain it

private:
    WordRunConfigDataType m_data;
    QMap<int, WordRunChapterConfig> m_chapters;
};

} // namespace Pelmora
