#pragma once

#include "Core/LanguageInfo.h"
#include "Core/Transitions/LoadingScreen.h"
#include "Core/WordList.h"
#include "Core/Words/ColorPalette.h"
#include "Engine/DateTime.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Shell/GameModeLoadConfiguration.h"
#include "Shell/ModeRecord.h"
#include "Shell/ShellSources.h"

#include <QHash>
#include <QObject>
#include <QPointer>
#include <QStringList>

namespace Pelmora {

enum class LevelInterstitialLocation { Start, End, Both };

// Central state of the game: the available languages, the selected one with its word lists, the current day, and
// switching between screens. Everything may read it, but only the shell changes it.
class GameManager : public QObject, public Service<GameManager>
{
    Q_OBJECT

public:
    explicit GameManager(QObject *parent = nullptr);
    ~GameManager() override;

    bool IsInitialized = false; // true after start-up
    QPointer<LoadingScreen> loadingScreen;
    Pelmora::ColorPalette ColorPalette;

    // --- Languages and word lists ---
    QList<LanguageInfo> languageInfo; // in display order; filled before the saves are loaded

    QString SelectedLanguageName() const; // like all of the following, empty if no language is selected
    QString SelectedLanguageId() const;
    QList<int> difficulties() const;
    QString GetCurrentFlag() const; // URL of the flag's picture
    QString GetFlagForLanguage(const QString &languageName) const;
    LanguageInfo GetLanguageInfoByLanguageName(const QString &languageName) const; // an empty LanguageInfo if unknown
    bool IsNewAddedLanguage() const; // Japanese, Korean, Arabic or Russian

    QHash<int, QStringList> DailyWords; // by word length: one word per day, starting at InitialDate()
    QHash<int, WordList> Dictionary;    // by word length: all valid guesses
    QStringList EndlessWords;
    QStringList FtueTutorialWords;

    static QString DefaultLanguageName() { return QStringLiteral("English"); }
    static QString DefaultLanguageId() { return QStringLiteral("EN"); }
    QHash<int, WordList> DefaultDictionary() const;
    QStringList DefaultEndlessWords() const;
    static QHash<int, WordList> GetCachedDictionary(const QString &languageName);

    // Selects a language and loads everything that depends on it; finished when the task ends. Unknown languages are
    // rejected.
    Task<> SetLanguageCoroutine(QString languageName);

    // LanguageSteps run each time a language is set, before its word lists are loaded. Word repairs fix saves after
    // words in them have changed, and return an error text if that failed.
    QList<std::function<void(const QString &languageName)>> LanguageSteps;
    struct WordRepair
    {
        QString name;
        std::function<QString(const QString &languageName)> repair;
    };
    QList<WordRepair> WordRepairs;

    // --- Days and games ---
    static int AttemptsPerDifficulty(int wordLength); // number of rows: 6 for lengths 2 to 7, otherwise 0
    static DateTime InitialDate();                    // 1 January 2022, the day of word 0
    static int DayIndex(const DateTime &date);        // days since InitialDate()
    static int ElapsedDays();                         // the same for today, in the device's local time

    int SelectedDifficulty = 0; // of the current daily game, like the next one
    int SelectedWordIndex = -1; // -1 means today's word
    DateTime SelectedCalendarDate;
    int SelectedCalendarDifficulty = 0;
    // Whether the last daily game was won; reset when the calendar has shown it.
    static inline bool DailyCompleted = false;

    // --- Ads before a level. The keys are "daily", "endless", "wordrun", "seltrane", "trellune" and "challenge" ---
    QHash<QString, LevelInterstitialLocation> LevelInterstitialLocations;
    QHash<QString, bool> ShouldShowLevelStartInterstitial; // set by the modes after a game
    void InitializeInterstitialRules();

    // --- Modes. Each mode registers itself at start-up, including its scene ---
    void registerMode(const ModeRecord &mode);
    bool isModeRegistered(const QString &name) const;          // and not disabled by remote settings
    const QList<ModeRecord> &modes() const { return m_modes; } // in the order of the menu's buttons
    ModeRecord mode(const QString &name) const;                // if it isn't registered, only its names are set
    void EnterMode(const QString &name);
    bool IsSwitching() const { return !m_switches.isEmpty(); } // whether a switch between screens is in progress

    void StartDailyWord(int difficulty, int wordIndex);
    void EnterEndlessMode() { EnterMode(QStringLiteral("Endless")); }
    void EnterWordRunMode() { EnterMode(QStringLiteral("WordRun")); }
    void EnterNormalMode() { EnterMode(QStringLiteral("NormalMode")); }
    void EnterFTUETutorialMode() { EnterMode(QStringLiteral("FTUETutorial")); }
    void LoadPlayerProfileScene() { EnterMode(QStringLiteral("PlayerProfile")); }
    void EnterGameMode(const GameModeLoadConfiguration &configuration); // for side modes without a start function

    // --- Back to the main menu ---
    void LoadMainMenuScene();
    void ExitDailyWord(bool goToCalendar, const DateTime &loadedDate);
    void ExitEndlessMode() { leaveMode(); }
    void ExitWordRunMode(std::function<void()> onMainMenuLoadComplete = {})
    {
        leaveMode(std::move(onMainMenuLoadComplete));
    }
    void ExitNormalMode() { leaveMode(); }
    void ExitFTUETutorialMode(int level = 0, int addedAttempts = 0);
    void ExitGameMode();
    void ExitChallenge() { leaveMode(); }
    void ExitPlayChallenge(bool shouldLoadNewChallenge); // true: continue with writing a challenge
    void OpenMainMenuOnCalendar(std::function<void()> callback = {});

    // --- For features with their own scenes ---
    // Like EnterMode(), for scenes that need time to start: the screen stays covered until `start` has finished.
    void EnterScene(const QString &name, const QColor &transitionColor, std::function<Task<>()> start);
    // Covers the screen, replaces all scenes except the first with this one, and calls `afterLoading`. The caller must
    // then uncover the screen with TransitionOut(). Returns false if the scene can't be created; the screen is already
    // uncovered in that case.
    Task<bool> LoadScene(QString name, QColor transitionColor, std::function<void()> afterLoading = {});
    Task<> TransitionOut(QColor transitionColor);
    Task<> UnloadAllNonBootScenes();

signals:
    void languageChanged();

    // These emit signals; the features that own the popups show them.
    void ShowNoConnectionPopup();
    void ShowErrorPopup();
    void OpenLeaveApplicationPopup();

private:
    QColor colorOr(const QColor &color) const;
    void switchTo(const QString &target, Task<> sequence);
    Task<> inTurn(QString target, Task<> sequence);
    const ModeRecord *findMode(const QString &name) const;
    Task<> enter(ModeRecord mode);
    Task<> enterScene(QString name, QColor transitionColor, std::function<Task<>()> start);
    Task<> startMode(ModeRecord mode);
    Task<> openMainMenu(MainMenuVisit visit, QColor color, std::function<void()> opened, std::function<void()> shown);
    void leaveMode(std::function<void()> shown = {});
    MainMenuVisit returnFromGame() const;
    Task<> showLevelStartInterstitial(QString key, QString placement);
    void repairSaves(const QString &languageName);

    QString m_selectedLanguage;
    QList<ModeRecord> m_modes;
    QStringList m_switches; // the current switch first, then the waiting ones
    GameModeLoadConfiguration m_sideMode;
};

inline QString selectedLanguage() // part of the keys of everything saved per language
{
    return GameManager::Instance()->SelectedLanguageName();
}

} // namespace Pelmora
