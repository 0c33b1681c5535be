/*
 * Changes and evaluates the leaderboard record. Both writers take a pointer to the member map to
 * change, and return before SaveData() when the value is already there. The count by rank reads
 * maps that they fill, where the mere presence of a language is proof of having competed.
 */
#include "SaveData/LeaderboardDataHandler.h"

#include <algorithm>

namespace Pelmora::Saved {

void LeaderboardDataHandler::add(Data::IdsByLanguage Data::*list, const QString &language, const QString &id)
{
    // A reference, so that the new list lands in the map itself; a language without an entry
    // starts as a null pointer.
    std::shared_ptr<QStringList> &ids = ((*ensure()).*list)[language];
    if (!ids)
        ids = std::make_shared<QStringList>();
    if (ids->contains(id))
        return;
    ids->append(id);
    SaveData();
}

void LeaderboardDataHandler::setPrevious(Data::IdByLanguage Data::*list, const QString &language, const QString &id)
{
    Data::IdByLanguage &versions = (*ensure()).*list;
    if (versions.contains(language) && versions.value(language) == id)
        return;
    versions.insert(language, id);
    SaveData();
}

static bool hasFinishedEvent(const LeaderboardsData &data, const QString &language)
{
    const auto lists = {&data.finishedDailyEvents, &data.finishedEndlessEvents, &data.finishedWordrunEvents,
                        &data.finishedTrelluneEvents, &data.finishedSeltraneEvents};
    return std::any_of(lists.begin(), lists.end(), [&](const auto *list) { return list->contains(language); });
}

int LeaderboardDataHandler::GetCompletedTournamentCountByRank(int rank) const
{
    const auto data = read();
    const QStringList languages = languageNames();
    const bool hasCompeted = std::any_of(languages.begin(), languages.end(), [&](const QString &name) {
        return data->previousWordRun.contains(name) || hasFinishedEvent(*data, name);
    });
    // Ranks are stored without a language, so one language with an entry is enough to count them
    // all. Ranks 1, 3 and 5 give 2 for rank 3.
    const QList<int> &ranks = data->finishedTournamentRanks;
    return hasCompeted ? int(std::count_if(ranks.begin(), ranks.end(), [&](int reached) { return reached <= rank; }))
                       : 0;
}

} // namespace Pelmora::Saved
