#pragma once

#include "EventGames/EventGameHandler.h"
#include "SaveData/Records/DailyMission.h"
#include "Seltrane/SeltraneConfig.h"

namespace Pelmora::Seltrane {

class SeltraneManager;

// Runs the events of the letter-board game, which are played with keys instead of lives.
class EventHandler : public EventGameHandler
{
public:
    explicit EventHandler(SeltraneManager &manager);

    std::optional<SeltraneConfig> CurrentConfig; // empty while no event is running

    bool IsConfigValid(int configId) const override;
    QString EventButtonText() const override;
    bool HasRoomFor(const RequiredAchievement &goal, TimeSpan timeLeft) const; // whether there is time for a mission

protected:
    std::optional<QList<PelEventConfig>> ReadConfigs(const QString &configs) override
    {
        return read(configs, allConfigs);
    }
    void TakeConfig(int configId) override;
    int StartingBalance() const override;
    void ForgetProgress(int configId) override;
    void OpenGame() override;

private:
    const SeltraneConfig *find(int configId) const;

    SeltraneManager &m_manager;
    QList<SeltraneConfig> allConfigs;
};

} // namespace Pelmora::Seltrane
