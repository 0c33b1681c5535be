#pragma once

#include "Classic/Results/BoardStanding.h"
#include "Classic/Results/EndGameWidget.h"

namespace Pelmora {

// The points of the game and, once the leaderboard has answered, the player's place on it. Template
// "Classic/LeaderboardWidget".
class LeaderboardWidget : public EndGameWidget
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString points MEMBER points NOTIFY filled)
    Q_PROPERTY(QString rank MEMBER rank NOTIFY filled)
    Q_PROPERTY(Movement movement MEMBER movement NOTIFY filled)
    Q_PROPERTY(bool wordRunTrophy MEMBER wordRunTrophy NOTIFY filled)

public:
    enum Movement { Loading, Up, Down, Equal, Unknown }; // Unknown: no answer, or no place for this player
    Q_ENUM(Movement)

    using EndGameWidget::EndGameWidget;

    static QString GainedPoints(int points); // "+12 points"

    bool ShouldInstantiate() override;
    Task<> UpdateWidgetUi(bool animated) override;
    void HandleWidgetClicked() override;

signals:
    void filled();

private:
    void showPoints(const BoardStanding &standing);
    QString record(const BoardStanding &standing) const; // of the word run
    void showPlace(const BoardStanding &standing);
    Task<> waitForPlace();

    QString points;
    QString rank;
    Movement movement = Loading;
    bool wordRunTrophy = false;
};

} // namespace Pelmora
