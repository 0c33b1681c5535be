#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

#include <QObject>

namespace Pelmora {

class DailyWordController;

// Signals of the daily word, in an object that outlives the scene.
class DailyWordEvents : public QObject
{
    Q_OBJECT

public:
    static DailyWordEvents &instance()
    {
        static DailyWordEvents events;
        return events;
    }

signals:
    void OnSceneStarted(Pelmora::DailyWordController *game); // its parts exist, but it has no word yet
    void OnGamePlayable(Pelmora::DailyWordController *game); // an unfinished day was opened
    // A listener with something better to show than the rules shows it and sets `isShown`.
    void OnHelpAsked(Pelmora::DailyWordController *game, bool *isShown);
    void OnStatisticsClosed(Pelmora::DailyWordController *game);
    // Emitted in the same saved change as the win. The points count for the month of the word's day.
    void OnDailyWin(const Engine::DateTime &day, int points);
};

} // namespace Pelmora
