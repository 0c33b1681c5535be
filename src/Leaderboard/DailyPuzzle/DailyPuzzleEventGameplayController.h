#pragma once

#include "Engine/Service.h"
#include "Engine/SettingsFile.h"
#include "Engine/View.h"
#include "Leaderboard/DailyPuzzle/DailyPuzzleScore.h"

#include <QtQml/qqmlregistration.h>

namespace Pelmora {
class DailyWordController;
}

namespace Pelmora::Leaderboard::DailyPuzzleEvent {

// assets/Settings/DailyPuzzleEvent.json
struct DailyPuzzleEventSettings
{
    int pointsDisplay = 1; // what a tile shows: 0 for the multiplier of its row, otherwise its points
    FIELDS(pointsDisplay)
};

// Scores the daily word while its event is running, and shows the clock above the board. Exists only during such a
// game. Template "Leaderboard/DailyPuzzleClock".
class DailyPuzzleEventGameplayController : public View, public Service<DailyPuzzleEventGameplayController>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString time READ time NOTIFY changed)
    Q_PROPERTY(int points READ GetTimeBonus NOTIFY changed)
    Q_PROPERTY(bool over MEMBER m_isOver NOTIFY changed)

public:
    using View::View;

    static void StartIn(DailyWordController *game); // does nothing without a running event
    static void ShowDailyPuzzleInfoPopup();

    int GetAttemptBonus() const;
    int GetTimeBonus() const;
    int GetDiscoveryBonus() const { return m_discovery.total(); }
    int GetTotalBonus() const { return GetAttemptBonus() + GetTimeBonus() + GetDiscoveryBonus(); }

signals:
    void changed();
    void pointsLost(int points);

private:
    void Initialize(DailyWordController *game, const DailyPuzzleEventPointsConfig &config);
    void TryScoreDiscovery(const QString &guess, const QString &answer, const CheckWordResult &result);
    void UpdateTimer();
    bool nextBand(); // when it is due
    QString time() const;

    DailyWordController *m_game = nullptr; // owns this object
    const DailyPuzzleEventSettings m_settings =
        readSettingsFile<DailyPuzzleEventSettings>(QStringLiteral("DailyPuzzleEvent.json"));
    DailyPuzzleEventPointsConfig m_config;
    LetterDiscovery m_discovery;
    int m_timeCount = 0; // seconds played
    int m_band = 0;
    bool m_isOver = false;
};

} // namespace Pelmora::Leaderboard::DailyPuzzleEvent
