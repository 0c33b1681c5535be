#pragma once

#include "Core/Core.h"
#include "Platform/Leaderboards.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/Records/GameMode.h"
#include "SaveData/Records/Reward.h"
#include "Shell/RemoteSetting.h"

#include <span>

// What tells the boards of the modes apart.
namespace Pelmora::Leaderboard {

enum class LeaderboardEventType { DailyWord, Wordrun, Endless, Trellune, Seltrane };

// A mode has a standing board for each language, the event games none; and one more for each of its events.
struct BoardKind
{
    using Handler = Saved::LeaderboardDataHandler;
    using Ids = Live<QStringList>;

    GameMode mode;
    LeaderboardEventType eventType;
    QLatin1String eventName; // in the schedule
    QLatin1String baseId;    // empty: no standing board
    QLatin1String baseEventId;
    const char *name; // texts
    const char *unrankedMessage;
    const char *icon;

    Ids (Handler::*finishedEvents)(const QString &language) const;
    void (Handler::*addFinishedEvent)(const QString &language, const QString &id);

    TextSetting rewards{""};
    Ids (Handler::*finished)(const QString &language) const = nullptr;
    void (Handler::*addFinished)(const QString &language, const QString &id) = nullptr;
    QString (Handler::*previous)(const QString &language) const = nullptr;
    void (Handler::*setPrevious)(const QString &language, const QString &id) = nullptr;

    bool isStanding() const { return !baseId.isEmpty(); }
};

// Boards and events go by the clock of the service; that of the device only serves until the server's runs.
DateTime serverNow();

std::span<const BoardKind> boardKinds(); // in the order in which they load
const BoardKind &boardKind(GameMode mode);
const BoardKind *boardKindOfEvent(const QString &eventName); // null when there is no such mode

} // namespace Pelmora::Leaderboard
