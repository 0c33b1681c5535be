#pragma once

#include "EventGames/EventGameHandler.h"
#include "Seltrane/SeltraneConfig.h"

namespace Pelmora::Seltrane {

class SeltraneManager;

// Plays the events of the letter-board game: keys in place of lives.
class EventHandler : public EventGameHandler
{
public:
    explicit EventHandler(SeltraneManager &manager);

    void Start(); // reads and registers the events

    const SeltraneConfig *CurrentConfig = nullptr; // null while no event runs

    bool IsConfigValid(int configId) const override;

protected:
    void TakeConfig(int configId) override;
    int StartingBalance() const override { return CurrentConfig->initialBalance; }
    void ForgetProgress(int configId) override;
    void OpenGame() override;

private:
    const SeltraneConfig *find(int configId) const;

    SeltraneManager &m_manager;
    QList<SeltraneConfig> allConfigs; // stays as it was read: the current one lies in it
};

} // namespace Pelmora::Seltrane
