#pragma once

#include "Core/Core.h"

#include <QObject>

#include <optional>

namespace Pelmora {

class BattlePassManager;
class EndGameScreen;
struct GameResult;

// Counts won games for the season pass, and shows the points on their results.
class SeasonResults : public QObject
{
    Q_OBJECT

public:
    explicit SeasonResults(BattlePassManager &pass);

private:
    void count(const GameResult &result);
    void show(EndGameScreen *screen, bool didWin);

    BattlePassManager &m_pass;
    std::optional<int> m_gained; // until it is shown
};

} // namespace Pelmora
