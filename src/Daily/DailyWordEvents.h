#pragma once

#include "Core/Core.h"
#include "Engine/DateTime.h"

#include <QObject>

namespace Pelmora {

class DailyWordController;

// What the daily word tells; it outlives the scene.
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
    void OnSceneStarted(Pelmora::DailyWordController *game); // its parts are there, no word yet
    void OnGamePlayable(Pelmora::DailyWordController *game); // a day that is not finished was opened
    // Who has something better to tell than the rules of the game shows it and says so.
    void OnHelpAsked(Pelmora::DailyWordController *game, bool *isShown);
    void OnStatisticsClosed(Pelmora::DailyWordController *game);
    void OnDailyWin(const Engine::DateTime &day,
                    int points); // of the word; for its month. Within the change of the win
};

} // namespace Pelmora
