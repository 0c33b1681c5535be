#pragma once

#include "Core/Core.h"
#include "Platform/Leaderboards.h"
#include "SaveData/LeaderboardDataHandler.h"
#include "SaveData/Records/GameMode.h"
#include "SaveData/Records/Reward.h"
#include "Shell/RemoteSetting.h"

#include <span>

// The differences between the boards of the game modes.
namespace Pelmora::Leaderboard {

enum class LeaderboardEventType { DailyWord, Wordrun, Endless, Trellune, Seltrane };

// Classic modes have a standing board for each language, event games have none. Each event of a mode adds a board.
struct BoardKind
{
    using Handler = Saved::LeaderboardDataHandler;
    using Ids = Live<QStringList>;

    GameMode mode;
    LeaderboardEventType eventType;
    QLatin1String eventName; // in the event schedule
    QLatin1String baseId;    // empty if there is no standing board
    QLatin1String baseEventId;
    const char *name; // text keys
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

// The server's time, which boards and events use. Until it is known, the device's.
DateTime serverNow();

std::span<const BoardKind> boardKinds(); // in the order in which they are loaded
const BoardKind &boardKind(GameMode mode);
const BoardKind *boardKindOfEvent(const QString &eventName); // null if there is no such mode

} // namespace Pelmora::Leaderboard
