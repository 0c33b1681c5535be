#pragma once

#include "Core/Popups/UIElements.h"
#include "Core/Transitions/TransitionScreen.h"
#include "Economy/OwedBundle.h"
#include "Engine/Service.h"
#include "Engine/Stage.h"
#include "LiveEvents/IEventHandler.h"
#include "PrizeWheel/RouletteConfig.h"
#include "SaveData/RouletteDataHandler.h"

#include <QObject>
#include <QPointer>

namespace Pelmora::Roulette {

class RoulettePanel;

// The prize of the last spin, until it is collected.
inline constexpr OwedBundle Prize{"WheelPrize", Category::Roulette};

// The prize wheel. Each period has some free spins, some for ads, and any number for gems.
class RouletteManager : public QObject, public Service<RouletteManager>, public IEventHandler
{
    Q_OBJECT

public:
    RouletteManager();

    // Call it again when settings may have changed; an open wheel isn't affected.
    void Initialize(bool forceToInitialize);

    const RouletteConfig *CurrentConfig = nullptr; // null if there is no wheel at the moment

    bool IsEnabled() const;
    bool IsLocked() const;       // the player hasn't played enough games yet
    bool CanAutoTrigger() const; // once per period, for the first free spin
    void OpenRoulettePanel(bool autoTriggered);
    void CloseRoulettePanel(bool animate);
    int GetWeightedRandomSlice() const;
    bool CheckRewardsForReward(const QString &rewardId) const;

    static double GetCanvasScaleFactor() { return Stage::instance().scale(); } // window units per unit of the wheel

    int FreeSpinsLeft() const;
    int AdSpinsLeft() const;
    RouletteDataHandler::Period NextReset() const; // the saved one: other progress may have been taken over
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
    // `scene` is the one that the wheel was opened in
    Task<> openBehindBand(bool autoTriggered, QPointer<QObject> scene);

    QString m_settings; // the text that m_configs was read from
    QList<RouletteConfig> m_configs;
    TaskHandle m_renewing;
    QPointer<RoulettePanel> m_panel;
    double m_nextLook = 0; // when to check again whether the period has ended
    UIElements m_elements;
    bool m_hasSeenMenu = false; // since the game was started
    bool m_wantsToOpen = false; // on its own
};

} // namespace Pelmora::Roulette
