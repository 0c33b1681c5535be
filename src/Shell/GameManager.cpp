/*
 * Holds the selected language with its word lists, and the rules for days, rows and ads.
 * SetLanguageCoroutine() is the centre: it stores the choice, runs the registered steps, loads the
 * lists, repairs the saves and only then announces the change. The day functions count from
 * InitialDate(), which gives the index into the daily words.
 */
#include "Shell/GameManager.h"

#include "Core/Popups/AndroidNativeInput.h"
#include "Core/Text/DebugUtils.h"
#include "Core/Words/Languages.h"
#include "Engine/Device.h"
#include "Engine/Json.h"
#include "Engine/Texts.h"
#include "Shell/InFront.h"
#include "Shell/RemoteConfigManager.h"
#include "Shell/WordFiles.h"
#include "Shell/WorldWatch.h"

#include <QElapsedTimer>

#include <cmath>

namespace Pelmora {

GameManager::GameManager(QObject *parent) : QObject(parent), languageInfo(loadLanguages())
{
    InitializeInterstitialRules();
    // The back button is ignored while screens are being switched or something lies in front.
    AndroidNativeInput::BackButtonPressed.IsDeaf = [this] { return !m_switches.isEmpty() || IsSomethingInFront(); };
}

GameManager::~GameManager()
{
    stopTasks(this); // before the members that they use are destroyed
    // The function captured this object, so it must not outlive it.
    AndroidNativeInput::BackButtonPressed.IsDeaf = {};
}

LanguageInfo GameManager::GetLanguageInfoByLanguageName(const QString &languageName) const
{
    const auto found = std::find_if(languageInfo.begin(), languageInfo.end(),
                                    [&](const LanguageInfo &each) { return each.languageName == languageName; });
    if (found != languageInfo.end())
        return *found;
    // The difficulties are cleared explicitly, so that difficulties() returns an empty list for an
    // unknown language, and also before one is selected.
    LanguageInfo none;
    none.difficulties.clear();
    return none;
}

QString GameManager::SelectedLanguageName() const
{
    return m_selectedLanguage;
}

QString GameManager::SelectedLanguageId() const
{
    return GetLanguageInfoByLanguageName(m_selectedLanguage).languageId;
}

QList<int> GameManager::difficulties() const
{
    return GetLanguageInfoByLanguageName(m_selectedLanguage).difficulties;
}

QString GameManager::GetCurrentFlag() const
{
    return GetFlagForLanguage(m_selectedLanguage);
}

QString GameManager::GetFlagForLanguage(const QString &languageName) const
{
    return assetUrl(QStringLiteral("Icons/") + GetLanguageInfoByLanguageName(languageName).languageIcon);
}

bool GameManager::IsNewAddedLanguage() const
{
    return QStringList{"JA", "KO", "AR", "RU"}.contains(SelectedLanguageId());
}

QHash<int, WordList> GameManager::DefaultDictionary() const
{
    // The default language's words are already in memory if it is selected. Otherwise, also when
    // no language is selected, they are loaded anew on each call.
    return m_selectedLanguage == DefaultLanguageName() ? Dictionary : GetCachedDictionary(DefaultLanguageName());
}

QStringList GameManager::DefaultEndlessWords() const
{
    return m_selectedLanguage == DefaultLanguageName() ? EndlessWords : loadNewestWords(DefaultLanguageName()).endless;
}

QHash<int, WordList> GameManager::GetCachedDictionary(const QString &languageName)
{
    return loadNewestWords(languageName).guesses;
}

Task<> GameManager::SetLanguageCoroutine(QString languageName)
{
    const LanguageInfo language = GetLanguageInfoByLanguageName(languageName);
    if (language.languageName.isEmpty()) {
        DebugUtils::LogError(QStringLiteral("There is no language \"%1\"").arg(languageName));
        co_return;
    }
    // Set before the steps and repairs run, because selectedLanguage() is part of the keys of what
    // is saved per language.
    m_selectedLanguage = languageName;
    shellSources().saveLanguage(languageName);
    Texts::instance().setLanguage(language.languageId);
    // During these steps, the word lists are still those of the previous language.
    for (const auto &step : std::as_const(LanguageSteps))
        step(languageName);

    const LanguageWords words = loadNewestWords(languageName);
    DailyWords = words.daily;
    Dictionary = words.guesses;
    EndlessWords = words.endless;
    FtueTutorialWords = words.tutorial;
    // Needs the new lists, and must precede the signals, so that listeners find repaired saves.
    repairSaves(languageName);
    emit languageChanged();
    tellChange(Change::Language);

    // Newer lists are used from the next time on: words must not change during a game, and the player must not wait for
    // a slow connection.
    startTask(this, refreshWords(language));
}

// Runs the repairs one after the other. A returned error text and a caught exception both end in
// the same log entry, and the next repair still gets its turn.
void GameManager::repairSaves(const QString &languageName)
{
    QElapsedTimer timer;
    timer.start();
    for (const WordRepair &each : std::as_const(WordRepairs)) {
        QString error;
        try {
            error = each.repair(languageName);
        } catch (const std::exception &exception) { // a broken save must not prevent the game from starting
            error = QString::fromUtf8(exception.what());
            DebugUtils::LogException(exception);
        }
        if (!error.isEmpty())
            DebugUtils::LogError(QStringLiteral("Handle Changed Words in %1 for %2 encountered an error. Error: %3")
                                     .arg(each.name, languageName, error));
    }
    DebugUtils::Log(QStringLiteral("Handling changed words took %1ms in total").arg(timer.elapsed()));
}

int GameManager::AttemptsPerDifficulty(int wordLength)
{
    // A word of 5 letters gets 6 rows. One of 8 gets 0, which makes ChallengeManager reject it as
    // unplayable.
    return wordLength >= 2 && wordLength <= 7 ? 6 : 0;
}

DateTime GameManager::InitialDate()
{
    return DateTime(2022, 1, 1);
}

int GameManager::DayIndex(const DateTime &date)
{
    // Rounds down instead of towards zero, so that days before the first one stay distinct: 31
    // December 2021 at 18:00 is -0.25 days away and gives -1, not 0. 2 January 2022 at noon is 1.5
    // and gives 1.
    return int(std::floor((date - InitialDate()).totalDays()));
}

int GameManager::ElapsedDays()
{
    return DayIndex(localNow());
}

void GameManager::InitializeInterstitialRules()
{
    using Locations = OrderedMap<QString, LevelInterstitialLocation>;
    const auto read = [](const QString &json) { return parseJson<Locations>(json.toUtf8()); };
    auto locations = read(RemoteConfigManager::LevelInterstitialLocation());
    if (!locations) {
        DebugUtils::LogError(QStringLiteral("The remote setting level_interstitial_location cannot be read"));
        // An unreadable remote setting is replaced as a whole by the built-in one.
        locations = read(QString::fromLatin1(RemoteConfigManager::LevelInterstitialLocation.builtIn));
    }
    // Only the locations are cleared, so keys that the setting no longer contains disappear. The
    // flags in ShouldShowLevelStartInterstitial survive a repeated call, and only new keys start
    // with true.
    LevelInterstitialLocations.clear();
    for (const auto &[key, location] : *locations) {
        LevelInterstitialLocations.insert(key, location);
        if (!ShouldShowLevelStartInterstitial.contains(key)) // otherwise an ad could be shown twice
            ShouldShowLevelStartInterstitial.insert(key, true);
    }
}

} // namespace Pelmora
