#include "Trellune/Event/EventHandler.h"

#include "Economy/EconomyManager.h"
#include "Engine/Saves.h"
#include "Engine/Texts.h"
#include "SaveData/SaveDataManager.h"
#include "SaveData/TrelluneDataHandler.h"
#include "Shell/ChronoManager.h"
#include "Shell/GameManager.h"
#include "Trellune/TrelluneManager.h"

namespace Pelmora::Trellune {

EventHandler::EventHandler(std::function<void()> openGame)
    : EventGameHandler({.name = QStringLiteral("Trellune"),
                        .logTag = QStringLiteral("[Trellune]"),
                        .featureId = QStringLiteral("trellune"),
                        .currency = CurrencyIds::TrelluneToken,
                        .category = Category::Trellune,
                        .scenes = {QStringLiteral("TrelluneLanding"), QStringLiteral("TrelluneGame")},
                        .shortcuts = {{QStringLiteral("default"), {"Trellune/TrelluneShortcut", "trellune_name"}}}},
                       saved<TrelluneDataHandler>()),
      m_openGame(std::move(openGame))
{}

const TrelluneConfig *EventHandler::find(int configId) const
{
    const auto found = std::find_if(m_configs.begin(), m_configs.end(),
                                    [&](const TrelluneConfig &each) { return each.eventConfig.id == configId; });
    return found == m_configs.end() ? nullptr : &*found;
}

bool EventHandler::IsConfigValid(int configId) const
{
    const TrelluneConfig *config = find(configId);
    if (config && config->isComplete())
        return true;
    logInvalidConfig(configId);
    return false;
}

void EventHandler::ChangeActiveConfig(int configId)
{
    if (CurrentConfig)
        beforeChange();
    const TrelluneDataHandler &saves = saved<TrelluneDataHandler>();
    const int before = saves.GetAtiveConfigId();
    // Each event gives lives up to a cap and removes them when it ends. Lives above the cap were bought, so the player
    // keeps them.
    const TrelluneConfig *last = CurrentConfig ? &*CurrentConfig : find(before);
    if (!last && before >= 0 && !m_configs.isEmpty())
        last = &m_configs.first(); // the event is no longer listed
    const int own = last && last->livesConfig ? last->livesConfig->livesSoftCap : 0;
    const int bought = EconomyManager::Instance()->GetBalance(CurrencyIds::TrelluneToken) - own;

    const SaveAsOne together;
    EventGameHandler::ChangeActiveConfig(configId);
    // Offline, no lives were removed.
    if (bought > 0 && saves.GetAtiveConfigId() != before && EconomyCurrencies::HasConnection())
        BoughtLives.GiveAtOnce({{CurrencyIds::TrelluneToken, bought}});
}

QString EventHandler::EventButtonText() const
{
    const QString language = GameManager::Instance()->SelectedLanguageName();
    const int level = saved<TrelluneDataHandler>().GetCurrentLevel(language) + 1;
    return fill(text(QStringLiteral("player_level")), "level", level);
}

// Levels continue after the top of the tower, but floors don't.
bool EventHandler::HasRoomFor(const RequiredAchievement &goal, TimeSpan timeLeft) const
{
    const QList<int> events = EventsWithin(timeLeft);
    if (goal.AchievementType != AchievementType::ClearXTowerLevel)
        return !events.isEmpty();
    const TrelluneDataHandler &saves = saved<TrelluneDataHandler>();
    const QString language = GameManager::Instance()->SelectedLanguageName();
    int stairs = 0;
    for (const int id : events) {
        const int level = id == saves.GetAtiveConfigId() ? saves.GetCurrentLevel(language) : 0;
        stairs += std::max(0, find(id)->floorCount - 1 - level / find(id)->levelsPerFloor);
    }
    return stairs >= goal.Objectives.value(0);
}

void EventHandler::TakeConfig(int configId)
{
    const TrelluneConfig *config = find(configId);
    CurrentConfig = config ? std::optional(*config) : std::nullopt;
}

void EventHandler::ForgetProgress(int configId)
{
    saved<TrelluneDataHandler>().ChangeActiveConfigId(configId, ChronoManager::Instance()->ServerTime());
}

} // namespace Pelmora::Trellune
