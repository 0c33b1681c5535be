#pragma once

#include "Classic/ClassicController.h"
#include "Engine/DateTime.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

class DailyFTUE;
class DailyWordStatisticsController;

// The word of a day: one for each word length, the same for all players of a language. Every guess is saved at once, so
// that the player can leave and continue later. A finished day opens with its results.
class DailyWordController : public ClassicController
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit DailyWordController(QQuickItem *parent = nullptr);

    DateTime SelectedDate;
    int GameDifficulty = 0;         // letters of the word
    DailyFTUE *dailyFTUE = nullptr; // only in the very first game

    Task<> Open() override;
    // `wordIndex` counts the days from GameManager::InitialDate(); -1 is today's word, opened from the menu. Games with
    // an index lead back to the calendar.
    void StartDailyWord(int difficulty, int attemptsCount, int wordIndex);

    QString LoadedDateString() const; // "yyyyMMdd"
    int CurrentAttempt() const { return CurrentWordRow + 1; }
    int GetLoadedWordIndex() const { return _loadedWordIndex; }
    void ShowStatistics(); // after a new player level, if there is one
    void ShowInfoPopup() override;
    void HighlightBackButton();

    void HandleValidWord(const CheckWordResult &result) override;
    int GetEndGamePurchasesCount() override;
    int GetCurrentStreak() override;
    void AddAdditionalRows(int amount) override;
    void SaveAttempt(bool didWin, bool lastAttempt) override;
    void RevealedRandomLetterCallback(int indexToReveal) override;
    QList<int> GetRevealedIndexes() override;
    QStringList GetRevealedKeyboardLabels() override;

    QString ResultTitle() const override { return m_day; }
    QString ResultPicture() const override { return m_flag; }
    void ShareResult() override;

signals:
    void OnGuessHandled(const Pelmora::CheckWordResult &result); // for the guidance of the first game
    void OnGameOver();

protected:
    void created() override;
    QString LevelName() const override { return LoadedDateString(); }
    void SaveRevealedKeys(const QStringList &labels) override;
    void CountGame(GameResult result) override;
    bool CountsForAds() const override;
    Task<> BeforeResults(bool didWin) override;
    void Leave() override;
    QString ExitDetails() const override;

private:
    void showDay();
    void showReplay(bool didWin);
    Task<> openStatistics();
    Task<> showInterstitialAfter(bool didWin);

    QPointer<DailyWordStatisticsController> m_statistics; // created on first use
    QString m_day;
    QString m_flag;
    int _loadedWordIndex = -1;
    bool _calendarEntryPoint = false; // the way back leads to the calendar
};

// The list of daily words starts over at its end. Returns an empty string if the list is empty.
QString dailyWordAt(const QStringList &words, int index);

} // namespace Pelmora
