/*
 * Keeps what was seen and won on the leaderboards in one record under one storage key. Finished
 * boards and events are maps from a language to a list of ids, and the permanent boards map a
 * language to a single version. The public methods for these maps name the map by a pointer to
 * member and leave the work to private helpers: ids() and add() for the lists, previous() and
 * setPrevious() for the versions. Ranks and event configurations are plain lists without a
 * language.
 */
#pragma once

#include "SaveData/Base/BaseDataHandler.h"
#include "SaveData/Records/LeaderboardEventConfig.h"

// In its own namespace because the leaderboards' queue of scores has the same name.
namespace Pelmora::Saved {

// The id lists are held by shared pointers, so a copied map still shares its lists. add() creates
// the entry of a language with its first id, and GetCompletedTournamentCountByRank() takes such an
// entry in the event maps as proof of having competed.
struct LeaderboardsData
{
    using IdByLanguage = OrderedMap<QString, QString>;
    using IdsByLanguage = OrderedMap<QString, std::shared_ptr<QStringList>>;

    bool ftueCompleted = false;
    DateTime lastestPanelOpenTime;
    IdByLanguage previousDaily; // the newest version seen; "NA" if none was published
    IdByLanguage previousEndless;
    IdByLanguage previousWordRun;
    IdsByLanguage finishedDailies; // boards whose results were shown
    IdsByLanguage finishedEndless;
    IdsByLanguage finishedWordRun;
    // Events have lists apart from the permanent boards above, so an id finished in one map is not
    // finished in the other.
    IdsByLanguage finishedDailyEvents;
    IdsByLanguage finishedEndlessEvents;
    IdsByLanguage finishedWordrunEvents;
    IdsByLanguage finishedTrelluneEvents;
    IdsByLanguage finishedSeltraneEvents;
    QList<int> finishedTournamentRanks; // 1 = first place
    QList<Leaderboard::LeaderboardEventConfig> activeLeaderboardEventConfigs;
    QList<Leaderboard::LeaderboardEventConfig> playedLeaderboardEventConfigs; // only those not announced by then
    FIELDS(ftueCompleted, lastestPanelOpenTime, previousDaily, previousEndless, previousWordRun, finishedDailies,
           finishedEndless, finishedWordRun, finishedDailyEvents, finishedEndlessEvents, finishedWordrunEvents,
           finishedTrelluneEvents, finishedSeltraneEvents, finishedTournamentRanks, activeLeaderboardEventConfigs,
           playedLeaderboardEventConfigs)
};

// What the player has seen and won on the leaderboards. Adding an id twice does nothing.
class LeaderboardDataHandler : public SingleRecordHandler<LeaderboardsData>
{
    using Data = LeaderboardsData;
    using Ids = Live<QStringList>;
    using Text = const QString &;

public:
    explicit LeaderboardDataHandler(const DataSource &source)
        : SingleRecordHandler(QStringLiteral("leaderboards_data"), source)
    {}

    DateTime LatestPanelOpenTime() const { return read()->lastestPanelOpenTime; }
    void SetLatestPanelOpenTime(const DateTime &time) { edit()->lastestPanelOpenTime = time; }
    bool GetCompletedFTUE() const { return read()->ftueCompleted; }
    void SetCompletedFTUE(bool value) { edit()->ftueCompleted = value; }

    // Finished boards and events, by language
    Ids GetDailyFinishedLeaderboardsByLanguage(Text language) const { return ids(&Data::finishedDailies, language); }
    // A getter must name the same map as its Add method below. The maps share one type, so the
    // compiler accepts a mix-up, and finished ids would then be looked up in the wrong list.
    Ids GetEndlessFinishedLeaderboardsByLanguage(Text language) const { return ids(&Data::finishedEndless, language); }
    Ids GetWordRunFinishedLeaderboardsByLanguage(Text language) const { return ids(&Data::finishedWordRun, language); }
    Ids GetDailyFinishedLeaderboardEventsByLanguage(Text language) const
    {
        return ids(&Data::finishedDailyEvents, language);
    }
    Ids GetEndlessFinishedLeaderboardEventsByLanguage(Text language) const
    {
        return ids(&Data::finishedEndlessEvents, language);
    }
    Ids GetWordrunFinishedLeaderboardEventsByLanguage(Text language) const
    {
        return ids(&Data::finishedWordrunEvents, language);
    }
    Ids GetTrelluneFinishedLeaderboardEventsByLanguage(Text language) const
    {
        return ids(&Data::finishedTrelluneEvents, language);
    }
    Ids GetSeltraneFinishedLeaderboardEventsByLanguage(Text language) const
    {
        return ids(&Data::finishedSeltraneEvents, language);
    }
    // These go through add(), which calls SaveData() itself and does so only if the id is new for
    // that language.
    void AddFinishedDailyLeaderboard(Text language, Text id) { add(&Data::finishedDailies, language, id); }
    void AddFinishedEndlessLeaderboard(Text language, Text id) { add(&Data::finishedEndless, language, id); }
    void AddFinishedWordRunLeaderboard(Text language, Text id) { add(&Data::finishedWordRun, language, id); }
    void AddFinishedDailyLeaderboardEvent(Text language, Text id) { add(&Data::finishedDailyEvents, language, id); }
    void AddFinishedEndlessLeaderboardEvent(Text language, Text id) { add(&Data::finishedEndlessEvents, language, id); }
    void AddFinishedWordrunLeaderboardEvent(Text language, Text id) { add(&Data::finishedWordrunEvents, language, id); }
    void AddFinishedTrelluneLeaderboardEvent(Text language, Text id)
    {
        add(&Data::finishedTrelluneEvents, language, id);
    }
    void AddFinishedSeltraneLeaderboardEvent(Text language, Text id)
    {
        add(&Data::finishedSeltraneEvents, language, id);
    }

    // The newest version of each permanent board, by language
    QString GetPreviousDailyLeaderboard(Text language) const { return previous(&Data::previousDaily, language); }
    QString GetPreviousEndlessLeaderboard(Text language) const { return previous(&Data::previousEndless, language); }
    QString GetPreviousWordRunLeaderboard(Text language) const { return previous(&Data::previousWordRun, language); }
    // Setting the version that is already stored doesn't save again. A different one replaces it,
    // as a language keeps one version for each board.
    void SetPreviousDailyLeaderboard(Text language, Text id) { setPrevious(&Data::previousDaily, language, id); }
    void SetPreviousEndlessLeaderboard(Text language, Text id) { setPrevious(&Data::previousEndless, language, id); }
    void SetPreviousWordRunLeaderboard(Text language, Text id) { setPrevious(&Data::previousWordRun, language, id); }

    // Appends without a check for duplicates, because each tournament counts: two first places are
    // stored as 1 and 1.
    void SavePlayerRank(int playerRank) { edit()->finishedTournamentRanks.append(playerRank); }
    // Gives 0 until some language has a word run version or a finished event, even if ranks were
    // saved.
    int GetCompletedTournamentCountByRank(int rank) const; // tournaments finished at this rank or better

    Live<QList<Leaderboard::LeaderboardEventConfig>> GetSavedActiveLeaderboardEventConfigs() const
    {
        return live(&Data::activeLeaderboardEventConfigs);
    }
    // Adds a single configuration. Calling it twice with the same one stores two entries.
    void SaveActiveLeaderboardEventConfigs(const Leaderboard::LeaderboardEventConfig &leaderboardEventConfig)
    {
        edit()->activeLeaderboardEventConfigs.append(leaderboardEventConfig);
    }
    Live<QList<Leaderboard::LeaderboardEventConfig>> GetPlayedLeaderboardEventConfigs() const
    {
        return live(&Data::playedLeaderboardEventConfigs);
    }
    // The two lists are independent: saving a configuration as played doesn't take it out of the
    // active ones.
    void SavePlayedLeaderboardEventConfig(const Leaderboard::LeaderboardEventConfig &config)
    {
        edit()->playedLeaderboardEventConfigs.append(config);
    }

private:
    // Looks up with value(), which adds nothing to the map; an entry made by mere reading would
    // count as a finished event in GetCompletedTournamentCountByRank(). A language without an
    // entry gives a null list pointer.
    Ids ids(Data::IdsByLanguage Data::*list, Text language) const { return ((*read()).*list).value(language); }
    void add(Data::IdsByLanguage Data::*list, Text language, Text id);
    // A language without an entry gets the fallback text, so the caller can't tell it from a
    // stored version with that same text.
    QString previous(Data::IdByLanguage Data::*list, Text language) const
    {
        return ((*read()).*list).value(language, QStringLiteral(""));
    }
    void setPrevious(Data::IdByLanguage Data::*list, Text language, Text id);
};

} // namespace Pelmora::Saved
