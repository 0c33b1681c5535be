#pragma once

#include "Core/Popups/UIElements.h"
#include "Core/Transitions/TransitionScreen.h"
#include "Economy/OwedBundle.h"
#include "Engine/Service.h"
#include "LiveEvents/IEventHandler.h"
#include "PrizeWheel/RouletteConfig.h"
#include "SaveData/RouletteDataHandler.h"

#include <QObject>
#include <QPointer>

namespace Pelmora::Roulette {

class RoulettePanel;

inline constexpr OwedBundle Prize{"WheelPrize", Category::Roulette}; // of the last spin, until it is collected

// The prize wheel: some free spins in each period, some more for an ad, then as many as the player likes for gems.
class RouletteManager : public QObject, public Service<RouletteManager>, public IEventHandler
{
    Q_OBJECT

public:
    RouletteManager();

    void Initialize(bool forceToInitialize); // again whenever the settings may be others; an open wheel stays as it is

    const RouletteConfig *CurrentConfig = nullptr; // null: there is no wheel now
    RouletteDataHandler::Period NextReset;

    bool IsEnabled() const;
    bool IsLocked() const;       // the player has played too little yet
    bool CanAutoTrigger() const; // once in a period, for its first free spin
    void OpenRoulettePanel(bool autoTriggered);
    void CloseRoulettePanel(bool animate);
    int GetWeightedRandomSlice() const;
    bool CheckRewardsForReward(const QString &rewardId) const;

    int FreeSpinsLeft() const;
    int AdSpinsLeft() const;
    TimeSpan TimeToReset() const;

    // --- As a live event ---
    QString GetFeatureID() const override { return QStringLiteral("roulette"); }
    Schedule GetSchedule() const override { return {}; }
    bool IsConfigValid(int configId) const override;
    bool CanChangeConfig() override;
    void ChangeActiveConfig(int configId) override;
    std::optional<EventsShortcutData> GetShortcutData(const QString &shortcutId) const override;
    bool IsShortcutAvailable() const override;
    void OnShortcutClick() override { OpenRoulettePanel(false); }
    QString GetShortcutCustomMessage() const override;
    QString GetShortcutNotificationInfo() const override;

private:
    const RouletteConfig *find(int configId) const;
    Task<> renewWhenClosed();
    void followNewResetTime();
    void ResetData();
    void TryToResetData();
    void openByItself();
    TransitionScreen *transition();
    Task<> openBehindBand(bool autoTriggered, QPointer<QObject> scene); // over which it was asked for

    QString m_settings; // as they were read last
    QList<RouletteConfig> m_configs;
    TaskHandle m_renewing;
    QPointer<RoulettePanel> m_panel;
    double m_nextLook = 0; // for the end of the period, while the wheel is closed
    UIElements m_elements;
    bool m_hasSeenMenu = false; // in this run
    bool m_wantsToOpen = false; // by itself
};

} // namespace Pelmora::Roulette
