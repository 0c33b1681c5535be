/*
 * Parses the word run's configuration and answers questions about chapters, levels and chests. The
 * constructor cleans the data once and copies the chapters into a map sorted by number, and the
 * lookups rely on that. An absolute level is first split into a chapter and a level within it, and
 * that Place is what the other level queries take.
 */
#include "WordRun/WordRunConfig.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"

namespace Pelmora {

std::optional<WordRunChapterReward> WordRunChapterConfig::GetRewardForLevel(int level) const
{
    for (const WordRunChapterReward &reward : chapter_rewards) {
        if (reward.level == level)
            return reward;
    }
    return {};
}

WordRunConfigManager::WordRunConfigManager(const QString &serializedConfig)
{
    if (const auto data = parseJson<WordRunConfigDataType>(serializedConfig.toUtf8()))
        m_data = *data;
    else
        DebugUtils::Log(QStringLiteral("[WORDRUN CONFIG] Error parsing WordRun config from RemoteConfig."));
    m_data.settings.number_of_played_words_saved = std::max(0, m_data.settings.number_of_played_words_saved);
    for (const auto &[key, config] : m_data.chapters) {
        WordRunChapterConfig chapter = config;
        // A length of 0 would keep the loop in GetLevelAndChapterFromAbsoluteLevel from ending, as
        // it subtracts the length on each turn.
        chapter.chapter_length = std::max(1, chapter.chapter_length);
        // A key that isn't a number converts to 0 and is dropped. If two keys give the same
        // number, such as "1" and "01", the first one met is kept.
        if (const int number = key.toInt(); number > 0 && !m_chapters.contains(number))
            m_chapters.insert(number, chapter);
    }
    // Chapter 1 is the base that later gaps fall back on. Without it the map is emptied, and a
    // chapter count of 0 tells the controller to give up.
    if (!m_chapters.contains(1))
        m_chapters.clear();
}

const WordRunChapterConfig &WordRunConfigManager::GetConfigForChapterNumber(int chapterNumber) const
{
    static const WordRunChapterConfig none;
    // Finds the first chapter after the wanted one and steps back. With chapters 1, 2 and 5,
    // number 4 finds 5 and returns 2.
    auto chapter = m_chapters.upperBound(std::max(1, chapterNumber));
    return chapter == m_chapters.begin() ? none : *--chapter;
}

WordRunConfigManager::Place WordRunConfigManager::GetLevelAndChapterFromAbsoluteLevel(int absoluteLevel) const
{
    if (absoluteLevel <= 0)
        return {};
    Place place{absoluteLevel, 1};
    // With chapters of 5 and 10 levels, absolute level 18 becomes 13 in chapter 2 and then 3 in
    // chapter 3. Level 5 stays in chapter 1 as its last level, because the comparison is strict.
    for (int length; place.level > (length = GetConfigForChapterNumber(place.chapter).chapter_length);) {
        place.level -= length;
        ++place.chapter;
    }
    return place;
}

bool WordRunConfigManager::IsLastLevelInChapter(Place place) const
{
    return place.level == GetConfigForChapterNumber(place.chapter).chapter_length;
}

int WordRunConfigManager::GetLengthOfWordForLevel(Place place) const
{
    constexpr int Shortest = 4;
    constexpr int Longest = 7;
    // Levels count from 1 and the list from 0. A level past the end of the list reads as 0, and so
    // does a length outside 4 to 7.
    const int length = GetConfigForChapterNumber(place.chapter).word_lengths.value(place.level - 1);
    return length >= Shortest && length <= Longest ? length : 0;
}

QString WordRunConfigManager::GetNextBackground(const QString &background) const
{
    const QStringList &ids = m_data.backgrounds;
    // An unknown background has index -1, so adding 1 gives the first. The remainder leads from
    // the last one back to the first.
    return ids.isEmpty() ? QString() : ids[(ids.indexOf(background) + 1) % ids.size()];
}

bool WordRunConfigManager::RewardExists(const QString &rewardId) const
{
    for (const WordRunChapterConfig &chapter : m_chapters) {
        for (const WordRunChapterReward &chest : chapter.chapter_rewards) {
            for (const PelWeightedBundle &weighted : chest.rewards) {
                for (const PelResource &resource : weighted.bundle) {
                    if (resource.id == rewardId)
                        return true;
                }
            }
        }
    }
    return false;
}

} // namespace Pelmora
