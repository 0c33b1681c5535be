#pragma once

#include "EventGames/EventGameHandler.h"
#include "SaveData/Records/DailyMission.h"
#include "Seltrane/SeltraneConfig.h"

namespace Pelmora::Seltrane {

class SeltraneManager;

// Plays the events of the letter-board game: keys in place of lives.
class EventHandler : public EventGameHandler
{
public:
    explicit EventHandler(SeltraneManager &manager);

    std::optional<SeltraneConfig> CurrentConfig; // none while no event runs

    bool IsConfigValid(int configId) const override;
    QString EventButtonText() const override;
    bool HasRoomFor(const RequiredAchievement &goal, TimeSpan timeLeft) const; // of a mission

protected:
    std::optional<QList<PelEventConfig>> ReadConfigs(const QString &configs) override
    {
        return read(configs, allConfigs);
    }
    void TakeConfig(int configId) override;
    int StartingBalance() const override { return CurrentConfig->initialBalance; }
    void ForgetProgress(int configId) override;
    void OpenGame() override;

private:
    const SeltraneConfig *find(int configId) const;

    SeltraneManager &m_manager;
    QList<SeltraneConfig> allConfigs;
};

} // namespace Pelmora::Seltrane
