/*
 * Turns the tutorial's JSON into one setup and looks up the words for its levels.
 * readOnboardingSetup picks the setup, from the given JSON or else from the built-in asset, and
 * the result is then passed to tutorialAnswer and firstWrongWord. Both look for a word in the
 * setup first and turn to the fallback file only when the language has none there. A missing word
 * comes back as an empty string, so callers have to check for it.
 */
#include "Tutorial/TutorialConfig.h"

#include "Core/Text/DebugUtils.h"
#include "Engine/Json.h"
#include "Engine/SettingsFile.h"
#include "Engine/Texts.h"
#include "Tutorial/TutorialSettings.h"

namespace Pelmora {

namespace {

const TutorialFallbacks &fallbacks()
{
    // Read on the first call and kept for the rest of the run.
    static const auto read = readSettingsFile<TutorialFallbacks>(QStringLiteral("TutorialFallbacks.json"));
    return read;
}

QString wordIn(const QList<FTUEWord> &words, const QString &languageId)
{
    const auto found =
        std::find_if(words.begin(), words.end(), [&](const FTUEWord &each) { return each.LanguageId == languageId; });
    return found == words.end() ? QString() : found->word;
}

QList<OnboardingSetupConfig> usableSetups(const QString &json)
{
    // Unreadable JSON becomes an empty config, so it ends in the same empty list as a config
    // without levels. readOnboardingSetup takes that as its sign to use the built-in file.
    auto config = parseJson<FTUETutorialConfig>(json.toUtf8()).value_or(FTUETutorialConfig());
    config.OnboardingSetups.removeIf([](const OnboardingSetupConfig &setup) { return setup.Levels.isEmpty(); });
    return config.OnboardingSetups;
}

} // namespace

std::optional<FTUETutorialReward> OnboardingSetupConfig::GetRewardForLevel(int level) const
{
    for (const FTUETutorialReward &reward : rewards) {
        if (reward.level == level)
            return reward;
    }
    return {};
}

std::optional<FTUEFallBackWords> TutorialFallbacks::find(const QString &languageId) const
{
    for (const FTUEFallBackWords &language : languages) {
        if (language.LanguageId == languageId)
            return language;
    }
    return {};
}

OnboardingSetupConfig readOnboardingSetup(const QString &json, int id)
{
    QList<OnboardingSetupConfig> setups = usableSetups(json);
    if (setups.isEmpty()) {
        DebugUtils::Log(QStringLiteral("[FTUETUTORIAL CONFIG] Error parsing FTUE tutorial config from RemoteConfig."));
        // The file is named after the setting's key:
        // Settings/BuiltIn/ftue_base_game_tutorial_configs.json.
        const QString builtIn =
            QStringLiteral("Settings/BuiltIn/%1.json").arg(QLatin1String(TutorialSettings::FTUETutorialConfigs.key));
        setups = usableSetups(QString::fromUtf8(readAsset(builtIn)));
    }
    DebugUtils::Log(QStringLiteral("Onboarding setups count %1").arg(setups.size()));
    // Searches from the back, so the later of two setups with the same id wins.
    for (auto setup = setups.crbegin(); setup != setups.crend(); ++setup) {
        if (setup->Id == id)
            return *setup;
    }
    // If the built-in file gave nothing either, the result is a setup without levels, for which
    // tutorialAnswer returns an empty word.
    return setups.isEmpty() ? OnboardingSetupConfig() : setups.last();
}

QString tutorialAnswer(const OnboardingSetupConfig &setup, int level, const QString &languageId)
{
    // Must come before Levels is indexed. It also covers an empty setup, where level 0 is already
    // out of range.
    if (level < 0 || level >= setup.Levels.size())
        return {};
    if (const QString word = wordIn(setup.Levels[level].words, languageId); !word.isEmpty())
        return word;
    const auto fallback = fallbacks().find(languageId);
    if (!fallback)
        return {};
    const int last = int(fallback->Words.size()) - 1;
    // The first level takes its own field and not an entry of Words.
    if (level == 0)
        return fallback->firstWord;
    return fallback->Words.value(level % std::max(1, last));
}

QString firstWrongWord(const OnboardingSetupConfig &setup, const QString &languageId)
{
    const QString word = wordIn(setup.fistLevelWords, languageId);
    // The fallback is looked up only when the setup has no word. If that fails too, the empty word
    // is returned.
    const auto fallback = word.isEmpty() ? fallbacks().find(languageId) : std::nullopt;
    return fallback ? fallback->firstWrongWord : word;
}

} // namespace Pelmora
