#pragma once

#include "Core/Core.h"
#include "Core/Popups/UIElements.h"
#include "Engine/Record.h"
#include "Engine/Service.h"
#include "Engine/Task.h"
#include "Levels/Lives/LivesRefill.h"

#include <QObject>

#include <functional>
#include <optional>

namespace Pelmora {

// Periods in which a loss costs no life: assets/Settings/UnlimitedLives.json.
struct UnlimitedLivesSettings
{
    struct Pack
    {
        QString ID;
        int Duration = 0; // minutes
        FIELDS(ID, Duration)
    };
    QList<Pack> UnlimitedLivesPacks;
    FIELDS(UnlimitedLivesPacks)

    std::optional<int> GetUnlimitedLivesDuration(const QString &packID) const;
};

// The player's lives. Each lost level, word run and daily word costs one; they come back over time, by the server's
// clock. Only the levels require them.
class NormalModeEnergyManager : public QObject, public Service<NormalModeEnergyManager>
{
    Q_OBJECT

public:
    NormalModeEnergyManager();
    ~NormalModeEnergyManager() override;

    // Returns false if no life is left, and offers the player some. If they get one, `goOn` is called.
    bool CheckEnergy(const std::function<void()> &goOn = {});
    bool HasLives() const;
    int MaxEnergy() const { return m_config.MaxEnergy; }
    TimeSpan GetRemainingTimeToNextLife() const; // 0 or less: there is nothing to wait for

    bool IsUnlimitedLivesActive() const { return UnlimitedLivesTimeLeft() > 0; }
    int UnlimitedLivesTimeLeft() const; // seconds
    bool AddUnlimitedLives(const QString &ID);
    void AddUnlimitedLivesTime(int minutes); // on top of what is left
    void ClearUnlimitedLivesTime();          // for testers
    void ActivateUnlimitedLives();           // these two only start and stop showing the time left
    void DectivateUnlimitedLives();

    const UnlimitedLivesSettings unlimitedLivesSettings;

private:
    Task<> keepRefilling();
    void refill();
    void give(const LivesRefill &refilled);
    bool fillForTheFirstTime();
    void takeLife();
    void offerLives(const std::function<void()> &goOn);
    void countUnlimitedLives();

    EnergyConfig m_config;
    UIElements m_popups;
};

} // namespace Pelmora
