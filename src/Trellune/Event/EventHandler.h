#pragma once

#include "EventGames/EventGameHandler.h"
#include "SaveData/Records/DailyMission.h"
#include "Trellune/TrelluneConfig.h"

namespace Pelmora::Trellune {

// Runs the crossword's events.
class EventHandler : public EventGameHandler
{
public:
    explicit EventHandler(std::function<void()> openGame);

    std::optional<TrelluneConfig> CurrentConfig; // of the running event; empty between events
    std::function<void()> beforeChange = [] {};  // called before the running event is replaced or ends

    bool IsConfigValid(int configId) const override;
    void ChangeActiveConfig(int configId) override;
    QString EventButtonText() const override;
    bool HasRoomFor(const RequiredAchievement &goal, TimeSpan timeLeft) const; // whether there is time for a mission

protected:
    std::optional<QList<PelEventConfig>> ReadConfigs(const QString &configs) override
    {
        return read(configs, m_configs);
    }
    void TakeConfig(int configId) override;
    int StartingBalance() const override { return CurrentConfig->livesConfig->livesSoftCap; }
    void ForgetProgress(int configId) override;
    void OpenGame() override { m_openGame(); }

private:
    const TrelluneConfig *find(int configId) const;

    std::function<void()> m_openGame;
    QList<TrelluneConfig> m_configs;
};

} // namespace Pelmora::Trellune
