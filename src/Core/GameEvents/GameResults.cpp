#include "Core/GameEvents/GameResults.h"

#include "Engine/Saves.h"

namespace Pelmora {

GameResults &GameResults::instance()
{
    static GameResults results;
    return results;
}

void GameResults::listen(ResultListener listener, QObject *owner, Hear hear)
{
    m_listeners[listener] = {owner, std::move(hear)};
}

void GameResults::gameIsOver(const GameResult &result) const
{
    tell(result, ResultListener::SeasonPass, ResultListener::Missions);
}

void GameResults::resultsOpen(const GameResult &result) const
{
    tell(result, ResultListener::PlayerLevel, ResultListener::PlayerLevel);
}

void GameResults::tell(const GameResult &result, ResultListener first, ResultListener last) const
{
    const SaveAsOne together;
    for (auto each = m_listeners.lower_bound(first); each != m_listeners.upper_bound(last); ++each) {
        if (each->second.owner)
            each->second.hear(result);
    }
}

} // namespace Pelmora
