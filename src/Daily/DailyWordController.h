#pragma once

#include "Classic/ClassicController.h"
#include "Engine/DateTime.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

namespace Pelmora {

class DailyFTUE;
class DailyWordStatisticsController;

// The word of a day: one for each word length, the same for all players of a language. Every guess is saved as it is
// made, so that a game that was left goes on where it stood; a finished day is shown with its results.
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
    // A word index counts the days from GameManager::InitialDate(); -1 is today's word, asked for from the menu.
    void StartDailyWord(int difficulty, int attemptsCount, int wordIndex);

    QString LoadedDateString() const; // "yyyyMMdd"
    int CurrentAttempt() const { return CurrentWordRow + 1; }
    int GetLoadedWordIndex() const { return _loadedWordIndex; }
    void ShowStatistics(); // once the player has seen a new level
    void ShowInfoPopup() override;
    void HighlightBackButton();
    void ExitToMenu(); // wherever the player came from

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
    Task<> BeforeResults(bool didWin) override;
    void Leave() override;
    QString ExitDetails() const override;

private:
    void showDay();
    void showReplay(bool didWin);
    Task<> openStatistics();
    Task<> showInterstitialAfter(bool didWin);

    QPointer<DailyWordStatisticsController> m_statistics; // made when first asked for
    QString m_day;
    QString m_flag;
    int _loadedWordIndex = -1;
    bool _calendarEntryPoint = false; // leads back to the calendar
};

// The list of daily words begins anew at its end. Empty when the list is.
QString dailyWordAt(const QStringList &words, int index);

} // namespace Pelmora
