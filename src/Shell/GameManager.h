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

// What the whole game asks for: the languages on offer, the selected one with its word lists, the day, and the way from
// one screen to the next. Everybody below the screens reads it; only the shell changes it.
class GameManager : public QObject, public Service<GameManager>
{
    Q_OBJECT

public:
    explicit GameManager(QObject *parent = nullptr);
    ~GameManager() override;

    bool IsInitialized = false; // start-up is over
    QPointer<LoadingScreen> loadingScreen;
    Pelmora::ColorPalette ColorPalette;

    // --- Languages and word lists ---
    QList<LanguageInfo> languageInfo; // in display order; filled before the save data loads

    QString SelectedLanguageName() const; // empty when none is set, as all that follow
    QString SelectedLanguageId() const;
    QList<int> difficulties() const;
    QString GetCurrentFlag() const; // URL of the picture
    QString GetFlagForLanguage(const QString &languageName) const;
    LanguageInfo GetLanguageInfoByLanguageName(const QString &languageName) const; // an empty one when unknown
    bool IsNewAddedLanguage() const; // Japanese, Korean, Arabic or Russian

    QHash<int, QStringList> DailyWords; // by word length: one word for each day, from InitialDate on
    QHash<int, WordList> Dictionary;    // by word length: the valid guesses
    QStringList EndlessWords;
    QStringList FtueTutorialWords;

    static QString DefaultLanguageName() { return QStringLiteral("English"); }
    static QString DefaultLanguageId() { return QStringLiteral("EN"); }
    QHash<int, WordList> DefaultDictionary() const;
    QStringList DefaultEndlessWords() const;
    static QHash<int, WordList> GetCachedDictionary(const QString &languageName);

    // Makes a language the current one, with all that hangs on it; done when the task ends. An unknown one is refused.
    Task<> SetLanguageCoroutine(QString languageName);

    // What features do each time a language is set, before its word lists load; and how they mend their saves when
    // words have changed in them, which answers with what went wrong.
    QList<std::function<void(const QString &languageName)>> LanguageSteps;
    struct WordRepair
    {
        QString name;
        std::function<QString(const QString &languageName)> repair;
    };
    QList<WordRepair> WordRepairs;

    // --- Days and games ---
    static int AttemptsPerDifficulty(int wordLength); // rows: 6 for lengths 2 to 7, else 0
    static DateTime InitialDate();                    // 1 January 2022, the day of word 0
    static int DayIndex(const DateTime &date);        // whole days since then
    static int ElapsedDays();                         // the same for now, by the device's local time

    int SelectedDifficulty = 0; // of the daily game that is played, as the next
    int SelectedWordIndex = -1; // -1: today's word
    DateTime SelectedCalendarDate;
    int SelectedCalendarDifficulty = 0;
    static inline bool DailyCompleted = false; // whether the last daily game was won, until the calendar showed it

    // --- Ads before a level. The keys are "daily", "endless", "wordrun", "seltrane", "trellune" and "challenge". ---
    QHash<QString, LevelInterstitialLocation> LevelInterstitialLocations;
    QHash<QString, bool> ShouldShowLevelStartInterstitial; // a mode sets its own after a game
    void InitializeInterstitialRules();

    // --- Modes. A mode plugs itself in at start-up, its scene included. ---
    void registerMode(const ModeRecord &mode);
    bool isModeRegistered(const QString &name) const;          // and not switched off from afar
    const QList<ModeRecord> &modes() const { return m_modes; } // in the order of the menu's buttons
    ModeRecord mode(const QString &name) const;                // a registered one
    void EnterMode(const QString &name);
    bool IsSwitching() const { return !m_switches.isEmpty(); } // from one screen to another

    void StartDailyWord(int difficulty, int wordIndex);
    void EnterEndlessMode() { EnterMode(QStringLiteral("Endless")); }
    void EnterWordRunMode() { EnterMode(QStringLiteral("WordRun")); }
    void EnterNormalMode() { EnterMode(QStringLiteral("NormalMode")); }
    void EnterFTUETutorialMode() { EnterMode(QStringLiteral("FTUETutorial")); }
    void LoadPlayerProfileScene() { EnterMode(QStringLiteral("PlayerProfile")); }
    void EnterGameMode(const GameModeLoadConfiguration &configuration); // a side mode that needs no start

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
    void ExitPlayChallenge(bool shouldLoadNewChallenge); // true: on to writing one's own
    void OpenMainMenuOnCalendar(std::function<void()> callback = {});

    // --- For features with scenes of their own ---
    // As EnterMode(), for a scene whose start takes time: the screen is uncovered when `start` has ended.
    void EnterScene(const QString &name, const QColor &transitionColor, std::function<Task<>()> start);
    // Covers the screen, puts the scene in place of all but the first, and calls back. The caller uncovers the screen
    // with TransitionOut(). False when the scene could not be made: the screen is then uncovered again.
    Task<bool> LoadScene(QString name, QColor transitionColor, std::function<void()> afterLoading = {});
    Task<> TransitionOut(QColor transitionColor);
    Task<> UnloadAllNonBootScenes();

signals:
    void languageChanged();

    // Call these to have the popup shown: the features that own them are connected.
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
    QStringList m_switches; // the running one first, then those that wait for it
    GameModeLoadConfiguration m_sideMode;
};

inline QString selectedLanguage() // what is saved for it goes by this name
{
    return GameManager::Instance()->SelectedLanguageName();
}

} // namespace Pelmora
