#include "Seltrane/EventHandler.h"

#include "Economy/CurrencyIds.h"
#include "Engine/Texts.h"
#include "Seltrane/SeltraneManager.h"

namespace Pelmora::Seltrane {

EventHandler::EventHandler(SeltraneManager &manager)
    : EventGameHandler(
          {.name = QStringLiteral("Seltrane"),
           .logTag = QStringLiteral("Seltrane"),
           .featureId = QStringLiteral("seltrane"),
           .currency = CurrencyIds::SeltraneToken,
           .category = Category::Seltrane,
           .scenes = {QStringLiteral("SeltraneLanding"), QStringLiteral("SeltraneGame")},
           .shortcuts = {{QStringLiteral("default"),
                          {QStringLiteral("Seltrane/SeltraneShortcut"), QStringLiteral("seltrane_name")}}}},
          SeltraneManager::saves()),
      m_manager(manager)
{}

const SeltraneConfig *EventHandler::find(int configId) const
{
    for (const SeltraneConfig &config : allConfigs) {
        if (config.eventConfig.id == configId)
            return &config;
    }
    return nullptr;
}

bool EventHandler::IsConfigValid(int configId) const
{
    const SeltraneConfig *config = find(configId);
    if (config && config->isComplete(m_manager.Difficulties))
        return true;
    logInvalidConfig(configId);
    return false;
}

QString EventHandler::EventButtonText() const
{
    if (!CurrentConfig)
        return {};
    return QStringLiteral("%1 %2\u00A0/\u00A0%3")
        .arg(text(QStringLiteral("completed")))
        .arg(m_manager.GetCompletedLevels().size())
        .arg(CurrentConfig->gridSize->GetGridArea());
}

void EventHandler::TakeConfig(int configId)
{
    const SeltraneConfig *config = configId < 0 ? nullptr : find(configId);
    CurrentConfig = config ? std::optional(*config) : std::nullopt;
}

void EventHandler::ForgetProgress(int configId)
{
    SeltraneManager::saves().ChangeActiveConfigId(configId);
}

void EventHandler::OpenGame()
{
    m_manager.LoadLandingPageScene();
}

} // namespace Pelmora::Seltrane
