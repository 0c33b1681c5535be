#pragma once

#include "Economy/PelGachaBox.h"

#include <optional>

namespace Pelmora {

struct FTUEWord
{
    QString word; // upper case
    QString LanguageId;
    FIELDS(word, LanguageId)
};

// One level of the tutorial. For each hint: how many the lesson gives, or -1 if the level doesn't offer it.
struct FTUETutorialLevelConfig
{
    QList<FTUEWord> words; // the answers
    int revealHintTuto = -1;
    int keyboardHintTuto = -1;
    int numberOfRevealedletters = 0; // from the start of the word
    bool revealTutorial = false;     // explains the letter hint
    bool KeyboardTutorial = false;   // explains the keyboard hint
    bool showGemCounter = false;
    bool showHiddenRewardPopup = false;
    FIELDS(words, revealHintTuto, keyboardHintTuto, numberOfRevealedletters, revealTutorial, KeyboardTutorial,
           showGemCounter, showHiddenRewardPopup)
};

struct FTUETutorialReward
{
    int level = 0; // the level that gives it when won, from 1
    QString iconName;
    QList<PelWeightedBundle> rewards;
    FIELDS(level, iconName, rewards)
};

struct OnboardingSetupConfig
{
    int Id = 0;
    QList<FTUETutorialLevelConfig> Levels;
    QList<FTUETutorialReward> rewards;
    QList<FTUEWord> fistLevelWords; // the wrong word that the first level teaches with
    FIELDS(Id, Levels, rewards, fistLevelWords)

    std::optional<FTUETutorialReward> GetRewardForLevel(int level) const;
};

struct FTUETutorialConfig
{
    QList<OnboardingSetupConfig> OnboardingSetups;
    FIELDS(OnboardingSetups)
};

// Words for a language that the remote setting lacks.
struct FTUEFallBackWords
{
    QString LanguageId;
    QStringList Words; // by level; the first is not used
    QString firstWord;
    QString firstWrongWord;
    FIELDS(LanguageId, Words, firstWord, firstWrongWord)
};

struct TutorialFallbacks
{
    QList<FTUEFallBackWords> languages;
    FIELDS(languages)

    std::optional<FTUEFallBackWords> find(const QString &languageId) const;
};

// The setup with this id, or else the last one. Uses the built-in setups if `json` can't be read or has no levels.
OnboardingSetupConfig readOnboardingSetup(const QString &json, int id);

// Empty if there is no word for the language. Levels beyond the fallback's words start over with them.
QString tutorialAnswer(const OnboardingSetupConfig &setup, int level, const QString &languageId);
QString firstWrongWord(const OnboardingSetupConfig &setup, const QString &languageId);

} // namespace Pelmora
