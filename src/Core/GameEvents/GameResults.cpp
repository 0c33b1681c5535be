/*
 * Hands the result of a finished game to the registered features, in the order of ResultListener.
 */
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
    // Each listener has one entry, so registering again replaces it.
    m_listeners[listener] = {owner, std::move(hear)};
}

void GameResults::gameIsOver(const GameResult &result) const
{
    // Lives until the method returns, so it spans all listeners.
    const SaveAsOne together;
    for (const auto &[listener, each] : m_listeners) {
        if (each.owner)
            each.hear(result);
    }
}

} // namespace Pelmora
